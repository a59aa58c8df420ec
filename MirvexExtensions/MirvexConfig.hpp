#pragma once

#include "MirvexExtensions/MirvexLanguage.hpp"
#include "MirvexExtensions/MirvexTypes.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline MirvexExtensions {

enum class MVGameCurrencyType { Hard = 0, Soft = 1 };

// The SDK's settings, and what it tells the game. Listeners may come and go at any time after the start.
struct MirvexConfig {
  std::string appKey;
  bool attributionConfigUpdate = false;

  Event<> remoteConfigUpdated;
  Event<int> mirvCatalogueRewarded;
  Event<> onBannerDisplayStarted;
  Event<const std::string&> onDeepLinkReceived;
  Event<bool> onLogInStateChanged, onSupportRequestSubmitted;
  Event<> nonConfirmedPurchaseReceived;
  Event<int> offerwallCashRewarded;
  Event<bool> offerwallNoAdsRewarded;
  Event<> showOfferwallRewardPopup, closeOfferwallRewardPopup;
  Event<MVGameCurrencyType, int> offlineAdPurchaseReceived;
  Event<const MVRewardData&> adRewardReceived;
  Event<> showNoAdsOffer;
  Event<const std::string&> notificationTokenReceived;

  MirvexLanguage overrideSystemLanguage = MirvexLanguage::Unknown;
  int overrideAnalyticSegment = -1;
  bool disableAutoBanner = false;  // the start always sets it
  bool disableAutoBannerTimeouts = false;
  bool disableInterstitial = false;
  bool customNotificationRequest = false;
  int canvasSortingOrder = 10'000;
  std::string playerId;

  // With this game's key.
  static MirvexConfig OfThisGame();
};

}  // namespace Game::inline MirvexExtensions
