#pragma once
#include "Engine/UI/UIRect.hpp"
#include "Features/Global/UI/CurrencyFlight/CoinFlight.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"

namespace Game::inline CurrencyFlight {

// Lets currencies fly to their counters. A counter that isn't shown comes for the flight and goes after it.
class ICurrencyFlightService {
 public:
  virtual ~ICurrencyFlightService() = default;

  // The flights below throw for any other currency.
  virtual bool CanFly(CurrencyType type) const = 0;
  // Target and icon are filled in here. False when there is no counter: then the flight's calls come at once.
  virtual bool FlyToCounter(CurrencyType type, CoinFlight flight) = 0;
  // From an element of the interface, for an amount that was added with a deferred visual part: the counter
  // rises with every icon that lands.
  virtual Wait PlayRewardFromUi(CurrencyType type, const UIRect& source, int64_t amount, int icons = 0) = 0;
  // Only for the eye: it reveals nothing.
  Wait PlayFromUi(CurrencyType type, const UIRect& source, int icons = 0) {
    return PlayRewardFromUi(type, source, 0, icons);
  }
  // Without any flight.
  virtual void RevealDeferredReward(CurrencyType type, int64_t amount) = 0;
  // The same, and the currency's counter bounces if it is shown.
  virtual void RevealWithBounce(CurrencyType type, int64_t amount) = 0;

  // What comes by itself waits for this, so the player sees first what he was given: over when nothing flies
  // and no window fades out, after 3 s of real time at the latest.
  virtual Wait UntilAtRest() = 0;
};

}  // namespace Game::inline CurrencyFlight
