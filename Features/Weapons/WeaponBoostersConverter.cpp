#include "Features/Weapons/WeaponBoostersConverter.hpp"

#include <algorithm>
#include <stdexcept>

#include "Engine/Data/Enum.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

namespace {

struct GunNames {
  AttackType attack;
  BlockWeaponType weapon;
  WeaponDistanceType distance = WeaponDistanceType::far;
};

constexpr GunNames GunsByName[] = {
    {AttackType::Flamethrower, BlockWeaponType::FlameThrower, WeaponDistanceType::medium},
    {AttackType::MachineGun, BlockWeaponType::MachineGun},
    {AttackType::Rocket, BlockWeaponType::Rocket},
    {AttackType::Laser, BlockWeaponType::Laser, WeaponDistanceType::medium},
    {AttackType::CryoFlame, BlockWeaponType::CryoFlame, WeaponDistanceType::medium},
    {AttackType::PlasmaGun, BlockWeaponType::PlasmaGun},
    {AttackType::Electrogun, BlockWeaponType::Electrogun},
    {AttackType::Saw, BlockWeaponType::Saw},
    {AttackType::Boomerang, BlockWeaponType::Boomerang},
};

template <class Type>
const GunNames& NamesOf(Type type, Type GunNames::*column, const std::string& argument) {
  auto row = std::ranges::find(GunsByName, type, column);
  if (row == std::end(GunsByName)) throw std::out_of_range(argument + ": " + EnumName(type));
  return *row;
}

}  // namespace

BlockWeaponType WeaponBoostersConverter::ToWeaponType(AttackType attackType) {
  return NamesOf(attackType, &GunNames::attack, "attackType").weapon;
}

bool WeaponBoostersConverter::IsActualBlockWeapon(AttackType attackType) {
  return std::ranges::find(GunsByName, attackType, &GunNames::attack) != std::end(GunsByName);
}

WeaponDistanceType WeaponBoostersConverter::ToDistanceType(AttackType attackType) {
  if (attackType == AttackType::Grenade) return WeaponDistanceType::close;
  if (IsPassengerType(attackType)) return WeaponDistanceType::far;
  return NamesOf(attackType, &GunNames::attack, "attackType").distance;
}

WeaponDistanceType WeaponBoostersConverter::ToDistanceType(BlockWeaponType blockWeaponType) {
  return NamesOf(blockWeaponType, &GunNames::weapon, "blockWeaponType").distance;
}

}  // namespace Game::inline Weapons
