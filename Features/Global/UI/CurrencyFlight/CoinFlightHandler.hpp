#pragma once
#include "Features/Global/UI/CurrencyFlight/CoinFlight.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline CurrencyFlight {

// Lets icons fly:
//
//   _flights->SpawnCoin({.SpawnPos = enemy.Position(), .Target = bar, .CoinType = CoinType::exp,
//                        .FinCallback = [this] { AddProgress(); }});
class CoinFlightHandler final {
 public:
  // May be awaited until the flight has ended. Without a target its calls come at once.
  Wait SpawnCoin(CoinFlight flight);

 private:
  Inject<IViewService> _views;
  Inject<IGameContextService> _gameContextService;
};

}  // namespace Game::inline CurrencyFlight
