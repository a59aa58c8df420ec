#pragma once
#include "Engine/Physics/Physics.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

inline constexpr std::string_view GameLayerNames[] = {
    "Default",          "PlayerTower",        "towerWall",
    "enemyOnLowerRoad", "enemyOnMiddleRoad",  "enemyOnUpperRoad",
    "EnemyTower",       "enemyRoadElite",     "enemyOnFlyRoad",
    "enemyHighlighted", "enemyNonCollidable", "lowerRoad",
    "middleRoad",       "upperRoad",          "bullet"};

// A set of them for a query. It costs nothing, and a wrong name doesn't compile.
consteval LayerMask GameLayers(std::initializer_list<std::string_view> names) {
  uint64_t bits = 0;
  for (std::string_view name : names) {
    int layer = 0;
    while (GameLayerNames[layer] != name) ++layer;
    bits |= uint64_t(1) << layer;
  }
  return LayerMask(bits);
}

// Defines the layers, which of them bump into each other, and what a bullet meets first. Once
// at start-up; tests with bodies call it, too.
void SetupGameLayers(Physics& physics);

}  // namespace Game::inline Infrastructure
