/*
 * Ties the ads that pay coins to the saved progress and to the refill of currencies. The service
 * holds the count and the payment, while the handler offers it when soft currency is short and
 * opens the pop-up. The coins are paid by the service, once the pop-up claims them.
 */
#pragma once

#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Scripts/Features/CoinsForAds/CoinsForAdsConfig.hpp"
#include "Scripts/Features/CoinsForAds/ICoinsForAdsService.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline CoinsForAds {

class CoinsForAdsService final : public ICoinsForAdsService {
 public:
  int CoinsPerWatch() const override { return _configs->Get<CoinsForAdsConfig>().CoinsPerWatch; }
  // Not const, because on a new date it resets the count and saves.
  int WatchesLeftToday() override;
  bool TryClaimReward() override;

 private:
  // A reference into the shared progress: whoever changes it must call SaveData afterwards.
  CoinsForAdsData& Data() const { return _common->Model().CoinsForAdsData; }

  Inject<IConfigService> _configs;
  Inject<ICommonProgress> _common;
  Inject<RichDateTime> _calendar;
  InGame<IGlobalRewardsService> _rewards;
};

class CoinsForAdsRefillHandler final : public ICurrencyRefillHandler {
 public:
  CurrencyRefillPriority Priority() const override { return CurrencyRefillPriority::Ads; }
  bool Supports(CurrencyType type) const override {
    // Stays true when the day's watches are used up; CanHandle asks for those as well.
    return type == CurrencyType::SoftCurrency && _service->CoinsPerWatch() > 0;
  }
  bool CanHandle(const CurrencyRefillRequest& request) override {
    return Supports(request.CurrencyType) && _service->WatchesLeftToday() > 0;
  }
  void Handle(const CurrencyRefillRequest&) override { _popup->Show(); }

 private:
  Inject<ICoinsForAdsService> _service;
  Inject<IMoreCoinsPopupProvider> _popup;
};

}  // namespace Game::inline CoinsForAds
