/*
 * Forwards the game's calls to the backend and the ads manager, and decides on the way what debug
 * switches and remote configuration change. init has to come first: it stores the configuration,
 * connects the listeners and only then starts the backend, whose steps move _initState on to Done.
 * Configuration is looked up in the backend's document at each call, so a reload takes effect
 * without a new init.
 */
#include "MirvexExtensions/Mirvex.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/TextFormat.hpp"
#include "MirvexExtensions/MirvexDebug.hpp"

namespace Game::inline MirvexExtensions {

// Codes must match exactly: "zh-Hant" is found, but a full locale such as "de_AT" gives Unknown.
MirvexLanguage LanguageOf(std::string_view code) {
  static const OrderedMap<std::string_view, MirvexLanguage> languages = {
      {"en", MirvexLanguage::English},
      {"de", MirvexLanguage::German},
      {"es", MirvexLanguage::Spanish},
      {"fr", MirvexLanguage::French},
      {"it", MirvexLanguage::Italian},
      {"ja", MirvexLanguage::Japanese},
      {"ko", MirvexLanguage::Korean},
      {"pt", MirvexLanguage::Portuguese},
      {"ru", MirvexLanguage::Russian},
      {"uk", MirvexLanguage::Ukrainian},
      {"zh", MirvexLanguage::Chinese},
      {"zh-Hans", MirvexLanguage::ChineseSimplified},
      {"zh-Hant", MirvexLanguage::ChineseTraditional},
  };
  const MirvexLanguage* language = languages.Find(code);
  return language ? *language : MirvexLanguage::Unknown;
}

MirvexConfig MirvexConfig::OfThisGame() {
  MirvexConfig config;
  config.appKey = MIRVEX_APP_KEY;
  return config;
}

void Mirvex::init(MirvexConfig config) {
  // A second call changes nothing, and its configuration is dropped.
  if (std::exchange(_started, true))
    return Console::Error("Mirvex Initialize method has already been called.");
  _config = std::move(config);
  // Overrides whatever the caller has set.
  _config.disableAutoBanner = true;
  _ads.Listen();
  _logInChanged = _backend->OnLogInStateChanged.Connect(
      [this](bool isLoggedIn) { _config.onLogInStateChanged(isLoggedIn); });
  // Comes last, because the backend may report steps before Start returns, and they need the
  // configuration and listeners in place.
  _backend->Start([this](int step) {
    if (step < 1 || step > 7) return;
    // Step 1 gives None and step 7 gives Done; the check above keeps other numbers out of the
    // cast.
    _initState = EInitState(step - 1);
    // Repeated at each step, since the document may arrive between two of them.
    MirvexDebug::InitDebugLogs(remoteConfig().runtime.debug > 0);
  });
}

// Before there is a document callers get a default one, so they needn't check for null.
const RemoteConfig& Mirvex::remoteConfig() const {
  static const RemoteConfig none;
  const RemoteConfig* document = _backend->Document();
  return document ? *document : none;
}

void Mirvex::ReloadConfig() {
  _backend->ReloadDocument();
  // Called after the reload, so the handler reads the new document. It is called even if none
  // could be loaded.
  _config.remoteConfigUpdated();
}

void Mirvex::showRewarded(const std::string& place, std::function<void(bool)> onClosed) {
  if (Debug.RewardedDisabled) return onClosed(true);
  // A refused ad never calls back, so the answer is given here. That is why onClosed is copied
  // into Show and not moved.
  if (!_ads.Show(AdKind::Rewarded, place, onClosed)) onClosed(false);
}

bool Mirvex::isInterstitialAvailable(const std::string& place, int) {
  return Debug.InterstitialDisabled || _ads.IsAvailable(AdKind::Interstitial, place);
}

bool Mirvex::showInterstitial(const std::string& place, std::function<void()> onClosed) {
  // Reaches the debug branch there, which calls onClosed at once and returns true.
  if (Debug.InterstitialDisabled) return showInterstitialWithPopup(place, 0, {}, std::move(onClosed));
  const std::optional<RCTovakConfigDTO>& tovak = remoteConfig().ads_settings.tovak_config;
  // An empty entry stands for every place, while an empty list forces none. With only "shop" in
  // the list, "shop" is forced and "menu" gets a plain interstitial.
  auto names = [&](const std::string& forced) { return forced.empty() || forced == place; };
  if (tovak && tovak->disable != 1 && std::ranges::any_of(tovak->force_placements, names))
    return _ads.ShowInterstitialOrRewarded(place, 0, {}, std::move(onClosed), true);
  return _ads.ShowInterstitial(place, std::move(onClosed));
}

bool Mirvex::showInterstitialWithPopup(const std::string& place, int countdown, std::function<void()> onShow,
                                       std::function<void()> onClosed) {
  if (Debug.InterstitialDisabled) {
    if (onShow) onShow();
    if (onClosed) onClosed();
    return true;
  }
  if (remoteConfig().ads_settings.mv_interstitial_popup_enabled == 0)
    return _ads.ShowInterstitial(place, std::move(onClosed), std::move(onShow));
  return _ads.ShowInterstitialWithTimerPopUp(place, countdown, std::move(onShow), std::move(onClosed));
}

void Mirvex::trackLevelStarted(std::string_view tag, int level) {
  // A start has no score, so the second number is 0.
  _backend->TrackEvent({.name = "level_started", .numbers = {level, 0}, .tag = std::string(tag)});
}
void Mirvex::trackLevelCompleted(std::string_view tag, int level, int64_t score) {
  _backend->TrackEvent({.name = "level_completed", .numbers = {level, score}, .tag = std::string(tag)});
}
void Mirvex::trackLevelFailed(std::string_view tag, int level, int64_t score) {
  _backend->TrackEvent({.name = "level_failed", .numbers = {level, score}, .tag = std::string(tag)});
}
void Mirvex::trackLevelStageStarted(std::string_view tag, int stage) {
  // Stage events carry the stage where level events carry the level, so only the name tells them
  // apart.
  _backend->TrackEvent({.name = "level_stage_started", .numbers = {stage, 0}, .tag = std::string(tag)});
}
void Mirvex::trackLevelStageCompleted(std::string_view tag, int stage, int64_t score) {
  _backend->TrackEvent({.name = "level_stage_completed", .numbers = {stage, score}, .tag = std::string(tag)});
}
void Mirvex::trackLevelStageFailed(std::string_view tag, int stage, int64_t score) {
  _backend->TrackEvent({.name = "level_stage_failed", .numbers = {stage, score}, .tag = std::string(tag)});
}

std::string Mirvex::getLocalizedString(std::string_view key, const std::vector<std::string>& values) const {
  const std::string* text = _backend->FindText(key);
  // Without values the text comes back unfilled, with its {0} still in it. An unknown key gives an
  // empty string.
  if (!text || values.empty()) return text ? *text : "";
  // Places without a value become empty: "{0} of {1}" with just "3" gives "3 of ". Values after
  // the fifth are ignored.
  auto value = [&](size_t index) { return index < values.size() ? values[index] : ""; };
  return FillText(*text, value(0), value(1), value(2), value(3), value(4));
}

}  // namespace Game::inline MirvexExtensions
