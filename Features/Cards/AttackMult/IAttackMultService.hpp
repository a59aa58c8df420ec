#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// The drop `damageMult`: multiplies the damage of all guns for some seconds, and shows a banner.
class IAttackMultService {
 public:
  virtual ~IAttackMultService() = default;

  virtual void ExecuteMult() = 0;  // times two, and one more with each drop until it ends
  virtual void ResetMult() = 0;
  virtual Task<> ShowMultEffect() = 0;
};

}  // namespace Game::inline Cards
