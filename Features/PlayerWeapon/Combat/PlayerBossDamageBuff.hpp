#pragma once

#include "Features/PlayerWeapon/Combat/PlayerWeaponBuff.hpp"

namespace Game::inline PlayerWeapon {

// A hit on a boss brings a second one. Its number: percent of the gun's attack power.
class PlayerBossDamageBuff final : public PlayerWeaponBuff<WeaponToEnemyBuff> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;
  void ApplyBuff(Healthable& enemy) override;
};

}  // namespace Game::inline PlayerWeapon
