#pragma once

namespace Game::inline Kinds {

// What a buff of the run works on.
enum class BuffType {
  none = -1,
  allTower = 0,
  blockWeapon = 1,
  specialPassenger = 2,
  blockWeaponEvo = 3,
  specialPassengerAbility = 4,
};

}  // namespace Game::inline Kinds
