/*
 * Declares the service that joins icon flights, counters and the visual part of currencies. It
 * keeps no progress of its own between calls: what a running flight needs lives in that flight's
 * callbacks. Since these capture the service itself, it must outlive the flights it starts.
 */
#pragma once
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Global/UI/CurrencyFlight/CoinFlightHandler.hpp"
#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Scripts/Features/Counters/CountersPanelController.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline CurrencyFlight {

class CurrencyFlightService final : public ICurrencyFlightService {
 public:
  bool CanFly(CurrencyType type) const override;
  bool FlyToCounter(CurrencyType type, CoinFlight flight) override;
  Wait PlayRewardFromUi(CurrencyType type, const UIRect& source, int64_t amount, int icons) override;
  void RevealDeferredReward(CurrencyType type, int64_t amount) override;
  void RevealWithBounce(CurrencyType type, int64_t amount) override;
  Wait UntilAtRest() override;

 private:
  Inject<CoinFlightHandler> _coinFlightHandler;
  Inject<IWindowRegistry> _windows;
  // May be empty, so each use tests it first; without it flights end at once.
  InGame<CountersPanelController> _counters;
  Inject<ICurrencyWallet> _currencyWallet;
  Inject<IEnergyService> _energyService;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline CurrencyFlight
