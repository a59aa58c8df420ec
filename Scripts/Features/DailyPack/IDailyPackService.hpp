#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline Shop {

// A pack of gems: free once in a save, and then for an ad a few times a UTC day.
class IDailyPackService {
 public:
  virtual ~IDailyPackService() = default;

  Event<> OnChanged;  // after a claim

  virtual bool IsEnabled() = 0;
  virtual int Reward() = 0;
  virtual int Watches() = 0;
  virtual int WatchesLeft() = 0;
  virtual int64_t ResetTimeLeft() = 0;  // seconds
  virtual bool IsFreeAvailable() = 0;
  bool HasAttention() { return IsFreeAvailable() || (IsEnabled() && WatchesLeft() > 0); }
  virtual bool IsTutorialDue() = 0;

  // The counter hides the gems until the caller reveals them.
  virtual bool TryClaimFree() = 0;
  virtual bool TryClaimAd() = 0;
};

}  // namespace Game::inline Shop
