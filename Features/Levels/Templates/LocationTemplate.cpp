#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/LevelCamera/ParallaxLayerLabel.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/Levels/Objects/BattleFlag.hpp"
#include "Features/Levels/Objects/BattleFlagView.hpp"
#include "Features/Levels/Objects/LevelDepartureView.hpp"
#include "Features/Levels/Objects/LevelVariant.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"
#include "Features/Stops/Final/FinalPlace.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"

namespace Game::inline Levels {
namespace {

// Begins again whenever the place is seen again.
class AlwaysPlaying final : public Component {
 protected:
  void Enabled() override { Object().Get<ParticleSystem>().Play(); }
};

// Of a layer's picture, which is 18 units wide or more: enough for a window of 32:9. The first one stands
// left of the layer's own place.
constexpr int Copies = 5;
// At the start a layer begins this far to the left of the train, where only its own repetition is seen.
constexpr float FirstCopy = -19.5f;
constexpr float StationBehindTrain = -3.6f;

// From back to front. What is far away hardly falls behind.
struct Layer {
  const char* name;
  float speed;
  float start;      // units to the right of FirstCopy, so that not all pictures join at the same place
  float scale = 1;  // the sky must reach the upper edge of high windows
  float drift = 0;
};
constexpr Layer Layers[] = {{"1-sky", 0.02f, -2, 1.25f, 0.06f},
                            {"2-far", 0.12f, 0},
                            {"3-middle", 0.35f, -2.5f},
                            {"4-near", 0.9f, -0.8f},
                            {"5-ground", 1, -0.5f}};

SpriteRenderer& AddPicture(SceneObject& layer, const std::string& picture, int order, int copy, float scale) {
  SceneObject& object = layer.AddChild("picture");
  object.SetLayer("place");
  auto& sprite = object.Add<SpriteRenderer>(picture, order);
  object.SetLocalPosition({sprite.Size().x * scale * float(copy - 1), 0});
  object.SetLocalScale(scale);
  return sprite;
}

void AddLayer(SceneObject& root, const std::string& place, int order) {
  const Layer& row = Layers[order];
  SceneObject& object = root.AddChild(row.name);
  object.SetLocalPosition({FirstCopy + row.start, RoadsBackEdge});
  auto& layer = object.Add<ParallaxLayerLabel>();
  layer.speed = row.speed;
  layer.drift = row.drift;
  std::string picture = place + "-" + row.name;
  layer.firstSpriteRenderer = AddPicture(object, picture, order * 2, 0, row.scale);
  layer.repeatedFirstSpriteRenderer = AddPicture(object, picture, order * 2, 1, row.scale);
  for (int copy = 2; copy < Copies; ++copy) AddPicture(object, picture, order * 2, copy, row.scale);
}

// Right before the sky. Its place on the screen is that of a run, seen from the road.
void AddSun(SceneObject& root, const LocationConfig& location) {
  constexpr Vec2 Middle{540, 1440};  // of the screen, and the road's back edge when the places were drawn
  Vec2 place = (location.Sun - Middle) / ScreenFit::PixelsPerUnit;
  SceneObject& sun = root.AddChild("1-sun");
  sun.SetLocalPosition({CameraFollowService::LevelOffset + place.x, RoadsBackEdge - place.y});
  sun.SetLayer("place");
  sun.Add<SpriteRenderer>(location.Pictures + "-1-sun", 1);
}

// Behind the ground, where it falls out of sight.
void AddWeather(SceneObject& root, const std::string& weather) {
  ParticleSystem& sky = AddEffect(root, "weather-" + weather, int(std::size(Layers)) * 2 - 3);
  sky.Object().SetLocalPosition({CameraFollowService::LevelOffset, RoadsBackEdge});
  sky.Object().Add<AlwaysPlaying>();
}

SceneObject& AddDeparture(SceneObject& root) {
  SceneObject& departure = root.AddChild("departure");
  departure.SetLocalPosition({StationBehindTrain, RoadsBackEdge});
  auto& view = departure.Add<LevelDepartureView>();
  SceneObject& station = AddFigure(departure, "prop-station");
  for (SpriteRenderer* part : station.FindAllBelow<SpriteRenderer>(Search::WithInactive))
    part->Object().SetLayer("place");
  view._backSortingGroup = station.Add<SortingGroup>(OrderInLayerConstants::BackWall);
  view._frontSortingGroup = departure.AddChild("front").Add<SortingGroup>(OrderInLayerConstants::FrontWall);
  return departure;
}

void BuildLocation(SceneObject& root, const LocationConfig& location) {
  auto& variant = root.Add<LevelVariant>();
  variant.pictures = PictureGroup(location.Pictures);
  variant.shadowColor = location.ShadowColor;
  variant.variantSortingGroup = root.Add<SortingGroup>();
  for (int i = 0; i < int(std::size(Layers)); ++i) AddLayer(root, location.Pictures, i);
  AddSun(root, location);
  if (!location.Weather.empty()) AddWeather(root, location.Weather);
  variant.departurePlace = AddDeparture(root);
  variant.finalPlace = AddFinalPlace(root);
  for (int i = 0; i < 2; ++i) variant.battleFlags.emplace_back(AddBattleFlag(root));
}

}  // namespace

Template LocationTemplate(const LocationConfig& location) {
  return {location.DisplayName, [location](SceneObject& root) { BuildLocation(root, location); }};
}

}  // namespace Game::inline Levels
