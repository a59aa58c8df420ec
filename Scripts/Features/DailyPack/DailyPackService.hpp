/*
 * Declares the daily pack service, which computes its answers from the config and the saved shop
 * model and keeps no counts of its own.
 */
#pragma once

#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Features/Shop/ShopConfigService.hpp"
#include "Scripts/Features/DailyPack/IDailyPackService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"

namespace Game::inline Shop {

class DailyPackService final : public IDailyPackService {
 public:
  // A reward or a watch count of zero turns off the whole pack, the free claim included.
  bool IsEnabled() override { return Reward() > 0 && Watches() > 0; }
  int Reward() override { return _config->Config().DailyPackReward; }
  int Watches() override { return _config->Config().DailyPackWatches; }
  int WatchesLeft() override;
  int64_t ResetTimeLeft() override;
  bool IsFreeAvailable() override { return IsEnabled() && !Saved().dailyPackFreeClaimed; }
  bool IsTutorialDue() override;
  bool TryClaimFree() override;
  bool TryClaimAd() override;

 private:
  // Gives the live model, not a copy: writes take effect at once but reach storage only with
  // SaveData.
  ShopModel& Saved() const { return _shopProgress->Model(); }
  void RestoreWatches();
  void Grant();

  Inject<ShopConfigService> _config;
  Inject<IShopService> _shop;
  Inject<IShopProgress> _shopProgress;
  Inject<IGeneralProgressService> _generalProgress;
  Inject<RichDateTime> _calendar;
  InGame<IGlobalRewardsService> _rewards;
};

}  // namespace Game::inline Shop
