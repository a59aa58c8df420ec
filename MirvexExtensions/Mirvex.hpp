#pragma once
#include "MirvexExtensions/AdsManager.hpp"
#include "MirvexExtensions/MirvexConfig.hpp"
#include "MirvexExtensions/MirvexLanguage.hpp"

namespace Game::inline MirvexExtensions {

// How far the SDK has got with its start.
enum class EInitState { None, Platform, RemoteConfig, Consent, IDFA, Gdpr, Done };

// Switches of the publisher's debug menu. An ad that is off counts as watched at once.
struct DebugService {
  bool RewardedDisabled = false, InterstitialDisabled = false, BannerDisabled = false,
       ReloadConfigEnabled = false;
};

// All that the game sees of the publisher's SDK: remote configuration, ads, analytics and languages.
class Mirvex {
 public:
  static constexpr int Version = 1;  // of the SDK

  DebugService Debug;

  // Start-up calls it once and waits for isInitialized before it uses anything else.
  void init(MirvexConfig config = MirvexConfig::OfThisGame());
  MirvexConfig& config() { return _config; }
  bool isInitialized() const { return _initState == EInitState::Done; }

  // Read it again at each use: a newer one may have come.
  const MirvexGameConfig& gameConfig() const { return remoteConfig().game_settings; }
  const RemoteConfig& remoteConfig() const;
  // Tables that have been parsed stay as they are.
  void ReloadConfig();

  bool isRewardedAvailable(const std::string& place) {
    return Debug.RewardedDisabled || _ads.IsAvailable(AdKind::Rewarded, place);
  }
  // Calls back once, when the ad is closed or can't be shown: whether the reward is earned.
  void showRewarded(const std::string& place, std::function<void(bool earned)> onClosed);
  bool HasInterstitials() const { return _backend->HasInterstitials(); }  // at all
  // `countdown`: seconds of warning before it.
  bool isInterstitialAvailable(const std::string& place, int countdown = 0);
  // False when it can't be shown. Then it doesn't call back.
  bool showInterstitial(const std::string& place, std::function<void()> onClosed = {});
  // The same after a countdown of so many seconds; 0 takes the remote delay.
  bool showInterstitialWithPopup(const std::string& place, int countdown, std::function<void()> onShow,
                                 std::function<void()> onClosed);
  AdsManager& Ads() { return _ads; }

  // The store, see MirvexStore.
  void GetAvailableProducts(const std::vector<MVProductInfo>& products, MirvexStore::OnProducts answer) {
    _backend->Store().GetAvailableProducts(products, std::move(answer));
  }
  void GetNonConfirmedProducts(MirvexStore::OnPurchases answer) {
    _backend->Store().GetNonConfirmedProducts(std::move(answer));
  }
  void GetPurchasedProducts(MirvexStore::OnOwned answer) {
    _backend->Store().GetPurchasedProducts(std::move(answer));
  }
  void PurchaseProduct(const MVProductInfo& product, MirvexStore::OnPurchase answer,
                       const MirvexStore::PurchaseDetails& details = {}) {
    _backend->Store().PurchaseProduct(product, std::move(answer), details);
  }
  void ConfirmPurchase(const MVPurchasedProduct& purchase, MirvexStore::OnConfirmed answer) {
    _backend->Store().ConfirmPurchase(purchase, std::move(answer));
  }
  void RestorePurchases(MirvexStore::OnOwned answer, MVRestorePopupDisplayMode mode) {
    _backend->Store().RestorePurchases(std::move(answer), mode);
  }

  // Addresses of the publisher's pages. Empty when there is none.
  std::string GetSupportPage() const { return _backend->SupportPage(); }
  std::string GetPrivacyPolicyLink() const { return _backend->PrivacyPolicyLink(); }

  std::string BuildVersion() const { return _backend->BuildVersion(); }
  bool showCustomRateAppPopup(int rate) { return _backend->ShowRateAppPopup(rate); }
  // Whether the player has been asked for consent, and so can take it back.
  bool isGdprApplicable() const { return _backend->IsGdprApplicable(); }
  void revokeGdprConsent() { _backend->RevokeGdprConsent(); }

  bool IsMirvAuthLoggedIn() const { return _backend->IsMirvAuthLoggedIn(); }
  void MirvAuthLogin() { _backend->MirvAuthLogin(); }
  void MirvAuthProfile() { _backend->MirvAuthProfile(); }

  void trackLevelStarted(std::string_view tag, int level);
  void trackLevelCompleted(std::string_view tag, int level, int64_t score = 0);
  void trackLevelFailed(std::string_view tag, int level, int64_t score = 0);
  void trackLevelStageStarted(std::string_view tag, int stage);
  void trackLevelStageCompleted(std::string_view tag, int stage, int64_t score = 0);
  void trackLevelStageFailed(std::string_view tag, int stage, int64_t score = 0);

  // Texts of the current language. Values take the places {0} to {4}.
  bool hasLocalizedMessage(std::string_view key) const { return _backend->FindText(key); }
  std::string getLocalizedString(std::string_view key, const std::vector<std::string>& values = {}) const;
  std::string GetFullCurrentLanguage() const { return _backend->Language(); }  // a code such as "en"
  MirvexLanguage getCurrentLanguage() const { return LanguageOf(_backend->Language()); }
  // Instead of the system's language, from now on. Takes such a code; false if the game doesn't speak it.
  bool overrideSystemLanguage(const std::string& code) { return _backend->OverrideLanguage(code); }

 private:
  Inject<MirvexBackend> _backend;
  MirvexConfig _config;
  AdsManager _ads;
  EInitState _initState = EInitState::None;
  bool _started = false;
  Connection _logInChanged;
};

}  // namespace Game::inline MirvexExtensions
