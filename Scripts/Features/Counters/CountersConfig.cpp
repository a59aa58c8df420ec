#include "Scripts/Features/Counters/CountersConfig.hpp"

namespace Game::inline Counters {

ShippedCountersConfig::ShippedCountersConfig() {
  Items = {
      {{ViewName::PreLevelPanel}, {CurrencyType::Energy, CurrencyType::SoftCurrency, CurrencyType::Gem}},
      {{ViewName::KestrowGamePanel}, {CurrencyType::SoftCurrency}},
  };
  IgnoredWindows = {
      // the strip itself, and what flies to it
      ViewName::CountersPanel, ViewName::CoinsFlightPanel,
      // pieces of the screens
      ViewName::GameHudTopGroup, ViewName::BoostersPanel, ViewName::AimPointer, ViewName::PlayerInputPanel,
      ViewName::LevelInfoPanel, ViewName::BossHealthPanel, ViewName::PassengersAbilityPanel,
      ViewName::PassengerAbilityBubble, ViewName::GameBottomPanel, ViewName::LevelScrollPanel,
      ViewName::LevelNotificationPanel, ViewName::MultPanel, ViewName::BossIsComingPanel,
      ViewName::SwarmIsComingPanel, ViewName::ChestFlightPanel, ViewName::InfoTooltipPanel,
      // popups that dim the screen behind them
      ViewName::PausePanel, ViewName::SettingsPopUp, ViewName::ConfirmLeavePopUp,
      ViewName::ContinueRoutePopUp, ViewName::BadConnection, ViewName::TroubleNotice, ViewName::FinalCurtain};
}

}  // namespace Game::inline Counters
