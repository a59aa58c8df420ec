/*
 * Makes guns for figures, and guns that are only looked at. Both ways of arming somebody share
 * Make, which builds the weapon with its base stats, view and parts and attaches it to the figure;
 * the hero's gun then gets the player's own damage and parts on top. Buffs come last, if there is
 * a buff service. A type without a look is logged, and the callers get null or leave the slot
 * empty.
 */
#include "Features/Passengers/Weapons/PassengerWeaponFactory.hpp"

#include "Engine/Scene/Template.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Weapons/PassengerWeaponViews.hpp"
#include "Features/PlayerWeapon/PlayerWeaponSprites.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Passengers {

namespace {

const PassengerWeaponViewConfig* FindLook(PlayerWeaponType type) {
  const PassengerWeaponViewConfig* look = PassengerWeaponViewConfig::Find(type);
  if (!look) Log::Gameplay::Error("Can't find config for passenger weapon {0}", type);
  return look;
}

}  // namespace

void PassengerWeaponFactory::Assemble(const WeaponView& weapon, const PlayerWeaponParts& parts) const {
  weapon.Object().Get<GameplayWeaponPartsView>().SetParts(
      SpritesOf(parts, PlayerWeaponPartIconSize::Small, *_iconService));
}

PassengerWeapon* PassengerWeaponFactory::CreatePassengerWeapon(const ShooterPassengerConfigData& holder,
                                                               PlayerWeaponType type,
                                                               ShooterPassengerView& figure) {
  PassengerWeapon* weapon = Make(holder, type, figure);
  // Make returns null for a gun without a look, and there is nothing to buff then.
  if (weapon && _buffService) _buffService->ApplyForNewWeapon(*weapon);
  return weapon;
}

PassengerWeapon* PassengerWeaponFactory::Make(const ShooterPassengerConfigData& holder, PlayerWeaponType type,
                                              ShooterPassengerView& figure) {
  const PassengerWeaponViewConfig* look = FindLook(type);
  if (!look) return nullptr;
  Template made{EnumName(type), [&](SceneObject& root) {
                  auto& weapon = root.Add<PassengerWeapon>(type);
                  // Stats and view are set up inside the template, so they belong to the weapon
                  // before anything below touches it.
                  FillStats(weapon.Stats, GetBaseDamage(holder), type);
                  weapon.View = AddPassengerWeaponView(root, *look);
                  // The whole hand turns with the aim, not just the gun; ShooterFigure reads the
                  // hand's angle to place the arms.
                  weapon.View->rotationRoot = figure.hand;
                  weapon.View->SortingGroup = figure.hand->Get<SortingGroup>();
                }};
  // The attach point is read now, so a figure that changes its clothes must have done so before,
  // or must pass the gun on itself as Wear does.
  auto& weapon =
      Instantiate<PassengerWeapon>(made, {.Parent = figure.weaponAttachPoint.Get(), .Services = _container});
  weapon.PassengerType = holder.passengerType;
  weapon.MagazineSize = _playerWeaponService->GetBaseMagazineSize(type);
  weapon.TimeBetweenBullets = _playerWeaponService->GetBaseTimeBetweenBullets(type);
  weapon.PassengerAnimator = figure.PassengerAnimator;
  weapon.Prepare();
  Assemble(*weapon.View, ResolveParts(holder, type));
  figure.AttachWeapon(weapon);
  return &weapon;
}

PassengerWeapon* PassengerWeaponFactory::CreateMainPlayerWeapon(const ShooterPassengerConfigData& hero,
                                                                PlayerWeaponType type,
                                                                ShooterPassengerView& figure) {
  PassengerWeapon* weapon = Make(hero, type, figure);
  if (!weapon) return nullptr;
  // Replaces the attack that Make derived from the holder's power. It must come before the buffs,
  // since a new Stat would drop what they had added.
  weapon->Stats.AttackPower = Stat(_playerWeaponService->GetFinalDamageWithDirtiness(type));
  _partCombatApplier->Apply(*weapon, type);
  // Make has already fitted parts by the holder's config; these are the ones that the player has
  // applied.
  Assemble(*weapon->View, _playerWeaponService->GetAppliedWeaponParts(type));
  if (_buffService) _buffService->ApplyForNewWeapon(*weapon);
  return weapon;
}

// Adds only the view and no PassengerWeapon, so this gun has no stats and never fires. The slot is
// emptied first, even when no look is found.
void PassengerWeaponFactory::SpawnDisplayWeapon(SceneObject& slot,
                                                const ShooterPassengerConfigData& holder) const {
  slot.DestroyChildren();
  const PlayerWeaponType type = holder.PlayerWeaponType;
  const PassengerWeaponViewConfig* look = FindLook(type);
  if (!look) return;
  SceneObject& gun = slot.AddChild("gun");
  gun.SetLocalPosition(_iconService->GetPlayerWeaponPassengerStopOffset(type));
  gun.SetLocalAngle(_iconService->GetPlayerWeaponPassengerStopRotation(type));
  Assemble(AddPassengerWeaponView(gun, *look), ResolveParts(holder, type));
}

float PassengerWeaponFactory::GetBaseDamage(const ShooterPassengerConfigData& holder) const {
  // The mysterious bonus is added before the social scaling: a power of 100 with 20 percent enters
  // GetFinalDamage as 120. Other holders keep the 120.
  float damage = PlusPercent(holder.Power(), holder.MysteriousDamageBonusPercent());
  if (!dynamic_cast<const SocialPassengerConfigData*>(&holder)) return damage;
  return _socialBalanceService->GetFinalDamage(damage, _generalProgressService->LevelShowNumber());
}

void PassengerWeaponFactory::FillStats(WeaponStats& stats, float attack, PlayerWeaponType type) const {
  stats.AttackPower = Stat(attack);
  stats.CritChance = Stat(_playerWeaponService->GetBaseCritChance(type));
  // The multiplier is a percentage on top of the full hit: 100 gives a scale of 2, and 0 gives 1,
  // which changes nothing.
  stats.CritDamageScale = Stat(1 + _playerWeaponService->GetBaseCritMultiplier(type) / 100);
  stats.ReloadTime = Stat(_playerWeaponService->GetBaseReloadTime(type));
}

PlayerWeaponParts PassengerWeaponFactory::ResolveParts(const ShooterPassengerConfigData& holder,
                                                       PlayerWeaponType type) const {
  // Defaults stand in only for an empty list. Unknown ids are skipped below, so a list with
  // nothing but unknown ids gives no parts at all.
  if (holder.WeaponPartIDs.empty()) return _playerWeaponService->GetDefaultWeaponParts(type);
  PlayerWeaponParts parts;
  for (const std::string& id : holder.WeaponPartIDs)
    if (auto* part = _partBalanceService->GetPartData(id)) parts.push_back(part);
  return parts;
}

}  // namespace Game::inline Passengers
