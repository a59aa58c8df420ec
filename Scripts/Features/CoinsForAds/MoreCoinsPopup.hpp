#pragma once

#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Scripts/Features/CoinsForAds/ICoinsForAdsService.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline CoinsForAds {

// Offers coins for an ad.
class MoreCoinsPopup final : public BaseWindow {
 public:
  Ref<RewardButton> rewardButton;
  Ref<UIText> coinsAmountText, leftTodayText;
  Ref<UIRect> flightSource;

  void Build();

 private:
  Inject<ILocalizationService> _texts;
};

class MoreCoinsPopupController final : public IMoreCoinsPopupProvider {
 public:
  void Show() override;

 private:
  void Refresh();
  void Claim();

  Ref<MoreCoinsPopup> _view;
  Connection _onReward;
  Inject<IViewService> _views;
  Inject<ICoinsForAdsService> _service;
  Inject<ICurrencyFlightService> _flights;
  Inject<ILocalizationService> _texts;
};

}  // namespace Game::inline CoinsForAds
