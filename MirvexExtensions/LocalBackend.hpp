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
  std::string SupportPage, PrivacyPolicyLink;  // the settings have a button for each that isn't empty
};
BOOST_DESCRIBE_STRUCT(LocalBackendConfig, (),
                      (RewardedAds, Interstitials, Store, SupportPage, PrivacyPolicyLink))

// The SDK on a desktop, without any network: document and texts ship with the game, events go to the log, and
// an ad is a calm screen of our own. Its store charges nothing.
class LocalBackend final : public MirvexBackend {
 public:
  // Shows that screen, and calls back when it is closed: whether the player stayed to the end.
  using AdScreen = std::function<void(AdKind kind, std::function<void(bool earned)> onClosed)>;

  LocalBackend();
  LocalBackendConfig& Config() { return _config; }

  // Whoever can draw it sets it. Until then rewards are given at once.
  void SetAdScreen(AdScreen screen) { _adScreen = std::move(screen); }

  void Start(std::function<void(int step)> report) override;
  const RemoteConfig* Document() const override { return _document ? &*_document : nullptr; }

  bool HasInterstitials() const override { return _config.Interstitials; }
  bool IsAdAvailable(AdKind kind, const std::string& place) override;
  bool ShowAd(AdKind kind, const std::string& place, std::function<void(bool)> onClosed) override;

  TestStore& Store() override { return _store; }
  std::string SupportPage() const override { return _config.SupportPage; }
  std::string PrivacyPolicyLink() const override { return _config.PrivacyPolicyLink; }

  void TrackEvent(std::string_view name, std::string_view tag, int number, int64_t score) override;

  const std::string* FindText(std::string_view key) const override;
  std::string Language() const override { return _language; }
  bool OverrideLanguage(const std::string& code) override;

 private:
  void SetLanguage(const std::string& code);

  Inject<Preferences> _preferences;
  LocalBackendConfig _config;
  AdScreen _adScreen;
  TestStore _store{_config.Store};
  std::optional<RemoteConfig> _document;
  std::string _language;
  Texts _texts;
};

}  // namespace Game::inline MirvexExtensions
