#include "Features/Rewards/RewardsInstaller.hpp"

#include "Features/Energy/EnergyService.hpp"
#include "Features/Global/UI/CurrencyFlight/CurrencyFlightService.hpp"
#include "Features/Rewards/GlobalRewardsService.hpp"
#include "Features/Rewards/LevelRewardService.hpp"
#include "Features/Rewards/Window/GeneralRewardWindowController.hpp"
#include "Scripts/Features/CoinsForAds/CoinsForAdsService.hpp"
#include "Scripts/Features/CoinsForAds/MoreCoinsPopup.hpp"
#include "Scripts/Features/CurrencyRefill/CurrencyRefillService.hpp"

namespace Game::inline Rewards {

void RewardsInstaller::Install(Container& container) {
  container.Bind<EnergyService, IEnergyService, IInitializable>();
  container.Bind<CounterClickService, ICounterClickService>();
  container.Bind<CurrencyRefillService, ICurrencyRefillService>();
  container.Bind<CoinsForAdsService, ICoinsForAdsService>();
  container.Bind<MoreCoinsPopupController, IMoreCoinsPopupProvider>();
  container.Bind<CoinsForAdsRefillHandler, ICurrencyRefillHandler>();
  container.Bind<CoinFlightHandler>();
  container.Bind<CurrencyFlightService, ICurrencyFlightService>();
  container.Bind<LevelRewardService, ILevelRewardService>();
  container.Bind<GameRewardsShowAnimHandler>();
}

void RewardsInstaller::InstallGameScene(Container& container) {
  container.BindEager<LevelRunRewardsService>();
  container.Bind<InLevelCurrencyService>();
  container.Bind<GlobalRewardsService, IGlobalRewardsService>();
  container.Bind<GameRewardsFactory>();
  container.Bind<GeneralRewardWindowController>();
  container.Bind<CountersPanelController, IInitializable>();
}

}  // namespace Game::inline Rewards
