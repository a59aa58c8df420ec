#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "MirvexExtensions/MirvexBackend.hpp"
#include "MirvexExtensions/TestStore.hpp"
#include "MirvexExtensions/Texts.hpp"

namespace Game::inline MirvexExtensions {

enum class RewardedAds {
  screen,   // a picture and a countdown
  instant,  // the reward at once
  none,     // never available
};

// The settings in Assets/Mirvex/LocalBackendConfig.json.
struct LocalBackendConfig {
  enum RewardedAds RewardedAds = RewardedAds::screen;
  bool Interstitials = false;
  StoreMode Store = StoreMode::sheet;
  std::string SupportPage, PrivacyPolicyLink;  // a page or "mailto:"; windows have a button for each
  bool AsksForConsent = false;
  RCRiiRewardItemDTO OfferReward{.type = MVRiiRewardType::Hard, .amount = 25};
  int OfferSeconds = 8;
  bool OfferBeginsAsIcon = false;  // unless it replaces an interstitial
  double InPlayRevenue = 0;
  int AnswerFrames = 0;  // that pass before an ad is loaded, the store answers, an offer comes
};
BOOST_DESCRIBE_STRUCT(LocalBackendConfig, (),
                      (RewardedAds, Interstitials, Store, SupportPage, PrivacyPolicyLink, AsksForConsent,
                       OfferReward, OfferSeconds, OfferBeginsAsIcon, InPlayRevenue, AnswerFrames))

// The SDK on a desktop, without any network: document and texts ship with the game, events go to the log, and
// an ad is a calm screen of our own. Its store charges nothing.
class LocalBackend final : public MirvexBackend {
 public:
  // Shows that screen, and calls back when it is closed: whether the player stayed to the end.
  using AdScreen = std::function<void(AdKind kind, std::function<void(bool earned)> onClosed)>;

  LocalBackend();
  LocalBackendConfig& Config() { return _config; }

  // What draws an ad. Without it rewards are given at once.
  void SetAdScreen(AdScreen screen) { _adScreen = std::move(screen); }

  void Start(std::function<void(int step)> report) override;
  const RemoteConfig* Document() const override { return _document ? &*_document : nullptr; }
  void ReloadDocument() override;
  RuntimeInfo GetRuntimeInfo() const override;

  bool HasInterstitials() const override { return _config.Interstitials; }
  bool IsAdAvailable(AdKind kind, const std::string& place) override;
  bool ShowAd(AdKind kind, const std::string& place, std::function<void(bool)> onClosed) override;
  bool IsAdShown() const override { return _isAdShown; }

  TestStore& Store() override { return _store; }
  // Empty also for an address that can't be opened, which the start tells in the log.
  std::string SupportPage() const override;
  std::string PrivacyPolicyLink() const override;

  bool IsGdprApplicable() const override { return _config.AsksForConsent; }
  std::optional<bool> Consent() const override;
  void SetConsent(bool isGiven) override;
  void RevokeGdprConsent() override;

  // The account has no password and no server. Whoever can draw its sheet listens.
  Event<> OnProfileWanted;
  bool IsMirvAuthLoggedIn() const override;
  void MirvAuthLogin() override { SetLoggedIn(true); }
  void MirvAuthProfile() override { OnProfileWanted(); }
  void SetLoggedIn(bool isLoggedIn);

  bool ShowRewardInsteadInterstitial(const std::string& place, int countdown, bool fromInter) override;
  void HandleRewardInsteadInterstitialAction(MVRiiAction action) override;
  bool AreAdsRemoved() const override;

  // Its in-play ad is the poster that the slot has.
  void ShowMirvCatalogue(const std::string& placement, const std::string& parameters) override;
  bool IsInPlayAvailable() const override { return true; }
  InPlayRevenueData GetBestLoadedInPlayAd() const override { return {.Revenue = _config.InPlayRevenue}; }
  bool ShowInPlay(const Bounds&) override { return true; }

  void TrackEvent(const MirvexEvent& event) override;

  const std::string* FindText(std::string_view key) const override;
  std::string Language() const override { return _language; }
  bool OverrideLanguage(const std::string& code) override;

 private:
  struct Offer {
    std::string place;
    RCRiiRewardItemDTO reward;
    bool fromInter = false, isDeclined = false;
  };

  Task<> ReportSteps(std::function<void(int step)> report);
  bool IsLoaded(AdKind kind);
  void SetLanguage(const std::string& code);
  Task<> BeginOffer(int seconds);
  Task<> FinishOffer(std::optional<AdKind> ad);
  void Grant(const RCRiiRewardItemDTO& reward);
  bool TrySkipInterstitial();

  Inject<Preferences> _preferences;
  LocalBackendConfig _config;
  AdScreen _adScreen;
  bool _isAdShown = false;
  OrderedMap<AdKind, int64_t> _loadedFrom;  // frames, of the ads that were asked for
  TestStore _store{_config.Store, _config.AnswerFrames};
  std::optional<RemoteConfig> _document;
  std::string _language;
  Texts _texts;
  Offer _offer;
};

}  // namespace Game::inline MirvexExtensions
