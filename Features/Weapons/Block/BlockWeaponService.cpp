/*
 * Builds, mounts and replaces the guns of the train, and works out the numbers that a gun has or
 * would have. A gun is spawned by the factory first, then gets its slot address from the
 * persistent data, and Mount puts it on the tower. Questions about what the player owns go to the
 * persistent data, while those about a gun's live stats go to the guns that stand on the tower.
 */
#include "Features/Weapons/Block/BlockWeaponService.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Block/BlockWeaponViews.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Weapons {
namespace {

// At 1, a kind that is owned can only be upgraded, never taken twice.
constexpr int PossibleWeaponsByOneType = 1;

std::vector<BlockWeaponType> GunTypes(bool onlyDrawn) {
  std::vector<BlockWeaponType> types;
  for (const BlockWeaponKind& kind : BlockWeaponKinds())
    if (kind.isDrawn || !onlyDrawn) types.push_back(kind.BlockWeaponType);
  return types;
}

}  // namespace

// ---- building

BlockWeapon* BlockWeaponService::Mount(BlockWeapon& weapon, SlotAddress address) {
  if (address == SlotAddress{}) {  // no room: the save has said so
    // The gun has been spawned by now, so without this it would stay in the scene with no slot.
    weapon.Object().Destroy();
    return nullptr;
  }
  _towerViewService->AttachToTower(address, weapon, weapon.BlockWeaponData);
  if (_levelInfoPanelController) _levelInfoPanelController->RefreshAttackInfo(true);
  return &weapon;
}

// The gun and, once it is attached, the save share this one data object. Until then the gun has no
// slot, and placing it is up to the caller.
BlockWeapon& BlockWeaponService::CreateNewBlockWeapon(BlockWeaponType type) {
  auto data = std::make_shared<BlockWeaponData>();
  data->BlockWeaponType = type;
  return _weaponFactory->SpawnBlockWeapon(data);
}

// Built first: one that can't be built takes no slot in the save.
BlockWeapon* BlockWeaponService::CreateNewBlockWeaponAndAttach(BlockWeaponType type) {
  BlockWeapon& weapon = CreateNewBlockWeapon(type);
  return Mount(weapon, _towerPersistentData->AttachNew(weapon.BlockWeaponData, false));
}

BlockWeapon* BlockWeaponService::CreateExistingBlockWeapon(const std::shared_ptr<BlockWeaponData>& data) {
  // Both are checked because spawning throws if either the kind's row or its balance rows are
  // missing; this way a save that names such a gun loses only that gun.
  if (!GetWeaponConfig(data->BlockWeaponType) ||
      !_blockWeaponConfigService->HasConfig(data->BlockWeaponType)) {
    Console::Warning("Cannot restore block weapon: no config for type '{}'. Skipping.",
                     EnumName(data->BlockWeaponType));
    return nullptr;
  }
  return Mount(_weaponFactory->SpawnBlockWeapon(data), _towerPersistentData->GetExistingSlotAddress(*data));
}

// Replaces the whole gun instead of changing it. The new level isn't an argument: the factory asks
// for the present one, so it must have been raised before this call.
BlockWeapon* BlockWeaponService::UpgradeWeapon(BlockWeaponType type) {
  BlockWeapon* old = GetBlockWeapon(type);
  if (!old) {
    Console::Error("block weapon to upgrade is null");
    return nullptr;
  }
  // Spawned while the old gun still stands, so that a failure here leaves the train as it was.
  // Both share the same data, by which the slot is found.
  BlockWeapon& weapon = _weaponFactory->SpawnBlockWeapon(old->BlockWeaponData);
  SlotAddress address = _towerPersistentData->GetExistingSlotAddress(*weapon.BlockWeaponData);
  _towerViewService->DetachFromTower(address);
  return Mount(weapon, address);
}

// Puts the token back to its default value; a type that isn't mounted is passed over.
void BlockWeaponService::SetAimedAttackToken(BlockWeaponType type) {
  if (BlockWeapon* weapon = GetBlockWeapon(type)) weapon->AimAttackToken = {};
}

