/*
 * Fills the two attack tables in one constructor. A row ties an attack type to what its objects
 * are made from, so a new attack needs its header included above and a row in one of the tables.
 */
#include "Features/BoosterButton/Attacks/CrystalLine.hpp"
#include "Features/BoosterButton/Attacks/DroneSwarm.hpp"
#include "Features/BoosterButton/Attacks/GhostTower.hpp"
#include "Features/BoosterButton/Attacks/PlasmaRain.hpp"
#include "Features/Buffs/Chips/Flamethrower/FlamethrowerChips.hpp"
#include "Features/Infrastructure/Attacks/AttackConfig.hpp"
#include "Features/Passengers/Abilities/DroneAbility.hpp"
#include "Features/Passengers/Abilities/ShurikenAttackObject.hpp"
#include "Features/Passengers/Abilities/ThrownAttacks.hpp"

namespace Game::inline Infrastructure {

ShippedAttackConfig::ShippedAttackConfig() {
  GeneralAttacks = {
      {AttackType::Ghost, GhostTowerTemplate, 1},        {AttackType::DroneSwarm, DroneSwarmTemplate, 1},
      {AttackType::CrystalLine, CrystalLineTemplate, 1}, {AttackType::PlasmaRain, PlasmaRainTemplate, 1},
      {AttackType::FireGround, FireGround::Made, 1},
  };
  // The first three rows leave out the last value and so get the default of the entry type, while
  // Shuriken asks for 8 and BulletDrone for 1.
  PassengerAttacks = {
      {AttackType::Molotov, MolotovTemplate},
      {AttackType::Meteor, MeteorTemplate},
      {AttackType::ThorHammer, ThorHammerTemplate},
      {AttackType::Shuriken, ShurikenAttackObject::ObjectTemplate, 8},
      {AttackType::BulletDrone, BulletDrone::ObjectTemplate, 1},
  };
}

}  // namespace Game::inline Infrastructure
