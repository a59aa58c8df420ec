#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

#include "Features/Cards/AttackMult/MultPanel.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/LevelHud/PlayerStatsPanel.hpp"
#include "Features/Counters/CountersPanelView.hpp"
#include "Features/CurrencyFlight/CoinsFlightPanel.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/PlayerTower/KestrowGamePanel.hpp"
#include "Scripts/Features/Panels/PausePanel/ConfirmLeavePopUp.hpp"
#include "Scripts/Features/Panels/SavesNotice/SavesNoticePopUp.hpp"

namespace Game::inline ViewSystem {

// Each layer from the back to the front.
ShippedViewConfig::ShippedViewConfig() {
  Views = {
      {ViewName::PreLevelPanel, ViewHolderType::Panel, BuildItem<KestrowPreLevelPanel>},
      {ViewName::KestrowGamePanel, ViewHolderType::Panel, BuildItem<KestrowGamePanel>},
      {ViewName::MultPanel, ViewHolderType::Panel, BuildItem<MultPanel>},
      {ViewName::LevelNotificationPanel, ViewHolderType::Panel, BuildItem<LevelNotificationPanel>},
      {ViewName::CountersPanel, ViewHolderType::Panel, BuildItem<CountersPanelView>},

      {ViewName::ConfirmLeavePopUp, ViewHolderType::Popups, BuildItem<ConfirmLeavePopUp>},
      {ViewName::PlayerStatsPanel, ViewHolderType::Popups, BuildItem<PlayerStatsPanel>},
      {ViewName::SavesNotice, ViewHolderType::Popups, BuildItem<SavesNoticePopUp>},

      {ViewName::CoinsFlightPanel, ViewHolderType::Overlay, BuildItem<CoinsFlightPanel>},
      {ViewName::FinalCurtain, ViewHolderType::Overlay, BuildItem<FinalCurtainUI>},
  };
  MultipleInstanceViewData = {};
}

}  // namespace Game::inline ViewSystem
