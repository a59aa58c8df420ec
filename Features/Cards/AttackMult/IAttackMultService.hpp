#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// The times-two of those who carry it: its banner, and a multiplier on all guns that holds for some seconds.
class IAttackMultService {
 public:
  virtual ~IAttackMultService() = default;

  virtual void ExecuteMult() = 0;  // one more
  virtual void ResetMult() = 0;
  virtual Task<> ShowMultEffect() = 0;
};

}  // namespace Game::inline Cards
