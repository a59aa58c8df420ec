#pragma once

namespace Game::inline PlayerWeapon {

// The guns of the hero and the passengers.
enum class PlayerWeaponType {
  None = 0,
  Revolver = 2,
  Shotgun = 3,
  Uzi = 4,
  Sniper = 5,
  AssaultRifle = 6,
};

// The four places for parts on each gun.
enum class PlayerWeaponPartType {
  Part1 = 0,
  Part2 = 1,
  Part3 = 2,
  Part4 = 3,
};

}  // namespace Game::inline PlayerWeapon
