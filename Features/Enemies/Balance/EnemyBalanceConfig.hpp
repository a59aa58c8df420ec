/*
 * Holds the tables for raiders and barricades and the calls that read them. Health and attack
 * start as a row's base value and are multiplied by growth for level and stage, while rewards come
 * straight from the row. Barricades have rows of their own but no growth tables, so their callers
 * pass in the raiders' config.
 */
#pragma once
#include "Features/Enemies/Balance/EnemyBalanceGrowthConfig.hpp"
#include "Features/Enemies/EnemyBalanceType.hpp"

namespace Game::inline Enemies {

// One kind of raider, before it grows with level and stage, and what it leaves behind.
struct EnemyBalanceData {
  float StartHealth = 0;
  float AttackPower = 0;
  // Rewards from here on are handed out as they stand; level and stage don't change them.
  float Exp = 0;
  int Gold = 0, PassengerToken = 0, ReactorToken = 0, WeaponPart = 0;
};
BOOST_DESCRIBE_STRUCT(EnemyBalanceData, (),
                      (StartHealth, AttackPower, Exp, Gold, PassengerToken, ReactorToken, WeaponPart))

// How strong raiders are. Levels count from 1, stages from 0; `levelsCount` is the number of level designs.
// What the table doesn't cover throws.
struct EnemyBalanceConfig {
  OrderedMap<EnemyBalanceType, EnemyBalanceData> DataByType;
  // Kind is "health" by default in both, so the data has to set it to "damage" in the second for
  // error messages to name the right table.
  EnemyBalanceGrowthConfig HealthGrowth, DamageGrowth;

  const EnemyBalanceData& Get(EnemyBalanceType enemyType) const;
  float GetHealth(int level, int levelsCount, int stageIndex, EnemyBalanceType enemyType) const;
  float GetAttack(int level, int levelsCount, int stageIndex, EnemyBalanceType enemyType) const;

  // The value before growth; GetHealth and GetAttack pass it on to be scaled.
  float GetBaseHealth(EnemyBalanceType enemyType) const { return Get(enemyType).StartHealth; }
  float GetBaseAttack(EnemyBalanceType enemyType) const { return Get(enemyType).AttackPower; }
  float GetExp(EnemyBalanceType enemyType) const { return Get(enemyType).Exp; }
  int GetGold(EnemyBalanceType enemyType) const { return Get(enemyType).Gold; }
  int GetPassengerToken(EnemyBalanceType enemyType) const { return Get(enemyType).PassengerToken; }
  int GetReactorToken(EnemyBalanceType enemyType) const { return Get(enemyType).ReactorToken; }
  int GetWeaponPart(EnemyBalanceType enemyType) const { return Get(enemyType).WeaponPart; }

  // Takes a bare base value instead of a kind, which lets barricades share the curve without a row
  // among the raiders.
  float GetScaledHealth(float baseValue, int level, int levelsCount, int stageIndex) const {
    return HealthGrowth.GetScaledValue(baseValue, level, levelsCount, stageIndex);
  }
  float GetScaledDamage(float baseValue, int level, int levelsCount, int stageIndex) const {
    return DamageGrowth.GetScaledValue(baseValue, level, levelsCount, stageIndex);
  }
};
// A new field has to be added to this list too, or code that goes through the description won't
// see it.
BOOST_DESCRIBE_STRUCT(EnemyBalanceConfig, (), (DataByType, HealthGrowth, DamageGrowth))

// A tower on the road, and what it leaves behind.
struct BarricadeBalanceData {
  float StartHealth = 0;
  float AttackPower = 0;
  int64_t Coin = 0;
  float Exp = 0;
  int Blueprints = 0, Gears = 0;
};
BOOST_DESCRIBE_STRUCT(BarricadeBalanceData, (), (StartHealth, AttackPower, Coin, Exp, Blueprints, Gears))

// Barricades grow like raiders.
struct BarricadeBalanceConfig {
  OrderedMap<EnemyBarricadeType, BarricadeBalanceData> DataByType;

  const BarricadeBalanceData& Get(EnemyBarricadeType type) const;
  // A missing barricade row throws here, a missing growth row in the raiders' config. With
  // StartHealth 200 and a stage multiplier of 1.5, level 1 gives 300, as the level multiplier is 1
  // there.
  float GetHealth(int level, int levelsCount, int stageIndex, EnemyBarricadeType type,
                  const EnemyBalanceConfig& enemies) const {
    return enemies.GetScaledHealth(Get(type).StartHealth, level, levelsCount, stageIndex);
  }
  float GetAttack(int level, int levelsCount, int stageIndex, EnemyBarricadeType type,
                  const EnemyBalanceConfig& enemies) const {
    return enemies.GetScaledDamage(Get(type).AttackPower, level, levelsCount, stageIndex);
  }
};
BOOST_DESCRIBE_STRUCT(BarricadeBalanceConfig, (), (DataByType))

}  // namespace Game::inline Enemies
