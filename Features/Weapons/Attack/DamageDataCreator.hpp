#pragma once
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Weapons {

// Turns a weapon's stats into one hit: power, bonus, critical roll and the bonus of a tapped target.
struct DamageDataCreator {
  static DamagePtr Create(Weapon* weapon, float outcomeBonusPercent);
  // A plain hit of exactly this power.
  static DamagePtr Create(float attackPower, Vec3 position, bool isBooster);

  // The critical roll of guns in hands: every so many shots without a roll.
  static void ApplyHeroCrit(WeaponStats& stats, DamageData& hit);
};

// A gun that makes its hits in its own way.
class IMakesHits {
 public:
  virtual ~IMakesHits() = default;
  virtual DamagePtr MakeHit(float outcomeBonusPercent) = 0;
};

}  // namespace Game::inline Weapons
