/*
 * Answers questions about attack and gun types from the table of block weapon kinds. Lookups go
 * through KindOf, which throws for a type without an entry, whereas IsActualBlockWeapon only tests
 * for one and can be asked first.
 */
#include "Features/Weapons/WeaponBoostersConverter.hpp"

#include <stdexcept>

#include "Engine/Data/Enum.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"

namespace Game::inline Weapons {

namespace {

template <class Type>
const BlockWeaponKind& KindOf(Type type, const char* argument) {
  if (const BlockWeaponKind* kind = FindBlockWeaponKind(type)) return *kind;
  // The message names the argument and the value, to tell which conversion failed.
  throw std::out_of_range(std::string(argument) + ": " + EnumName(type));
}

}  // namespace

BlockWeaponType WeaponBoostersConverter::ToWeaponType(AttackType attackType) {
  return KindOf(attackType, "attackType").BlockWeaponType;
}

bool WeaponBoostersConverter::IsActualBlockWeapon(AttackType attackType) {
  return FindBlockWeaponKind(attackType);
}

// Grenades and passengers are answered before the table is asked, so they need no entry there.
WeaponDistanceType WeaponBoostersConverter::ToDistanceType(AttackType attackType) {
  if (attackType == AttackType::Grenade) return WeaponDistanceType::close;
  if (IsPassengerType(attackType)) return WeaponDistanceType::far;
  return KindOf(attackType, "attackType").distance;
}

WeaponDistanceType WeaponBoostersConverter::ToDistanceType(BlockWeaponType blockWeaponType) {
  return KindOf(blockWeaponType, "blockWeaponType").distance;
}

}  // namespace Game::inline Weapons
