/*
 * Fills the lists from which the view system learns what it can create. Each row of Views ties a
 * name to its holder, its build function and its counters. ViewStorage numbers the rows by
 * position, and ViewService sorts the created views of a holder by these numbers, so the place of
 * a row decides what covers what. UIFactory runs the build function when a view is created, not
 * when the list is filled. The includes bring in the complete classes, which BuildItem needs
 * because it adds the component and calls its Build.
 */
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

#include "Features/BoosterButton/BoosterRewardResult.hpp"
#include "Features/Bosses/BossComingView.hpp"
#include "Features/Cards/AttackMult/MultPanel.hpp"
#include "Features/Cards/Choice/CardChoicePanelView.hpp"
#include "Features/Cards/Choice/ChestFlightPanel.hpp"
#include "Features/DailyRewards/DailyRewardsPanel.hpp"
#include "Features/Global/UI/CurrencyFlight/CoinsFlightPanel.hpp"
#include "Features/Global/UI/Toolbar/ToolbarUnlockPanel.hpp"
#include "Features/HeroSkins/SkinRewardResultPanel.hpp"
#include "Features/InfoTooltip/InfoTooltipPanel.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/LevelHud/PlayerStatsPanel.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPageView.hpp"
#include "Features/Pages/TowerUpgrade/TowerRankUp.hpp"
#include "Features/Passengers/Choice/PassengerAbilityChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerComparePopUp.hpp"
#include "Features/Passengers/Choice/SocialPassengerChoicePanelView.hpp"
#include "Features/Passengers/Collection/NewCardUnlockedPopUp.hpp"
#include "Features/Passengers/Collection/PassengerDiscoveredPanel.hpp"
#include "Features/Passengers/Collection/PassengerInfoPopUp.hpp"
#include "Features/Passengers/Collection/PassengerSummonResult.hpp"
#include "Features/Passengers/Collection/PassengersPageView.hpp"
#include "Features/Reactor/ReactorViews.hpp"
#include "Features/Rewards/Window/GeneralRewardWindow.hpp"
#include "Features/Rewards/Window/StopRewardsPanel.hpp"
#include "Features/Shop/ShopRewardPresenter.hpp"
#include "Features/Shop/ShopStoreOverlay.hpp"
#include "Features/Shop/Views/ShopPageView.hpp"
#include "Features/Shop/Views/ShopPopUps.hpp"
#include "Features/SkillsPopUp/SkillsPopUp.hpp"
#include "Features/Stops/Abandoned/AbandonedPlacePanel.hpp"
#include "Features/Stops/AdBreak/AdBreakService.hpp"
#include "Features/Stops/FlipCoin/FlipCoinPanel.hpp"
#include "Features/Stops/GrabMachine/GrabMachineGameView.hpp"
#include "Features/Stops/NewsStand/NewsStandGameView.hpp"
#include "Features/Stops/Passengers/AskToJoinPanel.hpp"
#include "Features/Stops/Revive/RevivePanel.hpp"
#include "Features/Stops/SlotMachine/SlotMachineView.hpp"
#include "Features/Stops/Views/StopPrompt.hpp"
#include "Scripts/Features/CoinsForAds/MoreCoinsPopup.hpp"
#include "Scripts/Features/Conversion/ConversionPopUp.hpp"
#include "Scripts/Features/Counters/CountersPanelView.hpp"
#include "Scripts/Features/Panels/BadConnection/BadConnectionPanel.hpp"
#include "Scripts/Features/Panels/ContinueRoute/ContinueRoutePanelProvider.hpp"
#include "Scripts/Features/Panels/LevelResult/LevelResultPanel.hpp"
#include "Scripts/Features/Panels/PausePanel/PausePanel.hpp"
#include "Scripts/Features/Panels/RateUs/RateUsPopUp.hpp"
#include "Scripts/Features/Panels/Settings/SettingsPopUp.hpp"
#include "Scripts/Features/Panels/TroubleNotice/TroubleNoticePopUp.hpp"
#include "Scripts/Features/Profile/PlayerProfilePopUp.hpp"
#include "Scripts/Modules/Tutorial/TutorialPanel.hpp"

