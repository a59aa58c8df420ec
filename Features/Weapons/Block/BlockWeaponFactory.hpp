#pragma once
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Passengers/Effects/IPassengerResolver.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingStatsApplier.hpp"
#include "Features/Weapons/Balance/BlockWeaponConfigService.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Weapons {

// Puts one gun together: numbers, view, logic and all that makes it stronger.
class BlockWeaponFactory {
 public:
  // It stands nowhere yet.
  BlockWeapon& SpawnBlockWeapon(const std::shared_ptr<BlockWeaponData>& data);
  // The power of its level takes the place of an earlier one.
  void UpdateBaseAttackPowerModifier(BlockWeapon& weapon);

 private:
  Container* const _container = Container::Current();
  Inject<BlockWeaponConfigService> _blockWeaponConfigService;
  Inject<ITowerHolder> _towerHolder;
  Inject<TowerLevelingStatsApplier> _towerLevelingStatsApplier;
  Inject<IPassengerResolver> _passengerResolver;
  Inject<IBuffService> _buffService;
};

}  // namespace Game::inline Weapons
