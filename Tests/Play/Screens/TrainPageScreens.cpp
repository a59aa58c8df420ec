#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitTrainPage(Visit& visit) {
  visit.WaitForLobby();
  auto& leveling = visit.Get<ITowerLevelingService>();
  auto& coins = visit.Get<SoftCurrencyService>();
  visit.Get<IToolbarService>().GoTo(PageId::TowerUpgrade);
  visit.LookAt("train without coins");

  coins.SetAmount(3200);
  leveling.Upgrade(TowerStatType::Health, 5);
  leveling.Upgrade(TowerStatType::Attack, 3);
  visit.LookAt("train first milestone", 2);
  visit.player.Press(Key::Back);
  visit.LookAt("train");

  leveling.Upgrade(TowerStatType::Attack, 2);
  leveling.Upgrade(TowerStatType::Defense, 5);
  visit.LookAt("train new rank", 2.5f);
  visit.player.Press(Key::Back);
  visit.LookAt("train in its second rank");
}

}  // namespace Game
