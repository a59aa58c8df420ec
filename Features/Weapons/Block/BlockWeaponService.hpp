/*
 * Declares the one service through which other code makes guns, finds them and asks for their
 * numbers. It keeps no list of guns itself: each answer comes from the tower, the persistent data
 * or the balance table at the time of the call, so there is nothing here to bring up to date.
 */
#pragma once
#include "Features/Buffs/BuffGrowth.hpp"
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Features/Weapons/Block/BlockWeaponFactory.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"

namespace Game::inline Weapons {

class BlockWeaponService final : public IBlockWeaponService {
 public:
  BlockWeapon* CreateNewBlockWeaponAndAttach(BlockWeaponType type) override;
  BlockWeapon* CreateExistingBlockWeapon(const std::shared_ptr<BlockWeaponData>& data) override;
  // Returns the new gun; a pointer to the old one must be fetched again.
  BlockWeapon* UpgradeWeapon(BlockWeaponType type) override;
  BlockWeapon& CreateNewBlockWeapon(BlockWeaponType type) override;
  void SetAimedAttackToken(BlockWeaponType type) override;
  Template GetWeaponViewTemplate(BlockWeaponType type) const override;

  BlockWeapon* GetBlockWeapon(BlockWeaponType type) override;
  bool IsOnlyUpgradeState(BlockWeaponType type) override;

  // These two return references to lists that are built once, the third a fresh list for each
  // call.
  const std::vector<BlockWeaponType>& AllWeaponTypes() const override;
  const std::vector<BlockWeaponType>& AvailableWeaponTypes() const override;
  std::vector<BlockWeaponType> UnselectedWeaponTypes() override;
  int RemainingWeaponSlots() override;

  // The level counts from 0, and PresentLevel works here too, as the balance lookup resolves it.
  int GetAttackPowerByWeapon(BlockWeaponType type, int level) override;
  int GetAttackPowerByWeapon(BlockWeaponType type) override;
  float GetReloadTimeByWeapon(BlockWeaponType type, int level) override;
  void UpdateBaseAttackPowerModifier(BlockWeapon& weapon) override {
    _weaponFactory->UpdateBaseAttackPowerModifier(weapon);
  }

 private:
  // Takes charge of the gun: after a null result it has been destroyed, and the reference must not
  // be used.
  BlockWeapon* Mount(BlockWeapon& weapon, SlotAddress address);

  Inject<BlockWeaponFactory> _weaponFactory;
  Inject<BlockWeaponConfigService> _blockWeaponConfigService;
  Inject<ITowerHolder> _towerHolder;
  Inject<ITowerPersistentDataService> _towerPersistentData;
  Inject<ITowerViewService> _towerViewService;
  Inject<TowerGlobalStatsHolder> _towerGlobalStatsHolder;
  // These three may be unbound, so each is tested before use.
  InjectIfBound<IPickedBuffs> _buffs;
  InjectIfBound<BuffGrowth> _buffGrowth;
  InjectIfBound<LevelInfoPanelController> _levelInfoPanelController;
};

}  // namespace Game::inline Weapons
