#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Ads {

// May sell tickets to a player who has none, before he watches an ad.
class ITicketsShortageHandler {
 public:
  virtual ~ITicketsShortageHandler() = default;
  virtual Task<> HandleShortage() = 0;
};

}  // namespace Game::inline Ads
