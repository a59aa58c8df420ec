#pragma once
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"

namespace Game {
inline namespace Passengers {
class PassengerWeapon;
}

inline namespace PlayerWeapon {

// Lets the parts on the hero's gun do what they can do in a fight.
class PlayerWeaponPartCombatApplier {
 public:
  // Once for each gun that is made, when its attack power stands.
  void Apply(PassengerWeapon& weapon, PlayerWeaponType type) const {
    Apply(weapon, _playerWeaponService->GetAppliedWeaponParts(type));
  }
  static void Apply(PassengerWeapon& weapon, const PlayerWeaponParts& parts);

 private:
  Inject<IPlayerWeaponService> _playerWeaponService;
};

}  // namespace PlayerWeapon
}  // namespace Game
