#pragma once

namespace Game::inline Kinds {

// The weapons that stand on the train. Saves and tables hold the names and numbers.
enum class BlockWeaponType {
  EvolveInstalled = -2,
  Random = -1,
  None = 0,
  FlameThrower = 1,
  MachineGun = 2,
  Rocket = 3,
  Laser = 4,
  CryoFlame = 5,
  PlasmaGun = 6,
  Electrogun = 7,
  Saw = 8,
  Boomerang = 9,
};

}  // namespace Game::inline Kinds
