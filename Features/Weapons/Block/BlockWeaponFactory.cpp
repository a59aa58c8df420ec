/*
 * Turns saved data into a gun that is ready to be placed. The kind's row builds the object and the
 * balance row fills its stats; data and tower are set before Prepare, and the level's power, tower
 * levelling, buffs and passengers come last.
 */
#include "Features/Weapons/Block/BlockWeaponFactory.hpp"

#include "Engine/Data/Enum.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Weapons {
namespace {

// AttackPower is left out because it comes as a LevelModifier. The others are replaced whole, so
// this must run before anything adds modifiers to them.
void FillStats(WeaponStats& stats, const WeaponUpgradeAttackConfig& config) {
  stats.CritChance = Stat(config.CritChance);
  stats.CritDamageScale = Stat(config.CritDamageScale);
  stats.ReloadTime = Stat(config.ReloadTime);
  stats.AttackTime = Stat(config.AttackTime);
  stats.Radius = Stat(config.Radius);
  stats.AttacksPerSecond = Stat(config.AttacksPerSecond);
}

}  // namespace

BlockWeapon& BlockWeaponFactory::SpawnBlockWeapon(const std::shared_ptr<BlockWeaponData>& data) {
  const BlockWeaponKind* kind = FindBlockWeaponKind(data->BlockWeaponType);
  if (!kind) throw std::invalid_argument("no such gun: " + std::string(EnumName(data->BlockWeaponType)));
  // Read once, so that the view and the stats are of the same level.
  int level = _blockWeaponConfigService->GetPresentLevel(kind->BlockWeaponType);

  const WeaponUpgradeAttackConfig& config =
      _blockWeaponConfigService->GetWeaponAttackConfig(kind->BlockWeaponType, level);
  // The builder holds the kind, level and config by reference, so this template must not outlive
  // the call.
  Template made{std::string(EnumName(kind->BlockWeaponType)) + "Weapon",
                [&](SceneObject& root) { FillStats(kind->make(root, *kind, level).Stats, config); }};
  BlockWeapon& weapon = Instantiate<BlockWeapon>(made, {.Services = _container});
  if (_towerHolder->Tower) weapon.TowerTransform = _towerHolder->Tower->Object();
  weapon.InitBlockWeapon(data);
  weapon.Prepare();
  // The train's hit flash leaves its guns out.
  for (SpriteRenderer* sprite : weapon.Object().FindAllBelow<SpriteRenderer>(Search::WithInactive))
    sprite->Object().Tag = "Unflashable";

  UpdateBaseAttackPowerModifier(weapon);
  _towerLevelingStatsApplier->ApplyForSingleWeapon(weapon);
  _buffService->ApplyForNewWeapon(weapon);
  _passengerResolver->ResolveForNewWeapon(weapon);
  return weapon;
}

// No level is passed, so the power is that of the kind's level at the time of the call. The other
// stats and the view stay as they were.
void BlockWeaponFactory::UpdateBaseAttackPowerModifier(BlockWeapon& weapon) {
  weapon.Stats.AttackPower.AddModifier<LevelModifier>(
      _blockWeaponConfigService->GetWeaponAttackConfig(weapon.BlockWeaponData->BlockWeaponType)
          .StartAttackPower);
}

}  // namespace Game::inline Weapons
