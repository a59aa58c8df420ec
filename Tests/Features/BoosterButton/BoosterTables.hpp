#pragma once

#include "Features/AbTest/AbTestConfig.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game {

// A table of these services, to be changed by a test.
template <class Table>
Table& EditTable(Container& services) {
  return const_cast<Table&>(services.Get<IConfigService>().Get<Table>());
}

inline void UnlockAllBoosters(Container& services) {
  for (BoosterBalanceData& row : EditTable<BoosterBalanceConfig>(services).boosters)
    row.unlockedByDefault = true;
}

inline void SwitchReactorOff(Container& services) {
  EditTable<AbTestConfig>(services).flags = {{"NoReactor", true}};
}

}  // namespace Game
