#include "Features/Infrastructure/Layers/GameLayers.hpp"

namespace Game::inline Infrastructure {
namespace {

struct Pair {
  const char *a, *b;
};
// Raiders of a road push each other and pile up at the train; flyers only mind each other. The claw machine's
// balls keep to it. All else is found by queries alone.
constexpr Pair Touching[] = {
    {"enemyOnLowerRoad", "enemyOnLowerRoad"},
    {"enemyOnLowerRoad", "lowerRoad"},
    {"enemyOnMiddleRoad", "enemyOnMiddleRoad"},
    {"enemyOnMiddleRoad", "middleRoad"},
    {"enemyOnUpperRoad", "enemyOnUpperRoad"},
    {"enemyOnUpperRoad", "upperRoad"},
    {"enemyRoadElite", "enemyRoadElite"},
    {"enemyRoadElite", "lowerRoad"},
    {"enemyOnFlyRoad", "enemyOnFlyRoad"},
    {"enemyOnLowerRoad", "towerWall"},
    {"enemyOnMiddleRoad", "towerWall"},
    {"enemyOnMiddleRoad", "middleRoadWall"},
    {"enemyOnUpperRoad", "towerWall"},
    {"enemyRoadElite", "towerWall"},
    {"grabBall", "grabBall"},
    {"grabBall", "grabMachine"},
};

}  // namespace

void SetupGameLayers(Physics& physics) {
  Layers::Define({std::begin(GameLayerNames), std::end(GameLayerNames)});
  LayerRules rules;
  rules.TouchNothing();
  for (const Pair& pair : Touching) rules.LetTouch(pair.a, pair.b);
  // A bullet that touches road and raider in one step hits the raider.
  for (const char* road : {"lowerRoad", "middleRoad", "upperRoad"}) rules.SetRank(road, 1);
  physics.SetRules(rules);
}

}  // namespace Game::inline Infrastructure
