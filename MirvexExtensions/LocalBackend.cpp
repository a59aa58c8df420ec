/*
 * Answers the SDK's requests from shipped files, settings and preferences. Start loads the
 * document and settles the language before it runs the steps, so whoever is told of a step already
 * finds both. An ad passes from IsAdAvailable through IsLoaded to ShowAd, with _loadedFrom and
 * _isAdShown as the state they share. Texts and document are replaced as a whole on a change of
 * language or a reload, so what was handed out from them before goes stale.
 */
#include "MirvexExtensions/LocalBackend.hpp"

#include <boost/mp11/algorithm.hpp>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Settings.hpp"
#include "Engine/Net/Browser.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/ShippedFiles.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "packages/builds/BuildInfoConfig.hpp"

namespace Game::inline MirvexExtensions {
namespace {

constexpr std::string_view LanguageKey = "Language";  // in the preferences, when the player chose one
constexpr std::string_view English = "en";

// "de" for a locale such as "de_AT.UTF-8". Chinese has a script, which goes by the region.
std::string LanguageOfLocale(std::string_view locale) {
  // Without any of these signs find_first_of gives npos, and substr then takes the whole name.
  std::string language(locale.substr(0, locale.find_first_of("_.@")));
  if (language != "zh") return language;
  for (std::string_view traditional : {"zh_TW", "zh_HK", "zh_MO"})
    if (locale.starts_with(traditional)) return "zh-Hant";
  // "zh_CN.UTF-8" and a bare "zh" both end here, while "zh_HK.UTF-8" has matched above.
  return "zh-Hans";
}

bool IsSpoken(const std::string& language) {
  std::vector<std::string> languages = TextLanguages();
  return std::find(languages.begin(), languages.end(), language) != languages.end();
}

// Goes through the described public fields and fills those that are empty here but not in the
// spares. A table with even one entry stays as it is; nothing is merged row by row.
void AddLostTables(MirvexGameConfig& tables, const MirvexGameConfig& spares) {
  using Fields = boost::describe::describe_members<MirvexGameConfig, boost::describe::mod_public>;
  boost::mp11::mp_for_each<Fields>([&](auto field) {
    // Fields without empty(), such as plain numbers, are left out at compile time, as nothing
    // tells a lost one from a real value.
    if constexpr (requires { (tables.*field.pointer).empty(); }) {
      // Leaves only the lambda, so the loop goes on with the next field.
      if (!(tables.*field.pointer).empty() || (spares.*field.pointer).empty()) return;
      Console::Error("The table {} is missing, so the program's spare is used", field.name);
      ShippedFiles::NoteLoss(field.name);
      tables.*field.pointer = spares.*field.pointer;
    }
  });
}

// The build joins it from Assets/Balance.
std::optional<RemoteConfig> LoadDocument() {
  std::string path = "Mirvex/mirvex_" MIRVEX_APP_KEY "_" + BuildInfoConfig::Instance().BuildAppVersion;
  std::optional<std::string> text = ReadResource(path);
  if (!text) {
    Console::Error("Local Mirvex config <{}> is null", path);
    return std::nullopt;
  }
  auto document = FromJson<RemoteConfig>(*text, path);
  // The spare is parsed only when its text differs, since an equal text would lack the same
  // tables.
  if (auto* spare = ShippedFiles::FindSpare(Folders::Built() / (path + ".json"));
      spare && spare->text != *text)
    AddLostTables(document.game_settings, FromJson<RemoteConfig>(spare->text, path).game_settings);
  return document;
}

std::string IfOpenable(const std::string& address) { return IsPageOrMail(address) ? address : ""; }

void ReportDeadLink(std::string_view name, const std::string& address) {
  if (!address.empty() && !IsPageOrMail(address))
    Console::Error(
        "LocalBackendConfig.json: {} '{}' can't be opened, so it counts as empty. Pages begin with "
        "https://, mail addresses with mailto:",
        name, address);
}

}  // namespace

// The first variable that is set and not empty decides: LC_ALL=fr_FR with LANG=de_DE gives "fr".
// The result may be a language the game lacks, so Start checks it.
std::string SystemLanguage() {
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
    if (const char* locale = std::getenv(variable); locale && *locale) return LanguageOfLocale(locale);
  return "";
}

// _config has to stay declared before _store, whose initializer reads it: members are built in the
// order of their declaration.
LocalBackend::LocalBackend() : _config(LoadSettings<LocalBackendConfig>("Mirvex/LocalBackendConfig")) {}

void LocalBackend::Start(std::function<void(int step)> report) {
  ReportDeadLink("SupportPage", _config.SupportPage);
  ReportDeadLink("PrivacyPolicyLink", _config.PrivacyPolicyLink);
  _document = LoadDocument();
  std::string chosen = _preferences->GetText(LanguageKey), system = SystemLanguage();
  // The fallback isn't written to the preferences, so a later start follows the system's language
  // again.
  SetLanguage(IsSpoken(chosen) ? chosen : IsSpoken(system) ? system : std::string(English));
  Run(ReportSteps(report), "The start of the publisher's services");
}

// Waits AnswerFrames before each of the seven steps, so with 10 the last comes after 70 frames.
// The callback is taken by value because the coroutine needs its own copy across the waits.
Task<> LocalBackend::ReportSteps(std::function<void(int step)> report) {
  for (int step = 1; step <= 7; ++step) {
    co_await Frames(_config.AnswerFrames);
    report(step);
  }
}

bool LocalBackend::IsAdAvailable(AdKind kind, const std::string&) {
  // Removed ads concern interstitials alone; rewarded ads stay available.
  const bool hasAds = kind == AdKind::Rewarded ? _config.RewardedAds != RewardedAds::none
                                               : _config.Interstitials && !AreAdsRemoved();
  // IsLoaded comes last because asking it starts the loading, which a kind that is switched off
  // shouldn't do.
  return hasAds && IsLoaded(kind);
}

// Asking for an ad loads it, and showing it uses it up.
bool LocalBackend::IsLoaded(AdKind kind) {
  if (_config.AnswerFrames == 0) return true;
  const int64_t now = World::Current().Clock().Frame();
  // Only the first question sets the frame. With AnswerFrames 30, an ad first asked for at frame
  // 100 is loaded from frame 130 on.
  if (!_loadedFrom.contains(kind)) _loadedFrom[kind] = now + _config.AnswerFrames;
  return now >= _loadedFrom[kind];
}

// On false onClosed is never called. On true it may already have been called before this returns.
bool LocalBackend::ShowAd(AdKind kind, const std::string& place, std::function<void(bool)> onClosed) {
  if (_isAdShown || !IsAdAvailable(kind, place)) return false;
  _loadedFrom.erase(kind);
  // A skipped interstitial still uses up the loaded ad, and is reported as closed but not earned.
  if (kind == AdKind::Interstitial && TrySkipInterstitial()) return onClosed(false), true;
  if (!_adScreen || (kind == AdKind::Rewarded && _config.RewardedAds != RewardedAds::screen))
    return onClosed(true), true;
  // Set before the screen is called, as that may close at once, and cleared before onClosed, so
  // that the callback can show another ad.
  _isAdShown = true;
  _adScreen(kind, [this, onClosed](bool earned) {
    _isAdShown = false;
    onClosed(earned);
  });
  return true;
}

std::string LocalBackend::SupportPage() const { return IfOpenable(_config.SupportPage); }
std::string LocalBackend::PrivacyPolicyLink() const { return IfOpenable(_config.PrivacyPolicyLink); }

// When loading fails the old document is gone too, and Document() gives null.
void LocalBackend::ReloadDocument() { _document = LoadDocument(); }

void LocalBackend::TrackEvent(const MirvexEvent& event) {
  Log::Analytics::Info(
      "{0}: {1}, number {2}, score {3}{4}", event.name, event.tag, event.numbers[0], event.numbers[1],
      event.extra1.empty() && event.extra2.empty() ? "" : ", " + event.extra1 + ", " + event.extra2);
}

// The pointer leads into _texts, so it mustn't be kept across SetLanguage.
const std::string* LocalBackend::FindText(std::string_view key) const {
  auto text = _texts.find(key);
  return text == _texts.end() ? nullptr : &text->second;
}

bool LocalBackend::OverrideLanguage(const std::string& code) {
  if (!IsSpoken(code)) return false;
  // Start prefers this stored code to the system's language.
  _preferences->SetText(LanguageKey, code);
  SetLanguage(code);
  return true;
}

void LocalBackend::SetLanguage(const std::string& code) {
  _language = code;
  _texts = LoadTexts(code);
  // merge adds only the keys that are still missing, so a translated text wins over the English
  // one.
  if (code != English) _texts.merge(LoadTexts(std::string(English)));  // for what the language lacks
}

}  // namespace Game::inline MirvexExtensions
