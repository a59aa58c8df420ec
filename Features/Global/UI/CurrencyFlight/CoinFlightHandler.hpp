#pragma once
#include "Features/Global/UI/CurrencyFlight/CoinsFlightPanel.hpp"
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
  // Over the windows: what is found on the road doesn't count.
  bool IsFlying() const { return _panel && _panel->IsFlying(); }

 private:
  Inject<IViewService> _views;
  Inject<IGameContextService> _gameContextService;
  Ref<CoinsFlightPanel> _panel;
};

}  // namespace Game::inline CurrencyFlight
