#pragma once
#include "Features/Weapons/Bullets/BulletType.hpp"
#include "Features/Weapons/WeaponBoostersConverter.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"
#include "Scripts/Modules/Kinds/AttackType.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"

namespace Game::inline Weapons {

class BlockWeapon;

// One kind of gun that can stand on the train. A new one takes a row, its drawings, and a row for each level
// in the balance table.
struct BlockWeaponKind {
  enum BlockWeaponType BlockWeaponType;
  enum AttackType AttackType;
  const char* name;
  const char* description;
  const char* sheetName;  // in the designers' sheet of guns
  // Adds the gun and its view to an object.
  BlockWeapon& (*make)(SceneObject& root, const BlockWeaponKind& kind, int level);
  const char* drawing;               // its levels are drawn as NAME, NAME-2 and so on
  float muzzle = 118;                // pixels from the pivot of the barrel, where a drawing doesn't mark it
  const char* shotEffect = nullptr;  // at the muzzle
  // Of each bullet. Machine guns share a loop instead.
  std::optional<WeaponSoundType> shotSound = {};
  MixerType shotMixer = MixerType::Weapons;
  WeaponDistanceType distance = WeaponDistanceType::far;

  // What a BulletsBlockWeapon fires, and the stream that an AoEWeapon holds.
  BulletType bullet = BulletType::DefaultMachinegunBullet;
  const char* stream = nullptr;
  const char* streamParticles = nullptr;    // an effect that flies along in it
  float streamAlpha = 0.84f;                // those whom it hits stay to be seen
  float streamLength = 0, streamWidth = 0;  // units, at the least

  bool hitsArea = false;  // its card says so
  int volleyHits = 0;     // of one that fires a single volley between two pauses
  // Otherwise it is one of the DISABLED_WEAPONS: no draw gives it, only a card that names it.
  bool isDrawn = true;
};

constexpr int BlockWeaponLevels = 4;  // drawings of each kind

const std::vector<BlockWeaponKind>& BlockWeaponKinds();
const BlockWeaponKind* FindBlockWeaponKind(BlockWeaponType type);
const BlockWeaponKind* FindBlockWeaponKind(AttackType type);
// The drawing of a kind at a level from 0.
std::string BlockWeaponPicture(BlockWeaponType type, int level);

std::string_view WeaponToString(BlockWeaponType type);
std::string_view GetDescription(BlockWeaponType type);

}  // namespace Game::inline Weapons
