#pragma once

namespace Game::inline Kinds {

// Saves and tables hold the names and numbers of all these.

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

// What a part does besides its damage.
enum class PlayerWeaponPartBufType {
  None = 0,
  DMG = 1,
  RicocheteBullet = 2,
  BreakArmor = 3,
  OneShot = 4,
  CritDamage = 5,
  CritChance = 6,
  DoubleDamage = 7,
  ShootBulletCount = 8,
  AdditionalBullet = 9,
  BossDamage = 10,
  ReloadSpeed = 11,
  ExplosionBullet = 12,
  Bleeding = 13,
};

enum class PlayerWeaponRankType {
  None = 0,
  Bronze = 1,
  Silver = 2,
  Gold = 3,
};

// Which of a part's pictures: for the assembled gun, for slots and lists, or for the gun in battle.
enum class PlayerWeaponPartIconSize {
  Full = 0,
  UI = 1,
  Small = 2,
};

}  // namespace Game::inline Kinds
