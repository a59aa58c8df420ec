#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

#include "Features/Cards/AttackMult/MultPanel.hpp"
#include "Features/Cards/Choice/CardChoicePanelView.hpp"
#include "Features/Cards/Choice/ChestFlightPanel.hpp"
#include "Features/CurrencyFlight/CoinsFlightPanel.hpp"
#include "Features/HeroSkins/SkinRewardResultPanel.hpp"
#include "Features/InfoTooltip/InfoTooltipPanel.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/LevelHud/PlayerStatsPanel.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Pages/Toolbar/ToolbarUnlockPanel.hpp"
#include "Features/Passengers/Choice/PassengerAbilityChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerComparePopUp.hpp"
#include "Features/Passengers/Choice/SocialPassengerChoicePanelView.hpp"
#include "Features/Passengers/Collection/PassengerDiscoveredPanel.hpp"
#include "Features/Rewards/Window/GeneralRewardWindow.hpp"
#include "Features/Rewards/Window/StopRewardsPanel.hpp"
#include "Features/Stops/Revive/RevivePanel.hpp"
#include "Scripts/Features/Counters/CountersPanelView.hpp"
#include "Scripts/Features/Panels/BadConnection/BadConnectionPanel.hpp"
#include "Scripts/Features/Panels/ContinueRoute/ContinueRoutePanel.hpp"
#include "Scripts/Features/Panels/LevelResult/LevelResultPanel.hpp"
#include "Scripts/Features/Panels/PausePanel/ConfirmLeavePopUp.hpp"
#include "Scripts/Features/Panels/PausePanel/PausePanel.hpp"
#include "Scripts/Features/Panels/Settings/SettingsPopUp.hpp"
#include "Scripts/Features/Panels/TroubleNotice/TroubleNoticePopUp.hpp"

namespace Game::inline ViewSystem {

// Each layer from the back to the front.
ShippedViewConfig::ShippedViewConfig() {
  Views = {
      {ViewName::PreLevelPanel, ViewHolderType::Panel, BuildItem<KestrowPreLevelPanel>},
      {ViewName::KestrowGamePanel, ViewHolderType::Panel, BuildItem<KestrowGamePanel>},
      {ViewName::MultPanel, ViewHolderType::Panel, BuildItem<MultPanel>},
      {ViewName::LevelNotificationPanel, ViewHolderType::Panel, BuildItem<LevelNotificationPanel>},
      {ViewName::CountersPanel, ViewHolderType::Panel, BuildItem<CountersPanelView>},

      {ViewName::ToolbarUnlockPanel, ViewHolderType::Popups, BuildItem<ToolbarUnlockPanel>},
      {ViewName::PassengerDiscoveredPanel, ViewHolderType::Popups, BuildItem<PassengerDiscoveredPanel>},
      {ViewName::CardChoicePanel, ViewHolderType::Popups, BuildItem<CardChoicePanelView>},
      {ViewName::ChestFlightPanel, ViewHolderType::Popups, BuildItem<ChestFlightPanel>},
      {ViewName::GeneralRewardWindow, ViewHolderType::Popups, BuildItem<GeneralRewardWindow>},
      {ViewName::StopRewardsPanel, ViewHolderType::Popups, BuildItem<StopRewardsPanel>},
      {ViewName::LevelResultPanel, ViewHolderType::Popups, BuildItem<LevelResultPanel>},
      {ViewName::RevivePanel, ViewHolderType::Popups, BuildItem<RevivePanel>},
      {ViewName::ContinueRoutePopUp, ViewHolderType::Popups, BuildItem<ContinueRoutePanel>},
      {ViewName::PausePanel, ViewHolderType::Popups, BuildItem<PausePanel>},
      {ViewName::ConfirmLeavePopUp, ViewHolderType::Popups, BuildItem<ConfirmLeavePopUp>},
      {ViewName::PassengerChoicePanel, ViewHolderType::Popups, BuildItem<PassengerChoicePanelView>},
      {ViewName::PassengerAbilityChoicePanel, ViewHolderType::Popups,
       BuildItem<PassengerAbilityChoicePanelView>},
      {ViewName::SocialPassengerChoicePanel, ViewHolderType::Popups,
       BuildItem<SocialPassengerChoicePanelView>},
      {ViewName::PassengerComparePopUp, ViewHolderType::Popups, BuildItem<PassengerComparePopUp>},
      {ViewName::PlayerStatsPanel, ViewHolderType::Popups, BuildItem<PlayerStatsPanel>},
      {ViewName::TroubleNotice, ViewHolderType::Popups, BuildItem<TroubleNoticePopUp>},
      {ViewName::SettingsPopUp, ViewHolderType::Popups, BuildItem<SettingsPopUp>},
      {ViewName::BadConnection, ViewHolderType::Popups, BuildItem<BadConnectionPanel>},
      {ViewName::SkinRewardResultPanel, ViewHolderType::Popups, BuildItem<SkinRewardResultPanel>},

      {ViewName::CoinsFlightPanel, ViewHolderType::Overlay, BuildItem<CoinsFlightPanel>},
      {ViewName::InfoTooltipPanel, ViewHolderType::Overlay, BuildItem<InfoTooltipPanel>},
      {ViewName::FinalCurtain, ViewHolderType::Overlay, BuildItem<FinalCurtainUI>},
  };
}

}  // namespace Game::inline ViewSystem
