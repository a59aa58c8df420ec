#pragma once

namespace Game::inline Kinds {

// All ways to attack: guns, and what boosters and passengers throw.
enum class AttackType {
  None = 0,
  Flamethrower = 2,
  MachineGun = 3,
  Grenade = 4,
  Rocket = 5,
  Laser = 6,
  CryoFlame = 9,
  PlasmaGun = 10,
  Shotgun = 11,
  Pistol = 12,
  PassengerMachineGun = 13,
  Sniper = 14,
  Uzi = 15,
  Molotov = 20,
  ClusterGrenade = 21,
  ThorHammer = 23,
  Meteor = 25,
  StunMeteor = 26,
  FrostMolotov = 27,
  BulletDrone = 28,
  FlameDrone = 29,
  Ghost = 30,
  FireGround = 31,
  TowerRocket = 32,
  DroneSwarm = 33,
  CrystalLine = 34,
  Electrogun = 35,
  Shuriken = 36,
  Saw = 37,
  PlasmaRain = 38,
  Boomerang = 39,
};

}  // namespace Game::inline Kinds
