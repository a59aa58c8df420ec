/*
 * Gives each source of a bonus a class of its own, because Stat tells modifiers apart by class: by
 * the exact one when a newer modifier displaces an older, by dynamic_cast when it removes them by
 * type. The classes add no state or behaviour. Their constructors only settle which arithmetic
 * applies and whether the modifier gives way to a newer one of its class.
 */
#pragma once
#include "Features/PlayerCharacteristic/IModifier.hpp"

namespace Game::inline PlayerCharacteristic {

struct AddValueModifier : IModifier {
  explicit AddValueModifier(float value, bool needReplace = false)
      : IModifier(ModifierType::Flat, value, needReplace) {}
};
// What a block weapon's level gives to its attack power.
struct LevelModifier : IModifier {
  // Derived from IModifier directly, so removing all AddValueModifier from a stat leaves the
  // level's share in place.
  explicit LevelModifier(float value) : IModifier(ModifierType::Flat, value, true) {}
};

struct ValueMultiplier : IModifier {
  explicit ValueMultiplier(float value, bool needReplace = false)
      : IModifier(ModifierType::Multiply, value, needReplace) {}
};
// Stops an enemy's legs.
struct TotalFreezeMultiplier : ValueMultiplier {
  // As a ValueMultiplier it also goes when modifiers of that class are removed by type.
  explicit TotalFreezeMultiplier(float value) : ValueMultiplier(value, true) {}
};
// A laser hits with each of its rays.
struct LaserRaysDamageMultiplier : IModifier {
  explicit LaserRaysDamageMultiplier(float value) : IModifier(ModifierType::Multiply, value, true) {}
};

struct PercentModifier : IModifier {
  explicit PercentModifier(float percent, bool needReplace = false)
      : IModifier(ModifierType::Percent, percent, needReplace) {}
};
// Inherits the default needReplace = false along with the constructor, so several of these stack
// unless the caller says otherwise.
struct BigLaserDamageModifier : PercentModifier {
  using PercentModifier::PercentModifier;
};
struct EnemySlowMultiplier : PercentModifier {
  explicit EnemySlowMultiplier(float percent) : PercentModifier(percent, true) {}
};
struct TowerLevelingPercentModifier : PercentModifier {
  explicit TowerLevelingPercentModifier(float percent) : PercentModifier(percent, true) {}
};
struct WeaponDamageFromMachineGunExtraBulletModifier : PercentModifier {
  explicit WeaponDamageFromMachineGunExtraBulletModifier(float percent) : PercentModifier(percent, true) {}
};
// All owned skins together.
struct HeroSkinPercentModifier : PercentModifier {
  explicit HeroSkinPercentModifier(float percent) : PercentModifier(percent, true) {}
};

struct ReplaceValueModifier : IModifier {
  explicit ReplaceValueModifier(float value) : IModifier(ModifierType::Replace, value, true) {}
};

}  // namespace Game::inline PlayerCharacteristic
