#pragma once

#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Features/Global/UI/SharedControls/GameRewardsShowAnimHandler.hpp"
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Features/Shop/ShopConfigService.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Shop {

// What was bought or claimed, until a tap collects it.
class ShopRewardPanel final : public LocalizedWindow {
 public:
  void Build();
  // They pop in one after another.
  void SetData(const RewardItems& items);
  const UIRect& GetFlightSource(size_t index) const;

 private:
  Ref<UIRect> _items;
  Inject<GameRewardsShowAnimHandler> _showAnimHandler;
};

// Shows what a purchase or a claim has granted, and then reveals it on the counters, exactly once on every
// way out. Start its tasks with Run: they must outlive the card or window that asked.
class ShopRewardPresenter final {
 public:
  static constexpr int MAX_FLIGHT_COINS = 8;

  // True when it was bought. `onBought` is called before the panel comes.
  Task<bool> Buy(const ShopProductConfig& product, std::function<void()> onBought = {});
  // For amounts that were granted as deferred.
  Task<> ShowCurrencyRewards(std::vector<CurrencyReward> rewards);
  Task<> ShowEnergyAdReward(int amount) { return ShowCurrencyRewards({{CurrencyType::Energy, amount}}); }
  // From the tap until the flights have started.
  bool IsBusy() const { return _activeFlows > 0; }

 private:
  Task<> ShowRewards(std::vector<CurrencyReward> rewards, std::string skinId, bool isNoAds);
  RewardItems ItemsOf(const std::vector<CurrencyReward>& rewards, const std::string& skinId,
                      bool isNoAds) const;
  void Reveal(const CurrencyReward& reward, const UIRect* source);

  int _activeFlows = 0;
  Inject<IShopService> _shop;
  Inject<ShopConfigService> _config;
  Inject<Mirvex> _mirvex;
  Inject<IViewService> _views;
  Inject<ICurrencyFlightService> _flights;
  Inject<IAudioService> _audio;
  Inject<TimeScaleService> _timeScale;
  InGame<GameRewardsFactory> _rewardsFactory;
};

}  // namespace Game::inline Shop
