#pragma once
#include "Engine/Physics/Physics.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

inline constexpr std::string_view GameLayerNames[] = {"Default",
                                                      "PlayerTower",
                                                      "towerWall",
                                                      "enemyOnLowerRoad",
                                                      "enemyOnMiddleRoad",
                                                      "enemyOnUpperRoad",
                                                      "EnemyTower",
                                                      "enemyRoadElite",
                                                      "enemyOnFlyRoad",
                                                      "enemyHighlighted",
                                                      "enemyNonCollidable",
                                                      "lowerRoad",
                                                      "middleRoad",
                                                      "upperRoad",
                                                      "bullet",
                                                      "middleRoadWall",
                                                      "grabBall",
                                                      "grabMachine",
                                                      "place"};

// Units. Raiders of the middle road halt so much earlier than those of the other two, so that the faces of a
// crowd don't stand behind one another. Their reach is longer by as much.
inline constexpr float MiddleRoadStagger = 0.5f;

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
