#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"

namespace Game::inline Weapons {

// What a gun of the train can do at one of its levels.
struct WeaponUpgradeAttackConfig {
  float StartAttackPower = 0;
  float CritChance = 0.02f;  // percent
  float CritDamageScale = 1.5f;
  float AttackTime = 0, ReloadTime = 0;  // seconds
  float Radius = 0;
  float AttacksPerSecond = 0;
};
BOOST_DESCRIBE_STRUCT(WeaponUpgradeAttackConfig, (),
                      (StartAttackPower, CritChance, CritDamageScale, AttackTime, ReloadTime, Radius,
                       AttacksPerSecond))

struct WeaponData {
  int Number = 0;
  enum BlockWeaponType BlockWeaponType = BlockWeaponType::None;
  WeaponUpgradeAttackConfig AttackConfig;
};
BOOST_DESCRIBE_STRUCT(WeaponData, (), (Number, BlockWeaponType, AttackConfig))

// The rows of a kind, from its first level up.
struct WeaponParamConfig {
  std::vector<WeaponData> Data;
};
BOOST_DESCRIBE_STRUCT(WeaponParamConfig, (), (Data))

}  // namespace Game::inline Weapons
