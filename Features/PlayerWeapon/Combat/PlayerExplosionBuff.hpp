#pragma once
#include "Features/PlayerWeapon/Combat/PlayerWeaponBuff.hpp"

namespace Game::inline PlayerWeapon {

// A hit explodes. Its numbers: chance in percent, radius in units, damage in percent of the attack power.
class PlayerExplosionBuff final : public PlayerWeaponBuff<WeaponToEnemyBuff> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;
  void ApplyBuff(Healthable& enemy) override;
};

}  // namespace Game::inline PlayerWeapon
