#pragma once

#include "Features/AbTest/AbTestConfig.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Tests/EditTable.hpp"

namespace Game {

inline void UnlockAllBoosters(Container& services) {
  for (BoosterBalanceData& row : EditTable<BoosterBalanceConfig>(services).boosters)
    row.unlockedByDefault = true;
}

inline void SwitchReactorOff(Container& services) {
  EditTable<AbTestConfig>(services).flags = {{"NoReactor", true}};
}

}  // namespace Game
