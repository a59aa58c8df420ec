#include "Features/HeroSkins/SkinRewardResultController.hpp"
#include "Features/Rewards/Window/GeneralRewardWindowController.hpp"
#include "Features/Rewards/Window/StopRewardsPanel.hpp"
#include "Scripts/Features/Panels/BadConnection/IBadConnectionProvider.hpp"
#include "Scripts/Features/Panels/ContinueRoute/IContinueRoutePanelProvider.hpp"
#include "Scripts/Features/Panels/Settings/ISettingsPopUpProvider.hpp"
#include "Scripts/Features/Panels/TroubleNotice/TroubleNoticePopUp.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitWindows(Visit& visit) {
  visit.WaitForLobby();
  const std::string title = visit.Text(Localization::Settings::TITLE);
  auto settings = visit.Get<ISettingsPopUpProvider>().Show(title);
  visit.LookAt("settings");
  visit.Tap(Localization::Common::CONTINUE);

  auto going = visit.Get<IContinueRoutePanelProvider>().Show();
  visit.LookAt("unfinished run");
  visit.Tap(Localization::Common::CANCEL);

  auto told = visit.Get<IBadConnectionProvider>().ShowBadConnection();
  visit.LookAt("no connection");
  visit.Tap(Localization::Common::OK);

  auto* notice = visit.Get<IViewService>().GetView<TroubleNoticePopUp>(ViewName::TroubleNotice);
  notice->SetNotice(visit.Text(Localization::Saves::PARTLY_UNREADABLE));
  notice->Show();
  visit.LookAt("saves notice");
  visit.Tap(Localization::Common::OK);

  RewardData prizes{.CurrencyRewards = {{CurrencyType::Gem, 15}, {CurrencyType::SoftCurrency, 1240}}};
  auto reward = InGame<GeneralRewardWindowController>()->Show(prizes);
  visit.LookAt("reward", 2);
  visit.Tap(Localization::Common::CLAIM);
  for (bool isLuck : {true, false}) {
    auto& panel = *visit.Get<IViewService>().GetView<StopRewardsPanel>(ViewName::StopRewardsPanel);
    auto stop = panel.ShowRewards(isLuck, prizes, ChestType::Rare);
    visit.LookAt(isLuck ? "stop with luck" : "stop without luck", 3);
    visit.Tap(Localization::MainUI::TAP_TO_CONTINUE);
  }

  auto skin = visit.Get<SkinRewardResultController>().Show("full_boss_2");
  visit.LookAt("new skin");
  visit.Tap(Localization::Common::CONTINUE);
}

}  // namespace Game
