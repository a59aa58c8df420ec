#include "Features/Stops/Templates/StopTemplates.hpp"

#include "Engine/Animation/ClipPlayer.hpp"
#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"
#include "Features/Stops/Final/FinalPlace.hpp"

namespace Game::inline Stops {
namespace {

constexpr float BeforeTheTrain = 4.9f;  // in the free part of the screen

}  // namespace

SceneObject& AddStopFigure(SceneObject& root, std::string_view drawing) {
  root.Add<SortingGroup>(OrderInLayerConstants::StopObject);
  SceneObject& figure = AddFigure(root, drawing);
  figure.SetLocalPosition({BeforeTheTrain, 0});
  return figure;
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
