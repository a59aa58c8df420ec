/*
 * Computes a figure as base value times stage multiplier times level multiplier. The stage
 * multiplier comes from the level's growth row, or from a cycled row past the table's end; the
 * level multiplier comes from the nearest level-up row at or below the level. Gaps throw with the
 * table's Kind in the message.
 */
#include "Features/Enemies/Balance/EnemyBalanceGrowthConfig.hpp"

#include <fmt/format.h>

#include <cmath>

namespace Game::inline Enemies {

float EnemyBalanceGrowthConfig::GetScaledValue(float baseValue, int level, int levelsCount,
                                               int stageIndex) const {
  return GetGrowthMultiplier(level, levelsCount, stageIndex) * baseValue * GetLevelMultiplier(level);
}

float EnemyBalanceGrowthConfig::GetGrowthMultiplier(int level, int levelsCount, int stageIndex) const {
  const EnemyBalanceGrowthData& row = GetGrowthData(level, levelsCount);
  int stage = stageIndex + 1;
  if (const float* multiplier = row.MultipliersByStage.Find(stage)) return *multiplier;
  // Only stages past the highest one fall back to it. With entries for 1, 2 and 4, stage 6 takes
  // that of 4, but stage 3 throws.
  auto last = std::ranges::max_element(row.MultipliersByStage, {}, [](auto& entry) { return entry.first; });
  if (last != row.MultipliersByStage.end() && last->first < stage) return last->second;
  throw std::runtime_error(fmt::format("Enemy {} growth multiplier is not configured for level {}, stage {}.",
                                       Kind, row.Level, stage));
}

float EnemyBalanceGrowthConfig::GetLevelMultiplier(int level) const {
  // Looked up before the shortcut for level 1, so a table that starts above level 1 throws there
  // as well.
  const EnemyBalanceLevelUpData& row = GetLevelUpData(level);
  if (level == 1) return 1;
  // At level 3 with K1 0.5 and K2 1.2 this is 1 + 1 + 1.44 = 3.44. Level 1 returns early because
  // the power of 0 would make it 2.
  return row.K1 * float(level - 1) + 1 + float(std::pow(double(row.K2), double(level - 1)));
}

const EnemyBalanceGrowthData& EnemyBalanceGrowthConfig::GetGrowthData(int level, int levelsCount) const {
  if (GrowthData.empty()) throw std::runtime_error("Enemy " + Kind + " growth balance is not configured.");
  auto row = std::ranges::find(GrowthData, level, &EnemyBalanceGrowthData::Level);
  if (row != GrowthData.end()) return *row;
  // A hole inside the table is an error; this test relies on the last row having the highest
  // level.
  if (level <= GrowthData.back().Level)
    throw std::runtime_error(
        fmt::format("Enemy {} growth balance is not configured for level {}.", Kind, level));

  std::vector<const EnemyBalanceGrowthData*> cycle;
  for (auto& one : GrowthData)
    if (one.IsCycled) cycle.push_back(&one);
  if (cycle.empty())
    throw std::runtime_error("Enemy " + Kind + " growth balance does not contain cycled levels.");
  // With rows up to 10, 12 designs and rows 8 to 10 cycled, levels 11 and 12 take row 10, then 13
  // takes 8, 14 takes 9 and 16 takes 8 again.
  int top = std::max(GrowthData.back().Level, levelsCount);
  return level <= top ? *cycle.back() : *cycle[size_t(level - top - 1) % cycle.size()];
}

const EnemyBalanceLevelUpData& EnemyBalanceGrowthConfig::GetLevelUpData(int level) const {
  if (LevelUpData.empty()) throw std::runtime_error("Enemy " + Kind + " level-up balance is not configured.");
  const EnemyBalanceLevelUpData* found = nullptr;
  // Looks at every row, so this search doesn't depend on their order.
  for (auto& row : LevelUpData)
    if (row.Level <= level && (!found || row.Level > found->Level)) found = &row;
  if (!found)
    throw std::runtime_error(
        fmt::format("Enemy {} level-up balance is not configured for level {}.", Kind, level));
  return *found;
}

}  // namespace Game::inline Enemies
