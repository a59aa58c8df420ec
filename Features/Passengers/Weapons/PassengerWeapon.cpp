/*
 * Gives a held gun its attack type, its firing logic, the damage of a hit and an estimate of its
 * strength. The numbers come from the stats, the combat buffs and the aim token, which others fill
 * in. MakeHit builds a new damage object on each call.
 */
#include "Features/Passengers/Weapons/PassengerWeapon.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Passengers/Weapons/PassengerShotgunAttackLogic.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float ShortestCycle = 0.05f;  // seconds

}  // namespace

enum AttackType PassengerWeapon::AttackType() const {
  switch (Kind) {
    case PlayerWeaponType::Revolver:
      return AttackType::Pistol;
    case PlayerWeaponType::Shotgun:
      return AttackType::Shotgun;
    case PlayerWeaponType::Uzi:
      return AttackType::Uzi;
    case PlayerWeaponType::Sniper:
      return AttackType::Sniper;
    case PlayerWeaponType::AssaultRifle:
      return AttackType::PassengerMachineGun;
    case PlayerWeaponType::None:
      break;
  }
  // None and values outside the enum end here, so a new kind of gun needs its own case above.
  throw std::out_of_range("playerWeaponType");
}

BaseAttackLogic& PassengerWeapon::CreateAttackLogic() { return Object().Add<PassengerShotgunAttackLogic>(); }

DamagePtr PassengerWeapon::MakeHit(float outcomeBonusPercent) {
  auto hit = std::make_shared<DamageData>(PlusPercent(Stats.AttackPower.Value(), outcomeBonusPercent),
                                          DamageType::DirectHit);
  if (Stats.IsEnemy) hit->WeaponLayersType = WeaponLayersType::playerWithRoads;
  DamageDataCreator::ApplyHeroCrit(Stats, *hit);
  if (UsesPlayerWeaponPartBuffs) {
    // The factors multiply in turn. With an attack of 100, a bonus of 10 percent gives 110, a
    // lucky double 220, the aim's doubling 440, and 50 aim percent 660, crits aside.
    if (CombatBuffs.DoubleDamageChance > 0 && RollPercent(CombatBuffs.DoubleDamageChance)) hit->Damage *= 2;
    hit->ArmorPenetrationPercent = CombatBuffs.ArmorPenetrationPercent;
  }
  if (Healthable* target = AimAttackToken.aimTarget.Get()) {
    hit->DamagePosition = target->DamageColliderComponent().DamageableTransform().Position();
    // With a target in the aim token, the type given at the start is replaced.
    hit->CurrentDamageType = AimAttackToken.isDamageMult ? DamageType::DamageMult : DamageType::AimDefault;
    if (AimAttackToken.isDamageMult) hit->Damage *= 2;
    if (AimAttackToken.AimDmgPercent > 0)
      hit->Damage = PlusPercent(hit->Damage, AimAttackToken.AimDmgPercent);
  }
  return hit;
}

float PassengerWeapon::EstimateDps() const {
  float shots = float(std::max(MagazineSize, 1));
  // An attack of 10, 6 shots, a reload of 2 and pauses of 0.5 give 60 damage in 5 seconds, so 12.
  // Crits and combat buffs are not counted. ShortestCycle keeps the divisor above zero.
  float cycle = std::max(Stats.ReloadTime.Value(), 0.0f) + std::max(TimeBetweenBullets, 0.0f) * shots;
  return Stats.AttackPower.Value() * shots / std::max(cycle, ShortestCycle);
}

}  // namespace Game::inline Passengers
