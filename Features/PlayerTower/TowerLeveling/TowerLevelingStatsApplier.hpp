#pragma once
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerGlobalStatsHolder.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game {
inline namespace Weapons {
class BlockWeapon;
}

inline namespace PlayerTower {

// Gives the train of a run what the player has earned between the runs.
class TowerLevelingStatsApplier {
 public:
  // Once a run, when its train stands.
  void ApplyAllBeforeStart();
  // May be called again: the weapon has each bonus once.
  void ApplyForSingleWeapon(BlockWeapon& weapon);

 private:
  Inject<TowerGlobalStatsHolder> _towerGlobalStatsHolder;
  InGame<ITowerHolder> _towerHolder;
  InGame<TowerHealthService> _towerHealthService;
};

}  // namespace PlayerTower
}  // namespace Game
