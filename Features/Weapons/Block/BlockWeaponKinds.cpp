/*
 * Keeps the table of guns and answers questions about it: the row of a type, the name of a
 * drawing, the texts of a card. A row also carries the function that builds its gun, so the
 * factory can make any kind without a switch. The table is static and const, so pointers and
 * references to its rows hold until the program ends.
 */
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"

#include <algorithm>

#include "Features/Weapons/Block/BlockWeaponViews.hpp"
#include "Features/Weapons/Boomerang/BoomerangWeapon.hpp"
#include "Features/Weapons/Electrogun/Electrogun.hpp"
#include "Features/Weapons/Laser/LaserWeapon.hpp"
#include "Features/Weapons/Rocket/RocketWeapon.hpp"
#include "Features/Weapons/Saw/Saw.hpp"

namespace Game::inline Weapons {
namespace {

// Each pair of gun and view gives a function of the same signature, which is what the make field
// of a row can store. Rows that name no view get the plain WeaponView.
template <class Gun, class View = WeaponView>
BlockWeapon& MakeGun(SceneObject& root, const BlockWeaponKind& kind, int level) {
  // The gun keeps a reference to the kind, not a copy, so the row passed in has to outlive it.
  BlockWeapon& gun = root.Add<Gun>(kind);
  // View must be set before the next call, which builds the drawing through it.
  gun.View = root.AddChild("view").Add<View>();
  BuildBlockWeaponView(*gun.View, kind, level);
  return gun;
}

}  // namespace

// In the order in which they are offered.
const std::vector<BlockWeaponKind>& BlockWeaponKinds() {
  // Fields must be named in the order in which the struct declares them, and those left out take
  // its defaults: the machine gun has its muzzle at 118 and no sound of its own. Both types should
  // be unique among the rows, since a search stops at the first match. Six of the nine kinds are
  // drawn; the electrogun, the saw and the boomerang are not.
  static const std::vector<BlockWeaponKind> kinds{
      {.BlockWeaponType = BlockWeaponType::MachineGun,
       .AttackType = AttackType::MachineGun,
       .name = "Machine Gun",
       .description = "Fires bullets",
       .sheetName = "Machinegun",
       .make = MakeGun<BulletsBlockWeapon>,
       .drawing = "gun-machine",
       .shotEffect = "muzzle"},
      {.BlockWeaponType = BlockWeaponType::PlasmaGun,
       .AttackType = AttackType::PlasmaGun,
       .name = "Plasma Gun",
       .description = "Fires plasma shots",
       .sheetName = "Plasma Gun",
       .make = MakeGun<BulletsBlockWeapon>,
       .drawing = "gun-plasma",
       .shotEffect = "muzzle-plasma",
       .shotSound = WeaponSoundType::PlasmaGunOneShot,
       .shotMixer = MixerType::SFX,
       .bullet = BulletType::DefaultPlasmaBullet},
      {.BlockWeaponType = BlockWeaponType::FlameThrower,
       .AttackType = AttackType::Flamethrower,
       .name = "Flamethrower",
       .description = "Flamethrower",
       .sheetName = "Flame",
       .make = MakeGun<AoEWeapon>,
       .drawing = "gun-flame",
       .muzzle = 111,
       .distance = WeaponDistanceType::medium,
       .stream = "fx-flame.jet",
       .streamParticles = "jet-flame",
       .streamLength = 3.2f,
       .streamWidth = 1.3f,
       .hitsArea = true},
      {.BlockWeaponType = BlockWeaponType::CryoFlame,
       .AttackType = AttackType::CryoFlame,
       .name = "Cryo Gun",
       .description = "Cryo Gun",
       .sheetName = "Cryo Flame",
       .make = MakeGun<AoEWeapon>,
       .drawing = "gun-cryo",
       .muzzle = 111,
       .distance = WeaponDistanceType::medium,
       .stream = "fx-cryo.jet",
       .streamParticles = "jet-frost",
       .streamAlpha = 0.55f,  // white hides more than fire
       .streamLength = 3.2f,
       .streamWidth = 1.4f,
       .hitsArea = true},
      {.BlockWeaponType = BlockWeaponType::Rocket,
       .AttackType = AttackType::Rocket,
       .name = "Rocket",
       .description = "Fires rockets",
       .sheetName = "Rocket",
       .make = MakeGun<RocketWeapon, RocketWeaponViewComponent>,
       .drawing = "gun-rocket",
       .muzzle = 90,
       .shotEffect = "muzzle-rocket",
       .hitsArea = true},
      {.BlockWeaponType = BlockWeaponType::Laser,
       .AttackType = AttackType::Laser,
       .name = "Laser",
       .description = "Fires laser beams",
       .sheetName = "Laser",
       .make = MakeGun<LaserWeapon>,
       .drawing = "gun-laser",
       .distance = WeaponDistanceType::medium},
      {.BlockWeaponType = BlockWeaponType::Electrogun,
       .AttackType = AttackType::Electrogun,
       .name = "Electro Gun",
       .description = "Fires electric shots",
       .sheetName = "Electrogun",
       .make = MakeGun<ElectrogunBlockWeapon>,
       .drawing = "gun-electro",
       .muzzle = 121,
       .shotEffect = "electro-hit",
       .shotSound = WeaponSoundType::ElectrogunOneShot,
       .bullet = BulletType::DefaultElectrogunBullet,
       .isDrawn = false},
      {.BlockWeaponType = BlockWeaponType::Saw,
       .AttackType = AttackType::Saw,
       .name = "Saw",
       .description = "Fires spinning saw blades",
       .sheetName = "Saw",
       .make = MakeGun<SawBlockWeapon>,
       .drawing = "gun-saw",
       .shotEffect = "saw-sparks",
       .shotSound = WeaponSoundType::Saw,
       .bullet = BulletType::SawBullet,
       .isDrawn = false},
      {.BlockWeaponType = BlockWeaponType::Boomerang,
       .AttackType = AttackType::Boomerang,
       .name = "Boomerang",
       .description = "Fires returning boomerangs",
       .sheetName = "Boomerang",
       .make = MakeGun<BoomerangBlockWeapon, BoomerangWeaponViewComponent>,
       .drawing = "gun-boomerang",
       .shotSound = WeaponSoundType::BoomerangAttack,
       .volleyHits = BoomerangBlockWeapon::HitsOfEach * BoomerangAttackLogic::BASE_BULLET_COUNTS,
       .isDrawn = false},
  };
  // BlockWeaponService copies the types into its own lists once, in this order, so moving a row
  // moves it there too.
  return kinds;
}

// Null for a type without a row, and the callers differ in what they do then: SpawnBlockWeapon and
// BlockWeaponPicture throw, while the texts fall back to a word.
const BlockWeaponKind* FindBlockWeaponKind(BlockWeaponType type) {
  auto found = std::ranges::find(BlockWeaponKinds(), type, &BlockWeaponKind::BlockWeaponType);
  return found == BlockWeaponKinds().end() ? nullptr : &*found;
}

// The type of the enum picks this overload. It serves code that knows a gun only by the way it
// attacks.
const BlockWeaponKind* FindBlockWeaponKind(AttackType type) {
  auto found = std::ranges::find(BlockWeaponKinds(), type, &BlockWeaponKind::AttackType);
  return found == BlockWeaponKinds().end() ? nullptr : &*found;
}

// Levels count from 0 but drawings from 1, and the first has no number: for the rocket, level 0 is
// gun-rocket, level 1 is gun-rocket-2 and level 3 is gun-rocket-4.
std::string BlockWeaponPicture(BlockWeaponType type, int level) {
  const BlockWeaponKind* kind = FindBlockWeaponKind(type);
  if (!kind) throw std::out_of_range("no drawing for block weapon " + std::to_string(int(type)));
  // A balance table with more levels than drawings keeps the last one: level 6 becomes 3. A
  // negative level becomes 0.
  level = std::clamp(level, 0, BlockWeaponLevels - 1);
  return level == 0 ? kind->drawing : std::string(kind->drawing) + "-" + std::to_string(level + 1);
}

// The view points to a string literal, so it can be kept. An unknown type gives a word instead of
// throwing, unlike the drawing above.
std::string_view WeaponToString(BlockWeaponType type) {
  const BlockWeaponKind* kind = FindBlockWeaponKind(type);
  return kind ? kind->name : "Undefined";
}

std::string_view GetDescription(BlockWeaponType type) {
  const BlockWeaponKind* kind = FindBlockWeaponKind(type);
  return kind ? kind->description : "Undefined";
}

}  // namespace Game::inline Weapons
