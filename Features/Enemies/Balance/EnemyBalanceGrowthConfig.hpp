#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// How a level's stages weigh.
struct EnemyBalanceGrowthData {
  int Level = 0;
  bool IsCycled = false;                      // serves again beyond the table's end
  OrderedMap<int, float> MultipliersByStage;  // stages count from 1; the last one holds for all that follow
};
BOOST_DESCRIBE_STRUCT(EnemyBalanceGrowthData, (), (Level, IsCycled, MultipliersByStage))

// From its level on: K1 for each level above the first, and K2 to the power of their number.
struct EnemyBalanceLevelUpData {
  int Level = 0;
  float K1 = 0, K2 = 0;
};
BOOST_DESCRIBE_STRUCT(EnemyBalanceLevelUpData, (), (Level, K1, K2))

struct EnemyBalanceGrowthKind {
  static constexpr const char* HEALTH = "health";
  static constexpr const char* DAMAGE = "damage";
};

// How one figure of all raiders grows on the way. Both lists are sorted by level. What the table doesn't
// cover throws.
struct EnemyBalanceGrowthConfig {
  std::string Kind = EnemyBalanceGrowthKind::HEALTH;
  std::vector<EnemyBalanceGrowthData> GrowthData;
  std::vector<EnemyBalanceLevelUpData> LevelUpData;

  // Levels count from 1, stages from 0. `levelsCount` is the number of different levels.
  float GetScaledValue(float baseValue, int level, int levelsCount, int stageIndex) const;
  float GetGrowthMultiplier(int level, int levelsCount, int stageIndex) const;
  float GetLevelMultiplier(int level) const;
  const EnemyBalanceGrowthData& GetGrowthData(int level, int levelsCount) const;
  const EnemyBalanceLevelUpData& GetLevelUpData(int level) const;
};
BOOST_DESCRIBE_STRUCT(EnemyBalanceGrowthConfig, (), (Kind, GrowthData, LevelUpData))

}  // namespace Game::inline Enemies
