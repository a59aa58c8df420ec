#include "Features/Weapons/Block/BlockWeaponService.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr int PossibleWeaponsByOneType = 1;

std::vector<BlockWeaponType> Kinds(bool onlyBuilt) {
  std::vector<BlockWeaponType> types;
  for (const BlockWeaponKind& kind : BlockWeaponKinds())
    if (kind.isBuilt || !onlyBuilt) types.push_back(kind.BlockWeaponType);
  return types;
}

}  // namespace

// ---- building

BlockWeapon* BlockWeaponService::Mount(SlotAddress address, const std::shared_ptr<BlockWeaponData>& data) {
  if (address == SlotAddress{}) return nullptr;  // no room: the save has said so
  BlockWeapon& weapon = _weaponFactory->SpawnBlockWeapon(data);
  _towerViewService->AttachToTower(address, weapon, data);
  if (_levelInfoPanelController) _levelInfoPanelController->RefreshAttackInfo(true);
  return &weapon;
}

BlockWeapon* BlockWeaponService::CreateNewBlockWeaponAndAttach(BlockWeaponType type) {
  auto data = std::make_shared<BlockWeaponData>();
  data->BlockWeaponType = type;
  return Mount(_towerPersistentData->AttachNew(data, false), data);
}

BlockWeapon* BlockWeaponService::CreateExistingBlockWeapon(const std::shared_ptr<BlockWeaponData>& data) {
  const BlockWeaponKind* kind = FindBlockWeaponKind(data->BlockWeaponType);
  if (!kind || !kind->isBuilt) {
    Console::Warning("Cannot restore block weapon: no config for type '{}'. Skipping.",
                     EnumName(data->BlockWeaponType));
    return nullptr;
  }
  return Mount(_towerPersistentData->GetExistingSlotAddress(*data), data);
}

BlockWeapon* BlockWeaponService::UpgradeWeapon(BlockWeaponType type) {
  BlockWeapon* old = GetBlockWeapon(type);
  if (!old) {
    Console::Error("block weapon to upgrade is null");
    return nullptr;
  }
  std::shared_ptr<BlockWeaponData> data = old->BlockWeaponData;
  SlotAddress address = _towerPersistentData->GetExistingSlotAddress(*data);
  _towerViewService->DetachFromTower(address);
  return Mount(address, data);
}

// ---- questions

BlockWeapon* BlockWeaponService::GetBlockWeapon(BlockWeaponType type) {
  if (!_towerHolder->Tower) return nullptr;
  for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons())
    if (auto* mounted = dynamic_cast<BlockWeapon*>(weapon.Get());
        mounted && mounted->BlockWeaponData->BlockWeaponType == type)
      return mounted;
  return nullptr;
}

bool BlockWeaponService::IsOnlyUpgradeState(BlockWeaponType type) {
  auto weapons = _towerPersistentData->GetAllBlockWeapons();
  auto count = std::ranges::count_if(weapons, [&](auto& weapon) { return weapon->BlockWeaponType == type; });
  return count >= PossibleWeaponsByOneType || (count > 0 && !_towerPersistentData->HasWeaponSlots());
}

const std::vector<BlockWeaponType>& BlockWeaponService::AllWeaponTypes() const {
  static const auto types = Kinds(false);
  return types;
}

const std::vector<BlockWeaponType>& BlockWeaponService::AvailableWeaponTypes() const {
  static const auto types = Kinds(true);
  return types;
}

std::vector<BlockWeaponType> BlockWeaponService::UnselectedWeaponTypes() {
  std::vector<BlockWeaponType> types = AvailableWeaponTypes();
  std::erase_if(types, [this](BlockWeaponType type) { return _towerPersistentData->HasWeapon(type); });
  return types;
}

int BlockWeaponService::RemainingWeaponSlots() {
  return std::max(0, int(AllWeaponTypes().size()) - int(_towerPersistentData->GetAllBlockWeapons().size()));
}

int BlockWeaponService::GetAttackPowerByWeapon(BlockWeaponType type, int level) {
  auto base = std::make_shared<LevelModifier>(
      _blockWeaponConfigService->GetWeaponAttackConfig(type, level).StartAttackPower);
  if (BlockWeapon* mounted = GetBlockWeapon(type))
    return RoundToInt(mounted->Stats.AttackPower.RecalculateWithCustomModifier(base));
  Stat power;
  power.AddModifier(base);
  power.AddModifier<TowerLevelingPercentModifier>(_towerGlobalStatsHolder->DamagePercent());
  power.AddModifier<HeroSkinPercentModifier>(_towerGlobalStatsHolder->SkinDamagePercent());
  for (auto buff :
       {AllTowerBuffType::totalDamage, AllTowerBuffType::blockWeaponDmg, AllTowerBuffType::defHpDmg})
    if (_buffs)
      for (float percent : _buffs->ValuesOf(buff)) power.AddModifier<PercentModifier>(percent);
  if (_buffGrowth)
    for (float percent : _buffGrowth->Damage()) power.AddModifier<PercentModifier>(percent);
  return RoundToInt(power.Value());
}

int BlockWeaponService::GetAttackPowerByWeapon(BlockWeaponType type) {
  BlockWeapon* mounted = GetBlockWeapon(type);
  return mounted ? RoundToInt(mounted->Stats.AttackPower.Value()) : GetAttackPowerByWeapon(type, 0);
}

}  // namespace Game::inline Weapons
