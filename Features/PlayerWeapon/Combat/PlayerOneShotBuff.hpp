#pragma once
#include "Features/PlayerWeapon/Combat/PlayerWeaponBuff.hpp"

namespace Game::inline PlayerWeapon {

// A hit kills a raider at once. Its number: the chance in percent.
class PlayerOneShotBuff final : public PlayerWeaponBuff<WeaponToEnemyBuff> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;
  bool CanApplyToShield() const override { return false; }
  void ApplyBuff(Healthable& enemy) override;
};

}  // namespace Game::inline PlayerWeapon
