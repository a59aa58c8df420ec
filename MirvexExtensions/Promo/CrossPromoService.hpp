#pragma once
#include "Engine/Video/VideoPlayer.hpp"
#include "MirvexExtensions/MirvexBackend.hpp"
#include "MirvexExtensions/Promo/PromoRequests.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline MirvexExtensions {

// The settings in Assets/Mirvex/CrossPromoConfig.json.
struct CrossPromoConfig {
  std::string Host;       // with its scheme; without a host nothing is promoted
  std::string StorePage;  // the address of a game's page, up to its id
};
BOOST_DESCRIBE_STRUCT(CrossPromoConfig, (), (Host, StorePage))

struct CrossPromoResponseLine {
  std::string ExternalId, AppTitle, AppStoreId, AppScheme, ClickUrl, ImpressionUrl, ResultUrl;
  std::string CreativeText, CreativeButton, CreativeType, CreativeUrl;
  bool HasCatalog = false;
  std::string CatalogParams;
  double Cpm = 0;
  bool WasLoaded = false, WasInstalled = false;  // set by the service

  static constexpr size_t UnstoredMembers = 2;  // the last two
  static constexpr const char* StoredKeys[][2] = {{"ExternalId", "external_id"},
                                                  {"AppTitle", "app_title"},
                                                  {"AppStoreId", "app_store_id"},
                                                  {"AppScheme", "app_scheme"},
                                                  {"ClickUrl", "click_url"},
                                                  {"ImpressionUrl", "impression_url"},
                                                  {"ResultUrl", "result_url"},
                                                  {"CreativeText", "creative_text"},
                                                  {"CreativeButton", "creative_button"},
                                                  {"CreativeType", "creative_type"},
                                                  {"CreativeUrl", "creative_url"},
                                                  {"Cpm", "cpm"},
                                                  {"HasCatalog", "hasCatalog"},
                                                  {"CatalogParams", "catalogParams"}};

  bool IsReady() const { return WasLoaded && !WasInstalled; }
  std::string GetLocalName() const {
    return "crosspromo_" + ExternalId + (CreativeType == "video" ? ".mp4" : "");
  }
};
BOOST_DESCRIBE_STRUCT(CrossPromoResponseLine, (),
                      (ExternalId, AppTitle, AppStoreId, AppScheme, ClickUrl, ImpressionUrl, ResultUrl,
                       CreativeText, CreativeButton, CreativeType, CreativeUrl, HasCatalog, CatalogParams,
                       Cpm))

struct CrossPromoResponse {
  std::vector<CrossPromoResponseLine> Lines;

  static constexpr const char* StoredKeys[][2] = {{"Lines", "lines"}};
};
BOOST_DESCRIBE_STRUCT(CrossPromoResponse, (), (Lines))

// Promotes the publisher's other games with short videos. It asks for them once a process, keeps them in the
// data folder, and reports each showing and each click.
class CrossPromoService {
 public:
  using Line = CrossPromoResponseLine;

  CrossPromoService();

  CrossPromoConfig Config;
  Event<> OnReady;

  void Init();
  bool IsAvailable() const { return GetNextReadyLine(); }
  // The lines take turns. Nothing when none is ready.
  const Line* GetNextReadyLine() const;

  // Without a line, the next one.
  void Show(SceneObject& promoArea, BaseButton& button, VideoPlayer& videoPlayer, const Line* line = nullptr);
  void Hide();
  void Click();
  // A file that never showed a frame is no film: it is deleted, and fetched anew with the next start.
  void OnVideoPlayerError(const std::string& message);

 private:
  using Titles = OrderedMap<std::string, std::string>;  // by external id

  Task<> InitRoutine();
  std::string GetUrl() const;
  std::string GetCachedExternalIds();
  Task<> ProcessingCrossPromoResponse(std::string answer);
  void UpdateCachedCreatives();
  void RemoveCachedCreatives(const std::function<bool(const std::string& name)>& isUnwanted);
  Task<> DownloadCrossPromoCreatives();
  void CheckAppInstalledAndCachedCreatives();
  Task<> TrackImpression(std::string url);
  Task<> ClickRoutine(Line line, std::string clickUrl);
  void TrackEvent(const std::string& eventName, const Titles& dictionary, const std::string& extraMessage,
                  const std::string& log);
  void HandleError(const std::string& errorMessage, const std::string& extra = "");

  Inject<MirvexBackend> _backend;
  Inject<NetworkService> _network;
  Inject<Http> _http;
  bool _wasInitialized = false, _isInitialized = false, _isClickProcessing = false;
  std::vector<Line> _lines;
  int _currentLine = -1;
  std::vector<std::string> _cachedExternalIds;
  Ref<SceneObject> _promoAreaObject;
  Ref<VideoPlayer> _videoPlayer;
  Connection _click;
};

}  // namespace Game::inline MirvexExtensions
