#pragma once

namespace Game::inline Enemies {

// The kinds of raiders.
enum class EnemyBalanceType {
  None = 0,
  MiniMobAxe = 1,
  MiniMobKnife = 2,
  ShooterSpear = 3,
  ShooterBow = 4,
  ShooterGun = 5,
  MediumMob = 6,
  EliteShooterShield = 7,
  EliteSwatShield = 8,
  ElitePigRider = 9,
  EliteBigPig = 10,
  EliteBull = 11,
  FlyingShooter = 12,
  EliteTruck = 13,
  EliteSawWalker = 14,
  EliteBuldozer = 15,
  EliteSawJeep = 16,
};

// The towers that bar the road at a stage, not to be confused with their looks in BarricadeType.
enum class EnemyBarricadeType { None = 0, Barricade = 1, BarricadeShooter = 2 };

}  // namespace Game::inline Enemies
