#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline CoinsForAds {

// Coins for a rewarded ad, a few times a local day. Any change of the date refills the watches.
class ICoinsForAdsService {
 public:
  virtual ~ICoinsForAdsService() = default;

  Event<> OnChanged;  // after a claim

  virtual int CoinsPerWatch() const = 0;
  virtual int WatchesLeftToday() = 0;
  // After the ad. False when no watch is left.
  virtual bool TryClaimReward() = 0;
};

class IMoreCoinsPopupProvider {
 public:
  virtual ~IMoreCoinsPopupProvider() = default;
  virtual void Show() = 0;
};

}  // namespace Game::inline CoinsForAds
