#pragma once

namespace Game::inline Kinds {

// The chips of the train's guns. The names form ids and text keys, so they stay as they are.
enum class BlockWeaponBuffType {
  none = -1,
  addShot = 4,
  burningEffect = 5,
  laserRicochet = 11,
  spawnNewRocketsAfterHit = 12,
  cryoFlameSlow = 13,
  cryoFlameTotalFreeze = 14,
  PlasmaGunBlowBullet = 20,
  bigLaser = 22,
  explosiveBullet = 24,
  rocketStun = 28,
  machinegunBerserk = 29,
  cryoIceSpike = 30,
  flameFireGround = 31,
  electrogunDischarge = 37,
  electrogunChainLightning = 38,
  electrogunShotgun = 39,
  sawExtraSaw = 40,
  sawBleed = 41,
  sawPiercing = 42,
  boomerangExtraBullet = 43,
  boomerangBurning = 44,
  boomerangKnockback = 45,
};

}  // namespace Game::inline Kinds
