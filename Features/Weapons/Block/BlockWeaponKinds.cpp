#include "Features/Weapons/Block/BlockWeaponKinds.hpp"

#include <algorithm>

namespace Game::inline Weapons {

// In the order in which they are offered.
const std::vector<BlockWeaponKind>& BlockWeaponKinds() {
  static const std::vector<BlockWeaponKind> kinds{
      {BlockWeaponType::MachineGun, AttackType::MachineGun, "Machine Gun", "Fires bullets", "gun-machine"},
      {.BlockWeaponType = BlockWeaponType::PlasmaGun,
       .AttackType = AttackType::PlasmaGun,
       .name = "Plasma Gun",
       .description = "Fires plasma shots",
       .drawing = "gun-plasma",
       .bullet = BulletType::DefaultPlasmaBullet},
      {.BlockWeaponType = BlockWeaponType::FlameThrower,
       .AttackType = AttackType::Flamethrower,
       .name = "Flamethrower",
       .description = "Flamethrower",
       .drawing = "gun-flame",
       .muzzle = 111,
       .stream = "fx-flame.jet",
       .streamParticles = "jet-flame",
       .streamLength = 3.2f,
       .streamWidth = 1.3f},
      {.BlockWeaponType = BlockWeaponType::CryoFlame,
       .AttackType = AttackType::CryoFlame,
       .name = "Cryo Gun",
       .description = "Cryo Gun",
       .drawing = "gun-cryo",
       .muzzle = 111,
       .stream = "fx-cryo.jet",
       .streamParticles = "jet-frost",
       .streamLength = 3.2f,
       .streamWidth = 1.4f},
      {.BlockWeaponType = BlockWeaponType::Rocket,
       .AttackType = AttackType::Rocket,
       .name = "Rocket",
       .description = "Fires rockets",
       .drawing = "gun-rocket",
       .muzzle = 90,
       .isBuilt = false},
      {.BlockWeaponType = BlockWeaponType::Laser,
       .AttackType = AttackType::Laser,
       .name = "Laser",
       .description = "Fires laser beams",
       .drawing = "gun-laser",
       .isBuilt = false},
      {.BlockWeaponType = BlockWeaponType::Electrogun,
       .AttackType = AttackType::Electrogun,
       .name = "Electro Gun",
       .description = "Fires electric shots",
       .drawing = "gun-electro",
       .muzzle = 121,
       .isBuilt = false},
      {.BlockWeaponType = BlockWeaponType::Saw,
       .AttackType = AttackType::Saw,
       .name = "Saw",
       .description = "Fires spinning saw blades",
       .drawing = "gun-saw",
       .isBuilt = false},
      {.BlockWeaponType = BlockWeaponType::Boomerang,
       .AttackType = AttackType::Boomerang,
       .name = "Boomerang",
       .description = "Fires returning boomerangs",
       .drawing = "gun-boomerang",
       .isBuilt = false},
  };
  return kinds;
}

const BlockWeaponKind* FindBlockWeaponKind(BlockWeaponType type) {
  auto found = std::ranges::find(BlockWeaponKinds(), type, &BlockWeaponKind::BlockWeaponType);
  return found == BlockWeaponKinds().end() ? nullptr : &*found;
}

std::string BlockWeaponPicture(BlockWeaponType type, int level) {
  const BlockWeaponKind* kind = FindBlockWeaponKind(type);
  if (!kind) throw std::out_of_range("no drawing for block weapon " + std::to_string(int(type)));
  level = std::clamp(level, 0, BlockWeaponLevels - 1);
  return level == 0 ? kind->drawing : std::string(kind->drawing) + "-" + std::to_string(level + 1);
}

std::string_view WeaponToString(BlockWeaponType type) {
  const BlockWeaponKind* kind = FindBlockWeaponKind(type);
  return kind ? kind->name : "Undefined";
}

std::string_view GetDescription(BlockWeaponType type) {
  const BlockWeaponKind* kind = FindBlockWeaponKind(type);
  return kind ? kind->description : "Undefined";
}

}  // namespace Game::inline Weapons
