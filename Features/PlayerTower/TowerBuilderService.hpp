#pragma once
#include "Features/Buffs/IBuffService.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game {
inline namespace Passengers {
class IPassengerService;
}
inline namespace Weapons {
class IBlockWeaponService;
}

inline namespace PlayerTower {

class TowerHealthService;

// Turns the saved train into the one in the scene.
class TowerBuilderService final {
 public:
  // A new block for the run: saved, shown and counted. A full train stays as it is.
  void CreateNewBlock(Tower& tower, const BlockCachedConfig& config, bool isMain);
  // The block's share in the train's health and defence.
  void AddBaseStats(const BlockData& block);
  // Builds the saved train. The caller sets its health. A save without a main block is replaced by a
  // fresh train with its hero.
  void RestoreTower(Tower& tower);

 private:
  void RestoreBlocks(Tower& tower);
  void RestoreGuests(const BlockData& block);

  Inject<ITowerPersistentDataService> _towerPersistentDataService;
  Inject<ITowerViewService> _towerViewService;
  Inject<TowerHealthService> _towerHealthService;
  Inject<IBlockConfigService> _blockConfigService;
  Inject<IPlayerOnTowerService> _playerOnTowerService;
  InjectIfBound<IBlockWeaponService> _blockWeaponService;
  InjectIfBound<IPassengerService> _passengerService;
  InjectIfBound<IBuffService> _buffService;
};

}  // namespace PlayerTower
}  // namespace Game
