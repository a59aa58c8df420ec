#pragma once
#include <memory>

#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponBuffType.hpp"
#include "Scripts/Modules/Kinds/WeaponLayersType.hpp"
#include "Scripts/Modules/Progress/BlockData.hpp"

namespace Game::inline Infrastructure {

enum class DamageType {
  None = 0,        // forced kills and the train's guns
  DirectHit = 1,   // one target
  AOE = 2,         // an area, or over time
  AimBoss = 3,     // a boss loses a weak point
  AimDefault = 4,  // a hand gun, while a target is tapped
  DamageMult = 5,  // the same with the tapped target's multiplier
  Booster = 6,
};

// One hit. The record is passed on, changed on the way and kept by many, so it always lives in a DamagePtr:
// guns keep theirs for all their hits, the dead keep the one that killed them.
struct DamageData {
  explicit DamageData(float damage = 0, DamageType type = DamageType::None)
      : Damage(damage), CurrentDamageType(type) {}
  virtual ~DamageData() = default;

  float Damage;  // health points, before the target's states and armour
  bool IsCritical = false;
  bool IsFakeDamage = false;  // only measured: it takes no health
  bool IsPoisonTick = false;
  bool IsBleedingTick = false;
  bool IsForcedKill = false;   // nothing stops it
  bool IsFatalDamage = false;  // written by the target: it died of this
  bool IsBlocked = false;      // written by the target: it let nothing through
  bool IsBoosterDamage = false;
  float ArmorPenetrationPercent = 0;
  Vec3 DamagePosition;  // zero: anywhere on the target
  DamageType CurrentDamageType;
  enum WeaponLayersType WeaponLayersType = WeaponLayersType::enemyWithRoads;

  // Receivers get a record that knows its origin as it is; of any other they get a summary.
  virtual bool KnowsItsOrigin() const { return false; }
  virtual std::string ToText() const;
};
using DamagePtr = std::shared_ptr<DamageData>;

// A hit of one of the train's guns.
struct BlockWeaponDamageData final : DamageData {
  explicit BlockWeaponDamageData(enum BlockWeaponType weapon, DamageType type = DamageType::None)
      : DamageData(0, type), BlockWeaponType(weapon) {}

  const enum BlockWeaponType BlockWeaponType;
  std::shared_ptr<struct BlockWeaponData> BlockWeaponData;  // the gun's saved slot

  bool KnowsItsOrigin() const override { return true; }
  std::string ToText() const override;
};

// A hit of a buff's own effect, such as bleeding.
struct BuffDamageData final : DamageData {
  BuffDamageData(float damage, BlockWeaponBuffType buff, DamageType type)
      : DamageData(damage, type), BuffType(buff) {}

  const BlockWeaponBuffType BuffType;

  bool KnowsItsOrigin() const override { return true; }
  std::string ToText() const override;
};

}  // namespace Game::inline Infrastructure