// ---- questions

BlockWeapon* BlockWeaponService::GetBlockWeapon(BlockWeaponType type) {
  if (!_towerHolder->Tower) return nullptr;
  // The tower may hold weapons that aren't block weapons; the cast gives null for them and they
  // are skipped.
  for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons())
    if (auto* mounted = dynamic_cast<BlockWeapon*>(weapon.Get());
        mounted && mounted->BlockWeaponData->BlockWeaponType == type)
      return mounted;
  return nullptr;
}

bool BlockWeaponService::IsOnlyUpgradeState(BlockWeaponType type) {
  auto weapons = _towerPersistentData->GetAllBlockWeapons();
  auto count = std::ranges::count_if(weapons, [&](auto& weapon) { return weapon->BlockWeaponType == type; });
  // The second half matters only with a limit above 1: with a limit of 2, one gun owned and no
  // free slot, the answer is still yes.
  return count >= PossibleWeaponsByOneType || (count > 0 && !_towerPersistentData->HasWeaponSlots());
}

Template BlockWeaponService::GetWeaponViewTemplate(BlockWeaponType type) const {
  const BlockWeaponKind* kind = GetWeaponConfig(type);
  if (!kind) throw std::invalid_argument("no such gun: " + std::string(EnumName(type)));
  // Captures the pointer by value. It leads into the static table, so the template may be used
  // after this call.
  return {"view", [kind](SceneObject& root) { BuildBlockWeaponView(root.Add<WeaponView>(), *kind, 0); }};
}

const std::vector<BlockWeaponType>& BlockWeaponService::AllWeaponTypes() const {
  static const auto types = GunTypes(false);
  return types;
}

const std::vector<BlockWeaponType>& BlockWeaponService::AvailableWeaponTypes() const {
  static const auto types = GunTypes(true);
  return types;
}

std::vector<BlockWeaponType> BlockWeaponService::UnselectedWeaponTypes() {
  // A copy, since the list itself is shared and must keep all its types.
  std::vector<BlockWeaponType> types = AvailableWeaponTypes();
  std::erase_if(types, [this](BlockWeaponType type) { return _towerPersistentData->HasWeapon(type); });
  return types;
}

int BlockWeaponService::RemainingWeaponSlots() {
  // Counts kinds, not places on the tower: nine kinds and four guns owned give 5. Kinds that are
  // never drawn count as well.
  return std::max(0, int(AllWeaponTypes().size()) - int(_towerPersistentData->GetAllBlockWeapons().size()));
}

int BlockWeaponService::GetAttackPowerByWeapon(BlockWeaponType type, int level) {
  auto base = std::make_shared<LevelModifier>(
      _blockWeaponConfigService->GetWeaponAttackConfig(type, level).StartAttackPower);
  // A mounted gun carries its modifiers already, so its own stat does the sum with the power of
  // the level asked for.
  if (BlockWeapon* mounted = GetBlockWeapon(type))
    return RoundToInt(mounted->Stats.AttackPower.RecalculateWithCustomModifier(base));
  // No gun to ask, so the bonuses are put together here. They have to match what a spawned gun
  // receives, or the number shown before a purchase differs from the one after it.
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
  // A gun that isn't mounted is valued at level 0, not at its present level.
  return mounted ? RoundToInt(mounted->Stats.AttackPower.Value()) : GetAttackPowerByWeapon(type, 0);
}

float BlockWeaponService::GetReloadTimeByWeapon(BlockWeaponType type, int level) {
  const float base = _blockWeaponConfigService->GetWeaponAttackConfig(type, level).ReloadTime;
  if (BlockWeapon* mounted = GetBlockWeapon(type)) return mounted->Stats.ReloadTime.ValueFrom(base);
  Stat reload(base);
  if (_buffs)
    for (float percent : _buffs->ValuesOf(AllTowerBuffType::blockWeaponCooldown))
      reload.AddModifier<PercentModifier>(percent);
  return reload.Value();
}

}  // namespace Game::inline Weapons
