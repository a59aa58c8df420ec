#pragma once

namespace Game::inline Infrastructure {

// The orders of everything that is drawn in a battle, on one scale: higher ones are in front.
struct OrderInLayerConstants {
  static constexpr int Level = -20000, BackWall = -19999, BackRoadEffect = -19999;
  static constexpr int Shadows = -15000, StopObject = -14900, EnemyTowerBack = -14900;
  static constexpr int RoadEffects = -13500, EnemyEffectsOnRoad = -13300;

  static constexpr int EnemiesDefaultLayer = -10000, EnemiesStep = 200;
  static constexpr int Boss = -9000, TowerChassis = -8000;

  static constexpr int BoostDrones = -5010, Tower = -5000, Blocks = -5000, TowerHealthBar = -4990,
                       BlockSlot = -4950;
  static constexpr int EnemyEffectsOnHeroFix = -4940, BackPlayerWeapon = -4920, PlayerOnTower = -4900;
  static constexpr int TowerWheels = -4890;
  // What covers the lower half of a figure: the sill of a seat, the rail of the main block.
  static constexpr int SlotFront = -4880;

  static constexpr int BossFront = -4000, BossAims = -3900, BulletsUnderWeapon = -3810,
                       EffectUnderWeapon = -3807, Weapons = -3805;
  static constexpr int TowerShield = -3804, BulletsOverlayWeapon = -3800, TowerEffect = -3785;

  static constexpr int LevelEffects = -3000, FrontRoadEffect = -2001;
  static constexpr int EnemiesEffectsLayer = -1000, LongDamageEffects = -999, Glow = -900;
  static constexpr int HealthBars = -300, ReviveCloudEffect = -300, Drone = -290, AngelInFlight = -200;
  static constexpr int EnemyDiedEffect = -50, AimOnEnemy = -40, FrontWall = -10;
  static constexpr int UpperScreenUI = 1, EnemyWeapons = 100;

  // Lower roads have lower numbers and are drawn in front.
  static constexpr int GetRoadSortingOrder(int roadNumber) {
    return EnemiesDefaultLayer - EnemiesStep * roadNumber;
  }
  static constexpr int GetSortingOrderAfterRoad(int roadNumber) {
    return GetRoadSortingOrder(roadNumber) - 1;
  }
};

}  // namespace Game::inline Infrastructure
