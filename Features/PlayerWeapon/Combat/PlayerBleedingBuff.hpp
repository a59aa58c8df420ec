#pragma once
#include "Features/PlayerWeapon/Combat/PlayerWeaponBuff.hpp"

namespace Game::inline PlayerWeapon {

// Raiders bleed from a hit. Its numbers: chance in percent, seconds, and what a second costs in percent of
// the raider's full health.
class PlayerBleedingBuff final : public PlayerWeaponBuff<WeaponToEnemyBuff> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;
  bool CanApplyToShield() const override { return false; }
  void ApplyBuff(Healthable& enemy) override;
};

}  // namespace Game::inline PlayerWeapon
