/*
 * Compares the rerolls used in the run with a limit that is read from the config at each call.
 */
#pragma once
#include "Features/Cards/GiveOut/RerollConfig.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Cards {

// Counts the rerolls of the run.
class CardsRerollService final {
 public:
  int Limit() const { return _configs->Get<RerollConfig>().LimitPerLevel(); }
  int Used() const { return _used; }
  // A restored count may be above the limit: 5 used of 3 gives 0 and not -2.
  int Left() const { return std::max(0, Limit() - _used); }
  bool CanUse() const { return Left() > 0; }

  bool TryUse() {
    if (!CanUse()) return false;
    ++_used;
    return true;
  }
  void Restore(int used) { _used = std::max(0, used); }
  void Reset() { _used = 0; }

 private:
  Inject<IConfigService> _configs;
  int _used = 0;
};

}  // namespace Game::inline Cards
