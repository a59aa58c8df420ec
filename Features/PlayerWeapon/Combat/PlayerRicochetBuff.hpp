#pragma once
#include "Features/PlayerWeapon/Combat/PlayerWeaponBuff.hpp"

namespace Game::inline PlayerWeapon {

// Bullets spring to further enemies. Its numbers: how often, and what that does in percent of the attack
// power.
class PlayerRicochetBuff final : public PlayerWeaponBuff<BuffComponent> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;

  int Count() const;
  float Damage() const;
  bool IsActive() const { return Count() >= 1 && Damage() > 0; }
};

}  // namespace Game::inline PlayerWeapon
