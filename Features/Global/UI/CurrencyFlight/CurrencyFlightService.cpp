/*
 * Sends reward icons to the currency counters and lets the shown numbers catch up with amounts
 * already added. PlayRewardFromUi builds a flight whose callbacks reveal the amount bit by bit,
 * and FlyToCounter wraps these callbacks with the counter's own work before passing the flight to
 * the handler. A counter is asked for with BeginFlight and given back with EndFlight when the
 * flight ends.
 */
#include "Features/Global/UI/CurrencyFlight/CurrencyFlightService.hpp"

#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline CurrencyFlight {
namespace {

constexpr double LongestRest = 3;  // real seconds

constexpr std::pair<CurrencyType, CoinType> Coins[] = {
    {CurrencyType::SoftCurrency, CoinType::soft},
    {CurrencyType::Gem, CoinType::hard},
    {CurrencyType::Gears, CoinType::gear},
    {CurrencyType::Energy, CoinType::energy},
    {CurrencyType::Blueprints, CoinType::blueprints},
    {CurrencyType::PassengerTokens, CoinType::passengerToken},
    {CurrencyType::ReactorTokens, CoinType::reactorToken},
    {CurrencyType::Tickets, CoinType::tickets},
};

const std::pair<CurrencyType, CoinType>* FindCoin(CurrencyType type) {
  auto found = std::ranges::find(Coins, type, &std::pair<CurrencyType, CoinType>::first);
  return found != std::end(Coins) ? found : nullptr;
}

}  // namespace

// Energy passes without the wallet, because RevealDeferredReward hands it to _energyService
// instead.
bool CurrencyFlightService::CanFly(CurrencyType type) const {
  return FindCoin(type) && (type == CurrencyType::Energy || _currencyWallet->TryGet(type));
}

bool CurrencyFlightService::FlyToCounter(CurrencyType type, CoinFlight flight) {
  auto* coin = FindCoin(type);
  if (!coin) throw std::invalid_argument(EnumName(type) + " has no icon that flies");
  Ref<CounterUI> counter = _counters ? _counters->BeginFlight(type) : nullptr;
  // Without a target SpawnCoin makes the first and the last call at once and ArrivalCallback not
  // at all, so a caller that has to finish something must do it in FinCallback.
  if (!counter) {
    flight.Target = nullptr;
    _coinFlightHandler->SpawnCoin(std::move(flight));
    return false;
  }
  flight.CoinType = coin->second;
  flight.Target = counter->FlightTarget();
  flight.ArrivalCallback = [counter, next = std::move(flight.ArrivalCallback)](int arrived, int total) {
    if (counter) counter->Pump();
    if (next) next(arrived, total);
  };
  // The caller's end comes first, so the counter is still held while the last part is revealed.
  flight.FinCallback = [this, type, next = std::move(flight.FinCallback)] {
    if (next) next();
    if (_counters) _counters->EndFlight(type);
  };
  _coinFlightHandler->SpawnCoin(std::move(flight));
  return true;
}

Wait CurrencyFlightService::PlayRewardFromUi(CurrencyType type, const UIRect& source, int64_t amount,
                                             int icons) {
  Owner<WaitCore> over(new WaitCore);
  // Shared, because the two callbacks hold their own copies of revealUpTo and must see the same
  // sum.
  auto revealed = std::make_shared<int64_t>(0);
  auto revealUpTo = [this, type, revealed](int64_t shown) {
    RevealDeferredReward(type, shown - *revealed);
    *revealed = shown;
  };
  FlyToCounter(type, {.SpawnPos = source.AreaInWindow().Center(),
                      .PositionType = PositionType::ui,
                      .FlightType = FlightType::multSmallRange,
                      .Count = icons,
                      .ArrivalCallback =
                          [this, type, revealUpTo, amount](int arrived, int total) {
                            if (arrived == 1)
                              _audioService->PlaySound(type == CurrencyType::Tickets
                                                           ? UISoundType::CollectTicketsHit
                                                           : UISoundType::CollectCoinsStuck);
                            // Works from the running total, so rounding loses nothing: an amount
                            // of 10 with 8 icons shows 1, 2, 3, 5, 6, 7, 8 and 10.
                            revealUpTo(amount * arrived / total);
                          },
                      .FinCallback =
                          [revealUpTo, amount, over] {
                            // Reveals what is left, which is the whole amount if no icon landed
                            // and nothing after a full flight.
                            revealUpTo(amount);
                            over->Finish();
                          }});
  return Wait(over);
}

void CurrencyFlightService::RevealWithBounce(CurrencyType type, int64_t amount) {
  RevealDeferredReward(type, amount);
  if (CounterUI* counter = _counters ? _counters->FindShown(type) : nullptr) counter->Pump();
}

Wait CurrencyFlightService::UntilAtRest() {
  const Clock& clock = World::Current().Clock();
  return Until([this, &clock, end = clock.UnscaledTime() + LongestRest] {
    return clock.UnscaledTime() >= end || (!_coinFlightHandler->IsFlying() && !_windows->IsAnyFadingOut());
  });
}

// A currency that the wallet doesn't have is passed over silently.
void CurrencyFlightService::RevealDeferredReward(CurrencyType type, int64_t amount) {
  if (type == CurrencyType::Energy)
    _energyService->VisualAdd(amount);
  else if (BaseCurrencyService* currency = _currencyWallet->TryGet(type))
    currency->VisualAdd(amount);
}

}  // namespace Game::inline CurrencyFlight
