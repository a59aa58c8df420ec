#include "MirvexExtensions/Mirvex.hpp"

#include "Engine/Core/Console.hpp"

namespace Game::inline MirvexExtensions {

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
  if (std::exchange(_started, true))
    return Console::Error("Mirvex Initialize method has already been called.");
  _config = std::move(config);
  _config.disableAutoBanner = true;
  _backend->Start([this](int step) {
    if (step >= 1 && step <= 7) _initState = EInitState(step - 1);
  });
}

const MirvexGameConfig& Mirvex::gameConfig() const {
  static const MirvexGameConfig none;
  const RemoteConfig* document = _backend->Document();
  return document ? document->game_settings : none;
}

void Mirvex::showRewarded(const std::string& place, std::function<void(bool)> onClosed) {
  if (!_ads.Show(AdKind::Rewarded, place, onClosed)) onClosed(false);
}

bool Mirvex::isInterstitialAvailable(const std::string& place, int) {
  return _ads.IsAvailable(AdKind::Interstitial, place);
}

bool Mirvex::showInterstitial(const std::string& place, std::function<void()> onClosed) {
  return _ads.Show(AdKind::Interstitial, place, [onClosed](bool) {
    if (onClosed) onClosed();
  });
}

void Mirvex::trackLevelStarted(std::string_view tag, int level) {
  _backend->TrackEvent("level_started", tag, level, 0);
}
void Mirvex::trackLevelCompleted(std::string_view tag, int level, int64_t score) {
  _backend->TrackEvent("level_completed", tag, level, score);
}
void Mirvex::trackLevelFailed(std::string_view tag, int level, int64_t score) {
  _backend->TrackEvent("level_failed", tag, level, score);
}
void Mirvex::trackLevelStageStarted(std::string_view tag, int stage) {
  _backend->TrackEvent("level_stage_started", tag, stage, 0);
}
void Mirvex::trackLevelStageCompleted(std::string_view tag, int stage, int64_t score) {
  _backend->TrackEvent("level_stage_completed", tag, stage, score);
}
void Mirvex::trackLevelStageFailed(std::string_view tag, int stage, int64_t score) {
  _backend->TrackEvent("level_stage_failed", tag, stage, score);
}

std::string Mirvex::getLocalizedString(std::string_view key) const {
  const std::string* text = _backend->FindText(key);
  return text ? *text : "";
}

}  // namespace Game::inline MirvexExtensions
