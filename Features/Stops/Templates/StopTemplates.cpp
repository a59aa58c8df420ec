/*
 * Builds what stands beside the road out of drawings. AddStopFigure is the base of the other
 * builders: AddStation puts a clip and perhaps a keeper on top of it, PlainStation wraps that in a
 * template, and AddFinalPlace makes the end of the route with it.
 */
#include "Features/Stops/Templates/StopTemplates.hpp"

#include "Engine/Animation/ClipPlayer.hpp"
#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"
#include "Features/Passengers/Views/StopFigure.hpp"
#include "Features/Stops/Final/FinalPlace.hpp"

namespace Game::inline Stops {
namespace {

constexpr float BeforeTheTrain = 4.9f;  // in the free part of the screen

constexpr float StationNearer = 0.45f;  // so that the widest ones end within the phone's picture

// Starts the clip that AddStation chose, once the object itself starts.
class StationIdle final : public Component {
 protected:
  void Started() override { Object().Get<ClipPlayer>().Play(); }
};

}  // namespace

SceneObject& AddStopFigure(SceneObject& root, std::string_view drawing) {
  // A sorting group that the root already has is kept, with its own order.
  if (!root.Find<SortingGroup>()) root.Add<SortingGroup>(OrderInLayerConstants::StopObject);
  SceneObject& figure = AddFigure(root, drawing);
  figure.SetLocalPosition({BeforeTheTrain, 0});
  return figure;
}

SceneObject& AddStation(StopComponent& stop, std::string_view drawing, std::string_view keeper) {
  SceneObject& figure = AddStopFigure(stop.Object(), drawing);
  // 4.9 less 0.45 puts stations at 4.45. This has to happen before the keeper is placed, because
  // AddPlaceAt copies the position of the part just once.
  figure.SetLocalPosition({BeforeTheTrain - StationNearer, 0});
  figure.Add<ClipPlayer>("stations").Choose(drawing);
  figure.Add<StationIdle>();
  if (!keeper.empty()) stop.Character = AddStandingFigure(AddPlaceAt(figure, "stand"), keeper);
  return figure;
}

// The place becomes a sibling of the figure, so the figure needs a parent.
SceneObject& AddPlaceAt(SceneObject& figure, std::string_view part) {
  SceneObject& place = figure.Parent()->AddChild(std::string(part));
  place.SetPosition(PartOf(figure, part).Position());
  return place;
}

// The template keeps views, not copies, of both names for its builder, so their text must outlive
// it; string literals do.
Template PlainStation(std::string_view drawing, std::string_view keeper) {
  return {std::string(drawing),
          [drawing, keeper](SceneObject& root) { AddStation(root.Add<StopComponent>(), drawing, keeper); }};
}

FinalPlace& AddFinalPlace(SceneObject& scenery) {
  SceneObject& root = scenery.AddChild("final-place");
  root.SetLocalPosition({0, RoadsBackEdge});
  root.SetActive(false);
  SceneObject& figure = AddStopFigure(root, "stop-final");
  auto& place = root.Add<FinalPlace>();
  place._openAnimation = figure.Add<ClipPlayer>("stop-final");
  place._cameraStopPoint = root.AddChild("halt");
  return place;
}

}  // namespace Game::inline Stops
