/*
 * Measures the roads once, in Created, and from then on hands out references to the stored ones.
 * The getters need Created to have run, since the turn is a remainder by the number of roads.
 */
#include "Scripts/Modules/Levels/RoadsHolder.hpp"

#include "Engine/Scene/Layers.hpp"

namespace Game::inline Levels {
namespace {

constexpr float SpawnAboveRoad = 0.1f;

Road MakeRoad(RoadType type, const char* layer, const Collider& surface) {
  // The upper edge of the collider's box is the surface: at y = -4, feet are set down at -3.9.
  float top = surface.WorldBounds().max.y;
  return {type, Layers::Find(layer), top + SpawnAboveRoad, top};
}

}  // namespace

void RoadsHolder::Created() {
  roads = {MakeRoad(RoadType::Lower, "enemyOnLowerRoad", *lowerRoadCollider),
           MakeRoad(RoadType::Middle, "enemyOnMiddleRoad", *middleRoadCollider),
           MakeRoad(RoadType::Upper, "enemyOnUpperRoad", *upperRoadCollider)};
  float height = _flyRoadPoint->Position().y;
  flyRoad = {RoadType::Fly, Layers::Find("enemyOnFlyRoad"), height, height};
}

const Road& RoadsHolder::GetRandomRoad() { return roads[lastTakenRoadIndex++ % roads.size()]; }

const Road& RoadsHolder::GetRoadByType(RoadType type) {
  if (type == RoadType::Fly) return flyRoad;
  auto road = std::ranges::find(roads, type, &Road::RoadType);
  // RoadType::Random matches no stored road, so it ends here and moves the turn on.
  return road != roads.end() ? *road : GetRandomRoad();
}

}  // namespace Game::inline Levels
