#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline Shop {

// The dot on the Store tab: a free pack waits, or something for an ad that the player hasn't seen today.
class IShopTabBadgeService {
 public:
  virtual ~IShopTabBadgeService() = default;

  Event<> OnChanged;  // of IsLit

  virtual bool IsLit() = 0;
  virtual bool IsEnergyAdLit() = 0;
  virtual bool IsDailyPackLit() = 0;
  virtual bool CanMuteAds() = 0;
  virtual void MuteAds() = 0;  // until the next UTC day
};

}  // namespace Game::inline Shop
