#pragma once

namespace Game::inline Weapons {

// What guns fire. Each type has its template and its pool.
enum class BulletType {
  PlayerBullet = 0,
  PlayerBoosterBullet = 1,
  DefaultMachinegunBullet = 2,
  ExplosiveBullet = 3,
  ElectricBullet = 4,
  DefaultPlasmaBullet = 5,
  DefaultPlasmaBulletExplodes = 6,
  BigPlasmaBullet = 7,
  BigPlasmaBulletExplodes = 8,
  DefaultRocketBullet = 9,
  BigRocketBullet = 10,
  IceSpikeBullet = 11,
  SmallRocketBullet = 12,
  MilitaryBossBullet = 14,
  LaboratoryBossBullet = 15,
  WashmachinrBossBullet = 16,
  DefaultElectrogunBullet = 17,
  ElectrogunDischargeBullet = 18,
  ElectrogunPelletBullet = 19,
  PlayerRicochetBullet = 20,
  SawBullet = 21,
  BoomerangBullet = 22,
};

}  // namespace Game::inline Weapons
