#include "MirvexExtensions/Promo/CrossPromoService.hpp"

#include <fmt/ranges.h>

#include <nlohmann/json.hpp>

#include <set>

#include "Engine/App/Device.hpp"
#include "Engine/Core/SystemRandom.hpp"
#include "Engine/Data/Settings.hpp"
#include "Engine/Net/Address.hpp"
#include "Engine/Net/Browser.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/World/Waits.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "MirvexExtensions/MirvexDebug.hpp"

namespace Game::inline MirvexExtensions {
namespace {

namespace fs = std::filesystem;

constexpr int ConfigSeconds = 3, DownloadSeconds = 3, TrackingSeconds = 5;
constexpr std::string_view CreativePrefix = "crosspromo_", VideoEnding = ".mp4";
constexpr const char *Bundle = "armoured-train", *CataloguePlacement = "crosspromo";

// An id becomes a part of a file's name.
bool IsSafeId(const std::string& id) {
  return !id.empty() && id.size() <= 100 && id.find('~') == id.npos && PercentEncode(id) == id;
}

// No links and no folders.
std::vector<std::string> PlainFilesOfDataFolder() {
  std::vector<std::string> names;
  std::error_code missing;
  for (const auto& file : fs::directory_iterator(Folders::Data(), missing))
    if (file.is_regular_file() && !file.is_symlink()) names.push_back(file.path().filename());
  std::ranges::sort(names);
  return names;
}

bool IsCached(const CrossPromoResponseLine& line) {
  return std::ranges::count(PlainFilesOfDataFolder(), line.GetLocalName()) > 0;
}

// Some stores have numbers for ids, and some servers texts for prices.
std::string WithExpectedTypes(const std::string& answer) {
  using Json = nlohmann::json;
  Json read = Json::parse(answer, nullptr, false);
  if (!read.is_object() || !read.contains("lines") || !read["lines"].is_array()) return answer;
  for (Json& line : read["lines"]) {
    if (!line.is_object()) continue;
    for (auto& [key, value] : line.items()) {
      if (key != "cpm" && value.is_number()) value = value.dump();
      if (key != "cpm" || !value.is_string()) continue;
      if (Json number = Json::parse(value.get<std::string>(), nullptr, false); number.is_number())
        value = number;
    }
  }
  return read.dump();
}

std::string GenerateClickId() {
  return SystemRandomText(10, "0123456789qwertyuiopasdfghjklzxcvbnmQWERTYUIOPASDFGHJKLZXCVBNM");
}

}  // namespace

CrossPromoService::CrossPromoService() : Config(LoadSettings<CrossPromoConfig>("Mirvex/CrossPromoConfig")) {}

// ---- the start

void CrossPromoService::Init() {
  if (Config.Host.empty()) return;
  if (std::exchange(_wasInitialized, true)) return MirvexDebug::Log("[CrossPromo] init was started earlier.");
  if (!IsPrivateWay(Config.Host))
    return Console::Error("[CrossPromo] The host is not https, so nothing is promoted.");
  if (!VideoPlayer::CanPlay())
    return Console::Message("[CrossPromo] ffmpeg is not installed, so no videos are shown.");
  Run(InitRoutine(), "The start of the promotion");
}

Task<> CrossPromoService::InitRoutine() {
  // Also what a program that was killed during a download has left.
  RemoveCachedCreatives([](const std::string& name) {
    return name.starts_with("mirvpromo_") || (name.starts_with(CreativePrefix) && name.ends_with(".new"));
  });
  MirvexDebug::Log("Getting cross promo config from " + GetUrl());
  const NetworkService::Answer answer =
      co_await _network->Post(GetUrl(), ConfigSeconds, GetCachedExternalIds());
  if (!answer.error.empty() || answer.body.empty()) co_return;
  co_await ProcessingCrossPromoResponse(answer.body);
  _isInitialized = true;
  OnReady();
}

std::string CrossPromoService::GetUrl() const {
  const RuntimeInfo info = _backend->GetRuntimeInfo();
  return Config.Host + "/promo/v1?" +
         EncodeForm({{"bundle", Bundle},
                     {"os", "android"},
                     {"idfa", info.idfa},
                     {"device_id", info.idfv},
                     {"lang", info.language},
                     {"mirvex", std::to_string(Mirvex::Version)},
                     {"_", std::to_string(SystemRandomNumber(100'000'000, 899'999'999))},
                     {"memory", std::to_string(Device::MemoryMegabytes())},
                     {"device_os", info.deviceOs},
                     {"device_name", info.deviceModel}});
}

std::string CrossPromoService::GetCachedExternalIds() {
  _cachedExternalIds.clear();
  for (const std::string& name : PlainFilesOfDataFolder())
    if (name.starts_with(CreativePrefix) && name.ends_with(VideoEnding))
      _cachedExternalIds.push_back(
          name.substr(CreativePrefix.size(), name.size() - CreativePrefix.size() - VideoEnding.size()));
  return _cachedExternalIds.empty() ? "" : ToJson(_cachedExternalIds);
}

Task<> CrossPromoService::ProcessingCrossPromoResponse(std::string answer) {
  std::optional<CrossPromoResponse> response;
  try {
    response = FromJsonStrictly<std::optional<CrossPromoResponse>>(WithExpectedTypes(answer));
  } catch (const DataError& error) {
    co_return HandleError(
        fmt::format("Error parsing response. Message: {0}, Data Size: {1}", error.what(), answer.size()));
  }
  std::vector<std::string> ids;
  for (const Line& line : response.value_or(CrossPromoResponse()).Lines) {
    if (!IsSafeId(line.ExternalId)) {
      HandleError("A line is dropped: its external_id can't be a file's name.");
      continue;
    }
    _lines.push_back(line);
    ids.push_back(line.ExternalId);
  }
  const std::string config = response ? ToJson(ids) : "null";
  _backend->TrackEvent({.name = "cross_config", .extra1 = config});
  MirvexDebug::Log("Cross config: - " + config);

  UpdateCachedCreatives();
  co_await DownloadCrossPromoCreatives();
  CheckAppInstalledAndCachedCreatives();
}

void CrossPromoService::UpdateCachedCreatives() {
  if (_lines.empty()) return;
  for (const std::string& id : _cachedExternalIds)
    if (!std::ranges::count(_lines, id, &Line::ExternalId))
      RemoveCachedCreatives([&](const std::string& name) {
        return name == fmt::format("{}{}{}", CreativePrefix, id, VideoEnding);
      });
}

void CrossPromoService::RemoveCachedCreatives(const std::function<bool(const std::string&)>& isUnwanted) try {
  for (const std::string& name : PlainFilesOfDataFolder())
    if (isUnwanted(name)) fs::remove(Folders::Data() / name);
} catch (const fs::filesystem_error& error) {
  HandleError(std::string("Removing creatives from cache exception ") + error.what());
}

Task<> CrossPromoService::DownloadCrossPromoCreatives() {
  if (_lines.empty())
    co_return MirvexDebug::LogWarning("[CrossPromo][DownloadCrossPromoCreatives] lines is empty");
  Titles downloaded;
  std::set<std::string> seen;
  for (const Line& line : _lines) {
    // A consent that was taken back may be given again.
    co_await Until([this] { return _backend->AllowsPromotion(); });
    if (!seen.insert(line.ExternalId).second || IsCached(line)) continue;
    if (line.WasInstalled) {
      MirvexDebug::Log("app_title: " + line.AppTitle + " with " + line.ExternalId + " already installed.");
      continue;
    }
    NetworkService::Answer creative = co_await _network->GetAsByteArray(line.CreativeUrl, DownloadSeconds);
    if (!creative.error.empty() || creative.body.empty()) {
      MirvexDebug::LogError(fmt::format("Download error: {}. (external_id: {}, creative_url: {}).",
                                        creative.error.empty() ? "False" : "True", line.ExternalId,
                                        line.CreativeUrl));
      continue;
    }
    try {
      const FileSystemService file(line.GetLocalName());
      co_await file.SaveFile(std::move(creative.body));
      downloaded[line.ExternalId] = line.AppTitle;
    } catch (const std::exception& error) {
      HandleError(fmt::format("[DownloadCrossPromoCreatives] Error saving file. Line: {0}, Exception: {1}",
                              line.CreativeUrl, error.what()));
    }
  }
  TrackEvent("cross_downloaded", downloaded, "No downloaded cross promo creatives", "Download creatives");
}

void CrossPromoService::CheckAppInstalledAndCachedCreatives() {
  if (_lines.empty())
    return MirvexDebug::LogWarning(
        "[CrossPromo][CheckAppInstalledAndCachedCreatives] Cross promo lines are empty.");
  OrderedMap<std::string, std::vector<Line*>> groups;
  for (Line& line : _lines) groups[line.ExternalId].push_back(&line);
  Titles installed, cached;
  for (auto& [id, group] : groups) {
    std::vector<std::string> titles;
    for (const Line* line : group)
      if (!line->AppTitle.empty() && !std::ranges::count(titles, line->AppTitle))
        titles.push_back(line->AppTitle);
    const bool isInstalled = std::ranges::any_of(group, [&](Line* line) {
      return !line->AppScheme.empty() && _backend->IsAppInstalled(line->AppScheme);
    });
    const bool isCached = std::ranges::any_of(group, [](Line* line) { return IsCached(*line); });
    for (Line* line : group) line->WasInstalled |= isInstalled, line->WasLoaded |= isCached;
    if (isInstalled) installed[id] = fmt::format("{}", fmt::join(titles, ", "));
    if (isCached) cached[id] = fmt::format("{}", fmt::join(titles, ", "));
  }
  TrackEvent("cross_installed", installed, "No installed apps", "Installed apps");
  TrackEvent("cross_cached", cached, "No cached creatives", "Cached creatives");
}

// ---- showing

const CrossPromoResponseLine* CrossPromoService::GetNextReadyLine() const {
  if (!_backend->AllowsPromotion()) return nullptr;
  for (size_t step = 1; _isInitialized && step <= _lines.size(); ++step)
    if (const Line& line = _lines[size_t(_currentLine + int(step)) % _lines.size()]; line.IsReady())
      return &line;
  return nullptr;
}

void CrossPromoService::Show(SceneObject& promoArea, BaseButton& button, VideoPlayer& videoPlayer,
                             const Line* line) {
  if (!_isInitialized) return MirvexDebug::LogWarning("[CrossPromo] service not initialized.");
  _promoAreaObject = promoArea;
  _videoPlayer = videoPlayer;
  if (!IsAvailable()) return;
  if (!line) line = GetNextReadyLine();
  auto found = std::ranges::find_if(_lines, [line](const Line& own) { return &own == line; });
  if (found == _lines.end()) return MirvexDebug::LogWarning("[CrossPromo][Show] Cross promo line not found.");
  _currentLine = int(found - _lines.begin());
  _isClickProcessing = false;
  _click = button.OnClicked.Connect(this, &CrossPromoService::Click);
  promoArea.SetActive(true);

  if (!videoPlayer.IsActive()) {
    const std::string reasons = std::string(videoPlayer.Object().IsActiveInScene()
                                                ? ""
                                                : "VideoPlayer object is not active in the hierarchy; ") +
                                (videoPlayer.Object().IsActive() ? "" : "VideoPlayer object is inactive; ") +
                                (videoPlayer.IsEnabled() ? "" : "VideoPlayer is disabled; ");
    MirvexDebug::LogError("[CrossPromo][Show] VideoPlayer cannot play. " + reasons);
    return _backend->TrackEvent({.name = "cross_error", .extra1 = "Show failed. " + reasons});
  }
  _backend->TrackEvent({.name = "cross_show", .extra1 = line->AppTitle, .extra2 = line->ExternalId});
  MirvexDebug::Log("[CrossPromo] Show: " + line->AppTitle + " - " + line->ExternalId);
  if (line->HasCatalog) _backend->TrackMirvCatalogueOffer(CataloguePlacement);
  Run(TrackImpression(line->ImpressionUrl), "An impression");
  videoPlayer.Play(Folders::Data() / line->GetLocalName());
}

void CrossPromoService::Hide() {
  _click.Disconnect();
  if (auto player = std::exchange(_videoPlayer, {})) player->Stop();
  if (auto area = std::exchange(_promoAreaObject, {})) area->SetActive(false);
}

Task<> CrossPromoService::TrackImpression(std::string url) {
  const NetworkService::Answer answer = co_await _network->GetAsString(url, TrackingSeconds);
  if (!answer.error.empty())
    MirvexDebug::LogError("[CrossPromo] TrackImpression NetworkError: " + answer.error);
  if (!answer.body.empty()) MirvexDebug::Log("[CrossPromo]: " + answer.body);
}

void CrossPromoService::OnVideoPlayerError(const std::string& message) {
  MirvexDebug::LogError("[CrossPromo][OnVideoPlayerError] " + message);
  if (_promoAreaObject) _promoAreaObject->SetActive(false);
  _backend->TrackEvent({.name = "cross_error", .extra1 = message});
  if (!_videoPlayer || _videoPlayer->HasShownFrame() || _currentLine < 0) return;
  const std::string file = _lines[size_t(_currentLine)].GetLocalName();
  RemoveCachedCreatives([&](const std::string& name) { return name == file; });
  for (Line& line : _lines) line.WasLoaded &= line.GetLocalName() != file;
}

// ---- clicks

void CrossPromoService::Click() {
  if (!_promoAreaObject || !_promoAreaObject->IsActive() || _isClickProcessing || _currentLine < 0) return;
  const Line& line = _lines[size_t(_currentLine)];
  _backend->TrackEvent({.name = "cross_click", .extra1 = line.AppTitle, .extra2 = line.ExternalId});
  if (line.HasCatalog) return _backend->ShowMirvCatalogue(CataloguePlacement, line.CatalogParams);
  _isClickProcessing = true;
  const std::string clickId = GenerateClickId();
  _backend->TrackEvent({.name = "cross_click_id", .extra1 = clickId, .extra2 = line.ExternalId});
  Run(ClickRoutine(line, line.ClickUrl + "&click_id=" + clickId), "A click on the promotion");
}

// With a copy of its line: another one may be shown before the request is over.
Task<> CrossPromoService::ClickRoutine(Line line, std::string clickUrl) {
  co_await _http->Send({.address = clickUrl, .timeoutSeconds = TrackingSeconds, .mostRedirects = 0});
  if (!line.ResultUrl.empty())
    OpenInBrowser(line.ResultUrl);
  else if (!Config.StorePage.empty())
    OpenInBrowser(Config.StorePage + PercentEncode(line.AppStoreId));
  _isClickProcessing = false;
}

// ---- reports

void CrossPromoService::TrackEvent(const std::string& eventName, const Titles& dictionary,
                                   const std::string& extraMessage, const std::string& log) {
  const std::string extra = dictionary.empty() ? extraMessage : ToJson(dictionary);
  _backend->TrackEvent({.name = eventName, .extra1 = extra});
  MirvexDebug::Log("[CrossPromo] " + log + ": - " + extra);
}

void CrossPromoService::HandleError(const std::string& errorMessage, const std::string& extra) {
  MirvexDebug::LogError("[CrossPromo]" + errorMessage);
  _backend->TrackEvent({.name = "mv_sdk_exception", .extra1 = errorMessage, .extra2 = extra});
}

}  // namespace Game::inline MirvexExtensions
