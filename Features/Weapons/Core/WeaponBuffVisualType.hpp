#pragma once

namespace Game::inline Weapons {

// What a buff does to the look of a weapon's hits.
enum class WeaponBuffVisualType {
  None = 0,
  Frozen = 1,
  Poison = 2,
  Flame = 3,
  Electric = 4,
  Explosion = 5,
  CriticalDamage = 7,
};

}  // namespace Game::inline Weapons
