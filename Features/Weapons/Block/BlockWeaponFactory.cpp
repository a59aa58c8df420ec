#include "Features/Weapons/Block/BlockWeaponFactory.hpp"

#include "Engine/Data/Enum.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Block/BlockWeaponViews.hpp"
#include "Features/Weapons/Block/BlockWeapons.hpp"

namespace Game::inline Weapons {
namespace {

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
  if (!kind || !kind->isBuilt)
    throw std::invalid_argument("no such gun: " + std::string(EnumName(data->BlockWeaponType)));
  int level = _blockWeaponConfigService->GetPresentLevel(kind->BlockWeaponType);

  Template made{std::string(EnumName(kind->BlockWeaponType)) + "Weapon", [&](SceneObject& root) {
                  BlockWeapon& weapon = kind->stream ? static_cast<BlockWeapon&>(root.Add<AoEWeapon>(*kind))
                                                     : root.Add<BulletsBlockWeapon>(*kind);
                  FillStats(weapon.Stats,
                            _blockWeaponConfigService->GetWeaponAttackConfig(kind->BlockWeaponType, level));
                  weapon.View = AddBlockWeaponView(root, *kind, level);
                }};
  BlockWeapon& weapon = Instantiate<BlockWeapon>(made, {.Services = _container});
  if (_towerHolder->Tower) weapon.TowerTransform = _towerHolder->Tower->Object();
  weapon.InitBlockWeapon(data);
  weapon.Prepare();
  // The train's hit flash leaves its guns out.
  for (SpriteRenderer* sprite : weapon.Object().FindAllBelow<SpriteRenderer>(Search::WithInactive))
    sprite->Object().Tag = "Unflashable";

  UpdateBaseAttackPowerModifier(weapon);
  _towerLevelingStatsApplier->ApplyForSingleWeapon(weapon);
  if (_passengerResolver) _passengerResolver->ResolveForNewWeapon(weapon);
  if (_buffService) _buffService->ApplyForNewWeapon(weapon);
  return weapon;
}

void BlockWeaponFactory::UpdateBaseAttackPowerModifier(BlockWeapon& weapon) {
  weapon.Stats.AttackPower.AddModifier<LevelModifier>(
      _blockWeaponConfigService->GetWeaponAttackConfig(weapon.BlockWeaponData->BlockWeaponType)
          .StartAttackPower);
}

}  // namespace Game::inline Weapons
