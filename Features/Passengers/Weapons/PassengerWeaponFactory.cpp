#include "Features/Passengers/Weapons/PassengerWeaponFactory.hpp"

#include "Engine/Scene/Template.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Weapons/PassengerWeaponViews.hpp"
#include "Features/PlayerWeapon/PlayerWeaponSprites.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Passengers {

void PassengerWeaponFactory::Assemble(const PassengerWeapon& weapon, const PlayerWeaponParts& parts) const {
  weapon.View->Object().Get<GameplayWeaponPartsView>().SetParts(
      SpritesOf(parts, PlayerWeaponPartIconSize::Small, *_iconService));
}

PassengerWeapon* PassengerWeaponFactory::CreatePassengerWeapon(const ShooterPassengerConfigData& holder,
                                                               PlayerWeaponType type,
                                                               ShooterPassengerView& figure) {
  PassengerWeapon* weapon = Make(holder, type, figure);
  if (weapon && _buffService) _buffService->ApplyForNewWeapon(*weapon);
  return weapon;
}

PassengerWeapon* PassengerWeaponFactory::Make(const ShooterPassengerConfigData& holder, PlayerWeaponType type,
                                              ShooterPassengerView& figure) {
  const PassengerWeaponViewConfig* look = PassengerWeaponViewConfig::Find(type);
  if (!look) {
    Log::Gameplay::Error("Can't find config for passenger weapon {0}", type);
    return nullptr;
  }
  Template made{EnumName(type), [&](SceneObject& root) {
                  auto& weapon = root.Add<PassengerWeapon>(type);
                  FillStats(weapon.Stats, GetBaseDamage(holder), type);
                  weapon.View = AddPassengerWeaponView(root, *look);
                  weapon.View->rotationRoot = figure.hand;
                  weapon.View->SortingGroup = figure.hand->Get<SortingGroup>();
                }};
  auto& weapon =
      Instantiate<PassengerWeapon>(made, {.Parent = figure.weaponAttachPoint.Get(), .Services = _container});
  weapon.PassengerType = holder.passengerType;
  weapon.MagazineSize = _playerWeaponService->GetBaseMagazineSize(type);
  weapon.TimeBetweenBullets = _playerWeaponService->GetBaseTimeBetweenBullets(type);
  weapon.PassengerAnimator = figure.PassengerAnimator;
  weapon.Prepare();
  Assemble(weapon, ResolveParts(holder, type));
  figure.AttachWeapon(weapon);
  return &weapon;
}

PassengerWeapon* PassengerWeaponFactory::CreateMainPlayerWeapon(const ShooterPassengerConfigData& hero,
                                                                PlayerWeaponType type,
                                                                ShooterPassengerView& figure) {
  PassengerWeapon* weapon = Make(hero, type, figure);
  if (!weapon) return nullptr;
  weapon->Stats.AttackPower = Stat(_playerWeaponService->GetFinalDamageWithDirtiness(type));
  _partCombatApplier->Apply(*weapon, type);
  Assemble(*weapon, _playerWeaponService->GetAppliedWeaponParts(type));
  if (_buffService) _buffService->ApplyForNewWeapon(*weapon);
  return weapon;
}

float PassengerWeaponFactory::GetBaseDamage(const ShooterPassengerConfigData& holder) const {
  float damage = PlusPercent(holder.Power(), holder.MysteriousDamageBonusPercent());
  if (!dynamic_cast<const SocialPassengerConfigData*>(&holder)) return damage;
  return _socialBalanceService->GetFinalDamage(damage, _generalProgressService->LevelShowNumber());
}

void PassengerWeaponFactory::FillStats(WeaponStats& stats, float attack, PlayerWeaponType type) const {
  stats.AttackPower = Stat(attack);
  stats.CritChance = Stat(_playerWeaponService->GetBaseCritChance(type));
  stats.CritDamageScale = Stat(1 + _playerWeaponService->GetBaseCritMultiplier(type) / 100);
  stats.ReloadTime = Stat(_playerWeaponService->GetBaseReloadTime(type));
}

PlayerWeaponParts PassengerWeaponFactory::ResolveParts(const ShooterPassengerConfigData& holder,
                                                       PlayerWeaponType type) const {
  if (holder.WeaponPartIDs.empty()) return _playerWeaponService->GetDefaultWeaponParts(type);
  PlayerWeaponParts parts;
  for (const std::string& id : holder.WeaponPartIDs)
    if (auto* part = _partBalanceService->GetPartData(id)) parts.push_back(part);
  return parts;
}

}  // namespace Game::inline Passengers
