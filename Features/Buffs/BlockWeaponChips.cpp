/*
 * Links the chips named in the balance table to the code that gives them their effect. Each row of
 * the list pairs a gun and a chip kind with an install function, the number of values expected, a
 * picture and a mark for chips that need raiders. Find leads from a balance row to its entry here.
 * The factory drops balance rows for which it finds nothing, and later users of the factory's
 * lists rely on that. A new chip thus needs a row both here and in the balance table.
 */
#include "Features/Buffs/BlockWeaponChips.hpp"

#include "Features/Buffs/Chips/Boomerang/BoomerangChips.hpp"
#include "Features/Buffs/Chips/CryoFlame/CryoFlameChips.hpp"
#include "Features/Buffs/Chips/Electrogun/ElectrogunChips.hpp"
#include "Features/Buffs/Chips/Flamethrower/FlamethrowerChips.hpp"
#include "Features/Buffs/Chips/Laser/LaserChips.hpp"
#include "Features/Buffs/Chips/MachineGun/MachineGunChips.hpp"
#include "Features/Buffs/Chips/PlasmaGun/PlasmaGunChips.hpp"
#include "Features/Buffs/Chips/Rocket/RocketChips.hpp"
#include "Features/Buffs/Chips/Saw/SawChips.hpp"

namespace Game::inline Buffs {
namespace {

// Names the true in the last column. A row without it takes the default, needsRaiders = false, and
// can be offered even on levels where raiders can't come.
constexpr bool ForRaiders = true;

// Each component type yields a function with the signature of the install pointer, so one list can
// hold chips whose components have unrelated types.
template <class Component>
void InstallChip(WeaponBuffs& buffs, const std::shared_ptr<BuffData>& data) {
  buffs.ResolveBuff<Component>(data);
}

}  // namespace

std::span<const BlockWeaponChip> BlockWeaponChips::All() {
  using enum BlockWeaponType;
  using enum BlockWeaponBuffType;
  // Gun and kind together are the key: addShot stands in four rows, for MachineGun and PlasmaGun
  // with the same component, for Rocket and Laser with their own. Keep the pairs unique, as Find
  // stops at the first match. The number after the function is valuesCount, which the factory
  // compares with the balance row: burningEffect expects 4, so a row with 3 values is kept, but
  // logged.
  static constexpr BlockWeaponChip chips[] = {
      {MachineGun, machinegunBerserk, InstallChip<MachinegunBerserkBuff>, 1, "icons/buff-machine-berserk"},
      {MachineGun, addShot, InstallChip<IncrementBulletsCountBuff>, 2, "icons/buff-machine-add-shot"},
      {MachineGun, explosiveBullet, InstallChip<MachinegunExplosiveBulletBuff>, 2,
       "icons/buff-machine-explosive-bullet"},
      {PlasmaGun, addShot, InstallChip<IncrementBulletsCountBuff>, 2, "icons/buff-plasma-add-shot"},
      {PlasmaGun, PlasmaGunBlowBullet, InstallChip<PlasmaBigBulletBuff>, 1, "icons/buff-plasma-blow-bullet"},
      {FlameThrower, burningEffect, InstallChip<FlamethrowerFireToEnemyBuff>, 4,
       "icons/buff-flame-burning-effect", ForRaiders},
      {FlameThrower, flameFireGround, InstallChip<FireGroundBuff>, 4, "icons/buff-flame-fire-ground"},
      {CryoFlame, cryoFlameSlow, InstallChip<CryoFlameSlowBuff>, 1, "icons/buff-cryo-slow", ForRaiders},
      {CryoFlame, cryoIceSpike, InstallChip<CryoIceSpikeBuff>, 1, "icons/buff-cryo-ice-spike"},
      {CryoFlame, cryoFlameTotalFreeze, InstallChip<CryoFlameTotalFreezeBuff>, 3,
       "icons/buff-cryo-total-freeze", ForRaiders},
      {Rocket, rocketStun, InstallChip<RocketStunBuff>, 2, "icons/buff-rocket-stun", ForRaiders},
      {Rocket, spawnNewRocketsAfterHit, InstallChip<SpawnNewRocketsAfterHitBuff>, 2,
       "icons/buff-rocket-spawn-new-rockets-after-hit"},
      {Rocket, addShot, InstallChip<RocketIncrementBulletsCountBuff>, 1, "icons/buff-rocket-add-shot"},
      {Laser, bigLaser, InstallChip<BigLaserBuff>, 1, "icons/buff-laser-big"},
      {Laser, laserRicochet, InstallChip<LaserRicochetBulletBuff>, 2, "icons/buff-laser-ricochet",
       ForRaiders},
      {Laser, addShot, InstallChip<LaserIncrementShotsCountBuff>, 2, "icons/buff-laser-add-shot"},
      {Electrogun, electrogunChainLightning, InstallChip<ElectrogunChainLightningBuff>, 2,
       "icons/buff-electro-chain-lightning"},
      {Electrogun, electrogunDischarge, InstallChip<ElectrogunDischargeBuff>, 2,
       "icons/buff-electro-discharge"},
      {Electrogun, electrogunShotgun, InstallChip<ElectrogunShotgunBuff>, 3, "icons/buff-electro-shotgun"},
      {Saw, sawBleed, InstallChip<SawBleedBuff>, 4, "icons/buff-saw-bleed", ForRaiders},
      {Saw, sawPiercing, InstallChip<SawPiercingBuff>, 1, "icons/buff-saw-piercing"},
      {Saw, sawExtraSaw, InstallChip<SawExtraSawBuff>, 2, "icons/buff-saw-extra-saw"},
      {Boomerang, boomerangKnockback, InstallChip<BoomerangKnockbackBuff>, 2,
       "icons/buff-boomerang-knockback", ForRaiders},
      {Boomerang, boomerangBurning, InstallChip<BoomerangBurnBuff>, 4, "icons/buff-boomerang-burning",
       ForRaiders},
      {Boomerang, boomerangExtraBullet, InstallChip<BoomerangExtraBulletBuff>, 2,
       "icons/buff-boomerang-extra-bullet"},
  };
  // The array is static, so the span and the pointers taken from it stay valid after the return.
  return chips;
}

// Only gun and kind decide the match; rarity and values play no part. A pair that isn't listed,
// such as PlasmaGun with explosiveBullet, gives nullptr.
const BlockWeaponChip* BlockWeaponChips::Find(const BlockWeaponBuffBalanceConfig& row) {
  for (const BlockWeaponChip& chip : All())
    if (chip.gun == row.blockWeaponType && chip.kind == row.BlockWeaponBuffType) return &chip;
  return nullptr;
}

}  // namespace Game::inline Buffs
