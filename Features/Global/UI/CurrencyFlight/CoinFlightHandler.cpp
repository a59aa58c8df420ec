/*
 * Picks the panel for a flight and hands the flight over to it. World starts during gameplay go to
 * the loot panel, everything else to the general one, and only that one is remembered in _panel
 * for IsFlying.
 */
#include "Features/Global/UI/CurrencyFlight/CoinFlightHandler.hpp"

namespace Game::inline CurrencyFlight {

Wait CoinFlightHandler::SpawnCoin(CoinFlight flight) {
  Container* game = Container::Game();
  if (!game || !flight.Target) {
    if (flight.FirstArrivalCallback) flight.FirstArrivalCallback();
    if (flight.FinCallback) flight.FinCallback();
    return {};
  }
  bool isLoot = flight.PositionType == PositionType::world && _gameContextService->IsInGameplay();
  auto& panel = *_views->GetView<CoinsFlightPanel>(
      *game, isLoot ? ViewName::LootFlightPanel : ViewName::CoinsFlightPanel);
  if (!isLoot) _panel = panel;
  if (!panel.IsShown()) panel.ShowImmediately();
  return panel.StartFlying(std::move(flight));
}

}  // namespace Game::inline CurrencyFlight
