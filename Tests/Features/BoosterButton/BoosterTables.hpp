/*
 * Puts balance tables into a known state for booster tests by editing the container's tables in
 * place. Call these before anything takes its values from the tables.
 */
#pragma once

#include "Features/AbTest/AbTestConfig.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Reactor/ReactorBalanceConfig.hpp"
#include "Tests/EditTable.hpp"

namespace Game {

inline void UnlockAllBoosters(Container& services) {
  for (BoosterBalanceData& row : EditTable<BoosterBalanceConfig>(services).boosters)
    row.unlockedByDefault = true;
}

// Levels 2 and 3 make abilities stronger by 40 and 120 %.
inline void FixReactorLevels(Container& services) {
  // Counted from 0, so index 2 is level 3. at() throws if the table has too few levels.
  auto& levels = EditTable<ReactorBalanceConfig>(services).levels;
  for (auto [level, cards, more] : {std::tuple(0, 1, 0.0f), {1, 2, 40.0f}, {2, 4, 120.0f}}) {
    levels.at(size_t(level)).cards = cards;
    for (auto& [booster, percent] : levels[size_t(level)].damagePercents) percent = more;
  }
}

inline void SwitchReactorOff(Container& services) {
  // Replaces the whole list, so any other flags are dropped.
  EditTable<AbTestConfig>(services).flags = {{"NoReactor", true}};
}

}  // namespace Game
