/*
 * Finds how strong the boss of a level is. The level that players see is turned into a design
 * number, which picks the boss's row, while the growth row is picked by the seen level itself. A
 * design beyond the table reuses a late row, and a gap inside it falls back to the nearest lower
 * one.
 */
#include "Features/Bosses/BossBalance.hpp"

#include "packages/logging/Log.hpp"

namespace Game::inline Bosses {

const BossBalanceLevelUpData* BossBalanceConfig::GetLevelUpDataForLevel(int level) const {
  // The fields of this struct hide the types of the same name, so the word struct is needed here.
  const struct BossBalanceLevelUpData *inForce = nullptr, *earliest = nullptr;
  for (const auto& row : BossBalanceLevelUpData) {
    // The rows may stand in any order. With rows for 1, 10 and 20, level 15 gets that of 10.
    if (row.LevelToUp <= level && (!inForce || row.LevelToUp > inForce->LevelToUp)) inForce = &row;
    if (!earliest || row.LevelToUp < earliest->LevelToUp) earliest = &row;
  }
  return inForce ? inForce : earliest;
}

const BossBalanceData* BossBalanceConfig::GetBossBalanceData(int levelNumber) const {
  const struct BossBalanceData *last = nullptr, *lastCycled = nullptr;
  for (const auto& row : BossBalanceData) {
    if (row.Level == levelNumber) return &row;
    if (!last || row.Level >= last->Level) last = &row;
    if (row.IsCycled && (!lastCycled || row.Level >= lastCycled->Level)) lastCycled = &row;
  }
  // A number within the table's range that matched no row is a gap, which the caller has to
  // handle.
  if (!last || levelNumber <= last->Level) return nullptr;
  return lastCycled ? lastCycled : last;
}

const BossBalanceData* BossConfigService::GetBossBalanceData(int levelNumber) {
  const BossBalanceConfig& table = _configService->Get<BossConfig>().BossBalanceConfig;
  if (const BossBalanceData* row = table.GetBossBalanceData(levelNumber)) return row;
  const BossBalanceData* lower = nullptr;
  for (const BossBalanceData& row : table.BossBalanceData)
    if (row.Level < levelNumber && (!lower || row.Level > lower->Level)) lower = &row;
  if (lower && std::ranges::count(_loggedGaps, levelNumber) == 0) {
    _loggedGaps.push_back(levelNumber);
    Log::Gameplay::Error("boss_config has no row for level {0}, that of level {1} is used", levelNumber,
                         lower->Level);
  }
  return lower;
}

float BossBalanceService::GetValue(int level, int BossBalanceData::* value) {
  // The design index counts from 0, the rows from 1.
  int design = _levelSequenceService->GetLevelDesignIndex(level) + 1;
  const BossBalanceData* row = _bossConfigService->GetBossBalanceData(design);
  if (!row) throw std::runtime_error(fmt::format("boss_config has no row for level {}", design));
  const BossBalanceLevelUpData* growth =
      _configService->Get<BossConfig>().BossBalanceConfig.GetLevelUpDataForLevel(level);
  if (!row->IsCycled || !growth) return float(row->*value);
  // Both attacks share the damage factors; only Hp has its own.
  bool isHealth = value == &BossBalanceData::Hp;
  float k1 = isHealth ? growth->HpK1 : growth->DmgK1, k2 = isHealth ? growth->HpK2 : growth->DmgK2;
  // For example 100 Hp with K1 0.1 and K2 1.05 at level 11: 1 + 1 + 1.63 gives about 363.
  return float(row->*value) * (1 + k1 * float(level - 1) + std::pow(k2, float(level - 1)));
}

}  // namespace Game::inline Bosses
