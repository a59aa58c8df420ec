/*
 * Declares the pop-up's view, which holds just its parts, and the controller that fills them from
 * the service and reacts to the ad.
 */
#pragma once

#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Scripts/Features/CoinsForAds/ICoinsForAdsService.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline CoinsForAds {

// Offers coins for an ad.
class MoreCoinsPopup final : public LocalizedWindow {
 public:
  Ref<RewardButton> rewardButton;
  Ref<UIText> coinsAmountText, leftTodayText;
  // Where the coins start their flight after a claim.
  Ref<UIRect> flightSource;

  void Build();
};

class MoreCoinsPopupController final : public IMoreCoinsPopupProvider {
 public:
  void Show() override;

 private:
  void Refresh();
  void Claim();

  // Fetched anew by each Show; Refresh and Claim need it set.
  Ref<MoreCoinsPopup> _view;
  Connection _onReward;
  Inject<IViewService> _views;
  Inject<ICoinsForAdsService> _service;
  Inject<ICurrencyFlightService> _flights;
  Inject<ILocalizationService> _texts;
};

}  // namespace Game::inline CoinsForAds