namespace Game::inline ViewSystem {

// Each layer from the back to the front. A row that says nothing about counters hides them.
ShippedViewConfig::ShippedViewConfig() {
  // These sets are named because several rows share them. Each row stores its own copy of the
  // WindowCounters, so the locals may end with the constructor. This one serves the tower page and
  // the popup for more coins, and the lobby's set below reads its currencies, so it has to be
  // declared before that one.
  const WindowCounters MainCounters =
      ShowsCounters({CurrencyType::Energy, CurrencyType::SoftCurrency, CurrencyType::Gem});
  // Takes over the currencies alone: a currency added to MainCounters shows up here too, but a
  // layout or view mode set there does not, since fields that aren't named in this initializer get
  // their defaults. The panel before a level and the daily rewards use it, one from the Panel
  // holder and one from Popups.
  const WindowCounters LobbyCounters = {.Currencies = MainCounters.Currencies, .HasRoomBelow = true};
  // Shared by the reactor page and the ability card popup that lies in the holder above it, so
  // both ask for the same two currencies. The reactor's result and level-up panels don't use it:
  // their rows name no counters at all.
  const WindowCounters ReactorCounters = ShowsCounters({CurrencyType::ReactorTokens, CurrencyType::Gem});
  // Leaves out the soft currency and adds tickets, and asks for a horizontal layout, which is why
  // it is written field by field. The shop page and the energy kit popup share it. The tickets kit
  // popup has TicketsCounter instead, so that energy and gems aren't among its counters.
  const WindowCounters ShopCounters = {
      .Currencies = {CurrencyType::Energy, CurrencyType::Gem, CurrencyType::Tickets},
      .LayoutMode = CounterLayoutMode::Horizontal};
  // Also while the train blows up, when the run is over and the lobby's rules hold.
  const WindowCounters RoadCounters = {.Currencies = {CurrencyType::SoftCurrency},
                                       .LayoutMode = CounterLayoutMode::Vertical,
                                       .ViewMode = CounterViewMode::Default};
  // For the three windows whose only counter is tickets: the card choice, the revive panel and the
  // shop's tickets kit. A currency added here appears in all three.
  const WindowCounters TicketsCounter = ShowsCounters({CurrencyType::Tickets});
  // The inventory page, the weapon panel and the recycle popup share this set. All three lie in
  // the Panel holder with the page listed first, so the other two are drawn over it while the set
  // of currencies stays the same. The weapon tree page is no part of this: its row has no
  // counters.
  const WindowCounters ArsenalCounters =
      ShowsCounters({CurrencyType::Gears, CurrencyType::Blueprints, CurrencyType::Oiler});
  // Positions count through the whole list, but only their order within one holder matters.
  // InventoryPage has index 1 and PreLevelPanel index 5; if these are the only two created in the
  // Panel holder, they become its children 0 and 1, and the pre-level panel covers the page.
  // Between holders the order of rows has no effect: PassengerInfoPopUp is in Panel, so whatever
  // is in Popups covers it, wherever its row stands. A name may appear once, or the constructor of
  // ViewStorage throws. The stop prompts repeat their name as a template argument, so both places
  // have to change together.
  Views = {
      {ViewName::ScreenSpaceTutorialPanel, ViewHolderType::Gameplay, BuildItem<ScreenSpaceTutorialPanel>,
       LeavesCounters()},

      {ViewName::InventoryPage, ViewHolderType::Panel, BuildItem<InventoryPageView>, ArsenalCounters},
      {ViewName::TowerUpgradePage, ViewHolderType::Panel, BuildItem<TowerLevelingPageView>, MainCounters},
      {ViewName::PassengersPage, ViewHolderType::Panel, BuildItem<PassengersPageView>,
       ShowsCounters({CurrencyType::PassengerTokens, CurrencyType::SoftCurrency, CurrencyType::Gem})},
      {ViewName::ShopPage, ViewHolderType::Panel, BuildItem<ShopPageView>, ShopCounters},
      {ViewName::PreLevelPanel, ViewHolderType::Panel, BuildItem<KestrowPreLevelPanel>, LobbyCounters},
      {ViewName::PassengerInfoPopUp, ViewHolderType::Panel, BuildItem<PassengerInfoPopUp>,
       ShowsCounters({CurrencyType::SoftCurrency})},
      {ViewName::ReactorPage, ViewHolderType::Panel, BuildItem<ReactorPageView>, ReactorCounters},
      {ViewName::InventoryPlayerWeaponPanel, ViewHolderType::Panel, BuildItem<InventoryPlayerWeaponPanelView>,
       ArsenalCounters},
      {ViewName::RecyclePopUp, ViewHolderType::Panel, BuildItem<RecyclePopUp>, ArsenalCounters},
      {ViewName::WeaponTreePage, ViewHolderType::Panel, BuildItem<WeaponTreePageView>},
      {ViewName::KestrowGamePanel, ViewHolderType::Panel, BuildItem<KestrowGamePanel>, RoadCounters},
      {ViewName::BossIsComingPanel, ViewHolderType::Panel, BuildItem<BossComingView>, LeavesCounters()},
      {ViewName::SwarmIsComingPanel, ViewHolderType::Panel, BuildItem<SwarmComingView>, LeavesCounters()},
      {ViewName::MultPanel, ViewHolderType::Panel, BuildItem<MultPanel>, LeavesCounters()},
      {ViewName::LevelNotificationPanel, ViewHolderType::Panel, BuildItem<LevelNotificationPanel>,
       LeavesCounters()},
      {ViewName::CountersPanel, ViewHolderType::Panel, BuildItem<CountersPanelView>, LeavesCounters()},
      {ViewName::LootFlightPanel, ViewHolderType::Panel, BuildItem<LootFlightPanel>, LeavesCounters()},

      {ViewName::ToolbarUnlockPanel, ViewHolderType::Popups, BuildItem<ToolbarUnlockPanel>, LeavesCounters()},
      {ViewName::DeathPoint, ViewHolderType::Popups, BuildStopPrompt<ViewName::DeathPoint>, LeavesCounters()},
      {ViewName::NewsStand, ViewHolderType::Popups, BuildStopPrompt<ViewName::NewsStand>, LeavesCounters()},
      {ViewName::GrabMachine, ViewHolderType::Popups, BuildStopPrompt<ViewName::GrabMachine>,
       LeavesCounters()},
      {ViewName::SlotMachine, ViewHolderType::Popups, BuildStopPrompt<ViewName::SlotMachine>,
       LeavesCounters()},
      {ViewName::FlipCoinPanel, ViewHolderType::Popups, BuildStopPrompt<ViewName::FlipCoinPanel>,
       LeavesCounters()},
      {ViewName::FortuneWheel, ViewHolderType::Popups, BuildStopPrompt<ViewName::FortuneWheel>,
       LeavesCounters()},
      {ViewName::GrabMachineGame, ViewHolderType::Popups, BuildItem<GrabMachineGameView>},
      {ViewName::SlotMachineContent, ViewHolderType::Popups, BuildItem<SlotMachineView>},
      {ViewName::FlipCoinChoiceContent, ViewHolderType::Popups, BuildItem<FlipCoinPanel>},
      {ViewName::NewsStandGamePanel, ViewHolderType::Popups, BuildItem<NewsStandGameView>},
      {ViewName::AbandonedPlace, ViewHolderType::Popups, BuildItem<AbandonedPlaceView>, LeavesCounters()},
      {ViewName::AskToJoinPanel, ViewHolderType::Popups, BuildItem<AskToJoinUIView>, LeavesCounters()},
      {ViewName::SocialPassengerChoicePanel, ViewHolderType::Popups,
       BuildItem<SocialPassengerChoicePanelView>},
      {ViewName::PassengerDiscoveredPanel, ViewHolderType::Popups, BuildItem<PassengerDiscoveredPanel>,
       LeavesCounters()},
      {ViewName::PassengerSummonResultPanel, ViewHolderType::Popups, BuildItem<PassengerSummonResultPanel>},
      {ViewName::NewCardUnlockedPopUp, ViewHolderType::Popups, BuildItem<NewCardUnlockedPopUp>},
      {ViewName::ReactorAbilityCardPopup, ViewHolderType::Popups, BuildItem<ReactorAbilityCardPopupView>,
       ReactorCounters},
      {ViewName::ReactorAbilityResultPanel, ViewHolderType::Popups, BuildItem<ReactorAbilityResultPanelView>},
      {ViewName::ReactorLevelUpPanel, ViewHolderType::Popups, BuildItem<ReactorLevelUpPanelView>},
      {ViewName::ChestFlightPanel, ViewHolderType::Popups, BuildItem<ChestFlightPanel>, LeavesCounters()},
      {ViewName::CardChoicePanel, ViewHolderType::Popups, BuildItem<CardChoicePanelView>, TicketsCounter},
      {ViewName::DailyRewardsPanel, ViewHolderType::Popups, BuildItem<DailyRewardsPanel>, LobbyCounters},
      {ViewName::InventoryRewardPanel, ViewHolderType::Popups, BuildItem<InventoryRewardPanel>,
       LeavesCounters()},
      {ViewName::GeneralRewardWindow, ViewHolderType::Popups, BuildItem<GeneralRewardWindow>},
      {ViewName::StopRewardsPanel, ViewHolderType::Popups, BuildItem<StopRewardsPanel>},
      {ViewName::AdBreakPanel, ViewHolderType::Popups, BuildItem<AdBreakPanel>},
      {ViewName::LevelResultPanel, ViewHolderType::Popups, BuildItem<LevelResultPanel>},
      {ViewName::RevivePanel, ViewHolderType::Popups, BuildItem<RevivePanel>, TicketsCounter},
      {ViewName::ContinueRoutePopUp, ViewHolderType::Popups, BuildItem<ContinueRoutePanel>, LeavesCounters()},
      {ViewName::PassengerChoicePanel, ViewHolderType::Popups, BuildItem<PassengerChoicePanelView>},
      {ViewName::PassengerAbilityChoicePanel, ViewHolderType::Popups,
       BuildItem<PassengerAbilityChoicePanelView>},
      {ViewName::PassengerComparePopUp, ViewHolderType::Popups, BuildItem<PassengerComparePopUp>},
      {ViewName::PausePanel, ViewHolderType::Popups, BuildItem<PausePanel>, LeavesCounters()},
      {ViewName::SkillsPopUp, ViewHolderType::Popups, BuildItem<SkillsPopUp>, LeavesCounters()},
      {ViewName::ConfirmLeavePopUp, ViewHolderType::Popups, BuildItem<ConfirmLeavePopUp>, LeavesCounters()},
      {ViewName::PlayerStatsPanel, ViewHolderType::Popups, BuildItem<PlayerStatsPanel>},

      // Ways to more of a currency: above every window that can ask for one.
      {ViewName::MoreCoinsPopup, ViewHolderType::Popups, BuildItem<MoreCoinsPopup>, MainCounters},
      {ViewName::ConversionPopUp, ViewHolderType::Popups, BuildItem<ConversionPopUp>, NamesItsCounters()},
      {ViewName::ShopEnergyKitPopUp, ViewHolderType::Popups, BuildItem<ShopEnergyKitPopUp>, ShopCounters},
      {ViewName::ShopTicketsKitPopUp, ViewHolderType::Popups, BuildItem<ShopTicketsKitPopUp>, TicketsCounter},
      {ViewName::ShopOfferPopUp, ViewHolderType::Popups, BuildItem<ShopOfferPopUp>, NamesItsCounters()},
      {ViewName::ShopRewardPanel, ViewHolderType::Popups, BuildItem<ShopRewardPanel>, LeavesCounters()},
      {ViewName::ShopLoadingPanel, ViewHolderType::Popups, BuildItem<ShopLoadingPanel>, LeavesCounters()},

      {ViewName::TroubleNotice, ViewHolderType::Popups, BuildItem<TroubleNoticePopUp>, LeavesCounters()},
      {ViewName::RateUsPopUp, ViewHolderType::Popups, BuildItem<RateUsPopUp>, LeavesCounters()},
      {ViewName::PlayerProfilePopUp, ViewHolderType::Popups, BuildItem<PlayerProfilePopUp>, LeavesCounters()},
      {ViewName::SettingsPopUp, ViewHolderType::Popups, BuildItem<SettingsPopUp>, LeavesCounters()},
      {ViewName::BadConnection, ViewHolderType::Popups, BuildItem<BadConnectionPanel>, LeavesCounters()},
      {ViewName::BoosterRewardResultPanel, ViewHolderType::Popups, BuildItem<BoosterRewardResultPanel>},
      {ViewName::SkinRewardResultPanel, ViewHolderType::Popups, BuildItem<SkinRewardResultPanel>},
      {ViewName::RankUpTowerPanel, ViewHolderType::Popups, BuildItem<RankUpTowerUpgradePanel>,
       LeavesCounters()},

      {ViewName::CoinsFlightPanel, ViewHolderType::Overlay, BuildItem<CoinsFlightPanel>, LeavesCounters()},
      {ViewName::InfoTooltipPanel, ViewHolderType::Overlay, BuildItem<InfoTooltipPanel>, LeavesCounters()},
      {ViewName::OverlayTutorialPanel, ViewHolderType::Overlay, BuildItem<OverlayTutorialPanel>,
       LeavesCounters()},
      {ViewName::FinalCurtain, ViewHolderType::Overlay, BuildItem<FinalCurtainUI>, LeavesCounters()},
  };
  // Pieces that are looked up by template name and have neither a holder nor counters. Their order
  // means nothing, because ViewStorage puts them into a map by name. Unlike in the list above, a
  // repeated name doesn't throw: the first row wins and the later one is dropped. Neither row sets
  // PoolSize, so it stays -1 and no pool is made in advance. The weapon part names its own
  // function and so doesn't pass through BuildItem here, which would add a UIRect if there is none
  // and a UIGroup; the stats window does.
  MultipleInstanceViewData = {
      {ViewTemplateName::PlayerWeaponPartPreview, WeaponPartPreview::BuildTemplate},
      {ViewTemplateName::PlayerWeaponStatsWindow, BuildItem<PlayerWeaponStatsWindow>},
  };
}

}  // namespace Game::inline ViewSystem
