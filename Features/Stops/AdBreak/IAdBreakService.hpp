#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Stops {

// Between two stages the game may stand still for an interstitial, and pays for it.
class IAdBreakService {
 public:
  virtual ~IAdBreakService() = default;

  // Called when a stage is completed. The break begins while the train drives on.
  virtual Task<> TryShow() = 0;
  // Ends all breaks without their reward. The next level has its own.
  virtual void Reset() = 0;
};

}  // namespace Game::inline Stops
