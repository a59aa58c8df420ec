#pragma once

#include "Scripts/Modules/Kinds/AttackType.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Weapons {

enum class WeaponDistanceType { close = 0, medium = 1, far = 2 };

// Between the names that attacks, guns and passengers have. A type that has no counterpart throws.
struct WeaponBoostersConverter {
  static BlockWeaponType ToWeaponType(AttackType attackType);
  static bool IsActualBlockWeapon(AttackType attackType);
  static WeaponDistanceType ToDistanceType(AttackType attackType);
  static WeaponDistanceType ToDistanceType(BlockWeaponType blockWeaponType);

  static bool IsPassengerType(AttackType attackType) {
    return attackType >= AttackType::Shotgun && attackType <= AttackType::Uzi;
  }
  static PassengerType ToPassengerType(AttackType attackType) {
    return IsPassengerType(attackType) ? PassengerType::shooter : PassengerType::mainHero;
  }

  // Those can be fired only while a battle's attack flow runs.
  static bool IsAttackFlowBooster(BoosterType type) {
    return type == BoosterType::ghost || type == BoosterType::drones || type == BoosterType::crystals;
  }
};

}  // namespace Game::inline Weapons
