/*
 * Looks at the lobby from the first moment of the start, then at a locked level, a currency
 * flight, a new tab, a note and the refusal to play without energy. Each state is brought about
 * through a service or a button of the lobby itself.
 */
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitLobby(Visit& visit) {
  // Called directly and before the wait for the lobby, as the start screen would be gone
  // afterwards.
  visit.look("start");
  visit.WaitForLobby();
  visit.LookAt("lobby");
  KestrowPreLevelPanel& lobby = *InGame<IGameUIHolder>()->PreLevelPanel;
  lobby.LevelScrollPanelView->rightButton->Click();
  visit.LookAt("locked level");
  visit.Tap(Localization::Levels::BACK_TO_CURRENT_ROUTE);

  // Both flights begin before the single look, so it catches two counters at once.
  for (CurrencyType type : {CurrencyType::Gears, CurrencyType::PassengerTokens})
    visit.Get<ICurrencyFlightService>().PlayFromUi(type, lobby.StartButton->ButtonRect());
  visit.LookAt("counters of a flight", 0.5f);
  visit.player.Wait(2);

  visit.Get<IToolbarService>().Unlock({PageId::Passengers});
  visit.LookAt("new tab");
  visit.player.Wait(1.5f);
  auto& notes = visit.Get<IInfoTooltipService>();
  notes.ShowInfoTooltip(visit.Text(Localization::Common::NOT_ENOUGH_RESOURCES),
                        ScreenFit::Current().Window().y * 0.8f);
  visit.LookAt("note", 0.5f);
  notes.ClearTooltips();

  auto& energy = visit.Get<IEnergyService>();
  // Spends the whole part of what is held, so that PLAY runs into the lack of energy.
  energy.TrySpend(int(energy.Amount()));
  visit.Tap(Localization::MainUI::PLAY);
  visit.LookAt("no energy");
}

}  // namespace Game
