#pragma once
#include <functional>

#include "MirvexExtensions/MirvexStore.hpp"
#include "MirvexExtensions/MirvexTypes.hpp"
#include "MirvexExtensions/RemoteConfig.hpp"

namespace Game::inline MirvexExtensions {

enum class AdKind { Rewarded, Interstitial };

// The side of the SDK that depends on the platform. The game sees it only through Mirvex. Everything is
// called, and calls back, on the main thread.
class MirvexBackend {
 public:
  virtual ~MirvexBackend() = default;

  // Reports its steps 1 to 7, at once or one by one. With the last it is ready.
  virtual void Start(std::function<void(int step)> report) = 0;
  // The newest document, or nothing before there is one.
  virtual const RemoteConfig* Document() const = 0;
  virtual void ReloadDocument() {}
  virtual RuntimeInfo GetRuntimeInfo() const { return {}; }
  virtual void SetExternalData(const std::string& /*name*/, const std::string& /*json*/) {}

  virtual bool HasInterstitials() const { return true; }  // at all
  virtual bool IsAdAvailable(AdKind kind, const std::string& place) = 0;
  // False when it refuses. Otherwise it calls back when the ad is closed: whether the reward is earned.
  virtual bool ShowAd(AdKind kind, const std::string& place, std::function<void(bool earned)> onClosed) = 0;
  virtual bool IsAdShown() const { return false; }  // also one that the backend shows by itself

  virtual MirvexStore& Store() = 0;

  // Addresses of the publisher's pages. Empty when there is none.
  virtual std::string SupportPage() const { return {}; }
  virtual std::string PrivacyPolicyLink() const { return {}; }

  // The game's full version as the platform knows it, or empty.
  virtual std::string BuildVersion() const { return {}; }
  // False when the platform shows no rating of its own.
  virtual bool ShowRateAppPopup([[maybe_unused]] int rate) { return false; }

  // ---- consent and account
  Event<> OnConsentRevoked, OnConsentGiven;
  Event<bool> OnLogInStateChanged;
  virtual bool IsGdprApplicable() const { return false; }
  virtual std::optional<bool> Consent() const {
    return std::nullopt;
  }  // nothing until the player has answered
  // Without it nothing of the promotion is asked for, shown or reported.
  bool AllowsPromotion() const { return !IsGdprApplicable() || Consent() == true; }
  virtual void SetConsent(bool) {}
  virtual void RevokeGdprConsent() {}
  virtual bool IsMirvAuthLoggedIn() const { return false; }
  virtual void MirvAuthLogin() {}
  virtual void MirvAuthProfile() {}

  // ---- the offer of a rewarded ad. The backend decides what is offered, and shows the ads.
  Event<MVRiiUiState, int, const std::string&, bool>
      OnRewardInsteadInterstitialUiStart;                         // seconds, the reward's JSON, fromInter
  Event<const std::string&> OnRewardInsteadInterstitialReceived;  // the reward's JSON
  Event<> OnRewardInsteadInterstitialOver;                        // its ad is closed, or none will come
  virtual bool ShowRewardInsteadInterstitial(const std::string& /*place*/, int /*countdown*/,
                                             bool /*fromInter*/) {
    return false;
  }
  virtual void HandleRewardInsteadInterstitialAction(MVRiiAction) {}
  virtual bool AreAdsRemoved() const { return false; }  // by the reward of an offer

  // ---- the promotion's slot
  virtual bool IsAppInstalled(const std::string& /*package*/) const { return false; }
  virtual void ShowMirvCatalogue(const std::string& /*placement*/, const std::string& /*parameters*/) {}
  virtual void TrackMirvCatalogueOffer(const std::string& /*sourceType*/) {}
  virtual bool IsInPlayAvailable() const { return false; }
  virtual InPlayRevenueData GetBestLoadedInPlayAd() const { return {}; }
  virtual bool ShowInPlay(const Bounds& /*inWindow*/) { return false; }
  virtual void HideInPlay() {}

  virtual void TrackEvent(const MirvexEvent& event) = 0;

  // A text of the current language, or nothing.
  virtual const std::string* FindText(std::string_view key) const = 0;
  virtual std::string Language() const = 0;  // a code such as "en"
  // Stays so from now on. False for a language that the game hasn't got.
  virtual bool OverrideLanguage(const std::string& code) = 0;
};

}  // namespace Game::inline MirvexExtensions
