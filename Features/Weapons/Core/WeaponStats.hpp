#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Features/PlayerCharacteristic/Stat.hpp"

namespace Game::inline Weapons {

struct WeaponStats {
  Stat AttackPower;  // of one hit, before critical hits and bonuses
  Stat CritChance;   // percent
  Stat CritDamageScale{1};
  Stat ReloadTime;  // seconds of pause
  Stat AttackTime;  // seconds of firing between two pauses
  Stat Radius;
  Stat AttacksPerSecond;  // while firing
  Stat FireCounts{1};
  bool IsEnemy = false;  // it fights against the train
  int GuaranteedCritEveryN = 0;
  int ShotCount = 0;  // for the rule above
};

// What the player's tap tells a weapon.
struct AimAttackToken {
  bool isDamageMult = false;
  Ref<Healthable> aimTarget;
  float AimDmgPercent = 0;  // more damage while there is a target
};

}  // namespace Game::inline Weapons
