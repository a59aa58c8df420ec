#include "Features/Energy/IEnergyService.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitLobby(Visit& visit) {
  visit.look("start");
  visit.WaitForLobby();
  visit.LookAt("lobby");
  KestrowPreLevelPanel& lobby = *InGame<IGameUIHolder>()->PreLevelPanel;
  lobby.LevelScrollPanelView->rightButton->Click();
  visit.LookAt("locked level");
  visit.Tap(Localization::Levels::BACK_TO_CURRENT_ROUTE);

  auto& energy = visit.Get<IEnergyService>();
  energy.TrySpend(int(energy.Amount()));
  visit.Tap(Localization::MainUI::PLAY);
  visit.LookAt("no energy");
}

}  // namespace Game
