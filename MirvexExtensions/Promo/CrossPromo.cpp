/*
 * Fills one slot on the screen with a cross-promotion video or an in-play ad and renews it after a
 * timeout. Show clears the slot, lets ShowMediated choose a source by the remote inplay_type, and
 * gets back the seconds until the next filling, or 0 when nothing was shown. RefreshRoutine waits
 * that long and calls Show again. An empty slot has no timer; the readiness and consent events
 * fill it while _isWanted holds. A separate helper checks whether the slot is large enough.
 */
#include "MirvexExtensions/Promo/CrossPromo.hpp"

#include <nlohmann/json.hpp>

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/World/Waits.hpp"
#include "MirvexExtensions/MirvexDebug.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline MirvexExtensions {
namespace {

constexpr double RevenueToCpm = 100000;
constexpr double ShortestShowing = 1;  // seconds; a clip that ends at once would flood the impressions

std::string GetInPlayAdInfo(const InPlayRevenueData& ad) {
  // With exceptions off, empty or broken text gives a discarded value, which is not an object and
  // so is replaced by an empty one.
  auto info = nlohmann::json::parse(ad.AdInfo, nullptr, false);
  if (!info.is_object()) info = nlohmann::json::object();
  // emplace keeps a key that AdInfo already has, so these values only fill gaps. Revenue has to be
  // set; Mediate returns earlier when it is not.
  info.emplace("revenue", *ad.Revenue);
  info.emplace("cpm", *ad.Revenue * RevenueToCpm);
  info.emplace("force", ad.Force);
  return info.dump();
}

}  // namespace

InPlayMediationWinner InPlayMediationCalculator::ChooseWinner(double crossCpm, int crossRefreshTimeout,
                                                              double inPlayRevenue, int inPlayRefreshTimeout,
                                                              float inPlayCoef, bool force) {
  // Rates are per second of showing, and a timeout below 1 counts as 1, which rules out a division
  // by zero. Revenue 0.002 over 20 seconds gives 200 / 20 = 10; a cross CPM of 600 over 30 seconds
  // gives 20.
  const double inPlayRate = inPlayRevenue * RevenueToCpm / std::max(inPlayRefreshTimeout, 1),
               crossRate = crossCpm / std::max(crossRefreshTimeout, 1);
  // The quotient is reached only with a positive crossRate. With the rates 10 and 20 it is 0.5, so
  // in-play wins at a coefficient of 0.4 and loses at 1. Without force, an in-play rate of zero
  // loses even to a cross rate of zero.
  const bool inPlayWins =
      force || (inPlayRate > 0 && (crossRate <= 0 || inPlayRate / crossRate >= inPlayCoef));
  return inPlayWins ? InPlayMediationWinner::InPlay : InPlayMediationWinner::CrossPromo;
}

bool InPlayService::IsAvailable() const {
  return !_mirvex->remoteConfig().ads_settings.inplay_id.empty() && _backend->IsInPlayAvailable();
}

bool InPlayService::TryShow(const UIRect& promoRect) {
  if (!IsAvailable())
    return MirvexDebug::LogWarning("[InPlayService][ShowInPlay] InPlay not available."), false;
  const Bounds area = promoRect.AreaInWindow();
  MirvexDebug::Log(fmt::format(
      "[InPlayService] ShowInPlay called with: posX={:.0f}, posY={:.0f}, width={:.0f}, height={:.0f}",
      area.min.x, area.min.y, area.Size().x, area.Size().y));
  return _backend->ShowInPlay(area);
}

// ---- the slot

void CrossPromo::Init(Mirvex& mirvex, MirvexBackend& backend, CrossPromoService& service) {
  const auto type = MediationType(mirvex.remoteConfig().runtime.inplay_type);
  // InPlay alone does not use the service's lines, so the service is not started for it.
  if (backend.AllowsPromotion() && (type == MediationType::CrossPromo || type == MediationType::Mediation))
    service.Init();
}

CrossPromo& AddCrossPromo(UIParent parent) {
  auto& slot = AddBox(parent, "promotion").Size({208, 208}).Object().Add<CrossPromo>();
  slot.Build();
  return slot;
}

void CrossPromo::Build() {
  _promoRect = AddBox(*this, "area").Inactive();
  _videoPlayer = AddShade(*_promoRect, {}).Name("video").Fill(14).Object().Add<VideoPlayer>();
  _inPlayImage = AddPicture(*_promoRect, "promo-poster").Fill(14);
  _promoButton = MakeButton<StillButton>(AddPicture(*_promoRect, "promo-frame").Fill());
  // The area starts inactive, hence a search that includes inactive objects.
  _inPlayText = AddTag(*_promoRect, TagColor::Navy, "", 28)
                    .Left(-10)
                    .Top(-14)
                    .Object()
                    .FindBelow<UIText>(Search::WithInactive);
}

void CrossPromo::Created() {
  _connections += _videoPlayer->OnError.Connect(
      [this](const std::string& message) { _service->OnVideoPlayerError(message); });
  _connections += _videoPlayer->OnFinished.Connect(this, &CrossPromo::OnVideoFinished);
  _connections += _mirvex->Ads().OnAdsRemoved.Connect(this, &CrossPromo::Hide);
  // Each of these events may come while the slot is hidden, and _isWanted keeps it hidden then. A
  // revocation also goes through Show, which clears the old ad before it chooses anew.
  auto refill = [this] {
    if (_isWanted) Show();
  };
  _connections += _service->OnReady.Connect(refill);
  _connections += _backend->OnConsentRevoked.Connect(refill);
  _connections += _backend->OnConsentGiven.Connect(refill);
}

void CrossPromo::Show() {
  // Set before the choice, so a slot that stays empty now can still be filled by a later event.
  _isWanted = true;
  _refreshRoutine.End();
  HideAds();
  const int delay = ShowMediated();
  if (delay <= 0) return;
  _inPlayText->SetText(_mirvex->getLocalizedString(Localization::Publisher::AD_MARK));
  RefreshIn(float(delay));
}

void CrossPromo::Hide() {
  _isWanted = false;
  _refreshRoutine.End();
  HideAds();
}

int CrossPromo::ShowMediated() {
  if (_backend->AreAdsRemoved()) return 0;
  switch (const int type = _mirvex->remoteConfig().runtime.inplay_type; MediationType(type)) {
    case MediationType::CrossPromo:
      return TryShowCrossPromo(_service->GetNextReadyLine());
    case MediationType::InPlay:
      return TryShowInPlay();
    case MediationType::Mediation:
      return Mediate();
    case MediationType::Disabled:
      return 0;
    // The remote number is cast without a check, so a value outside the enum ends up here and
    // leaves the slot empty.
    default:
      MirvexDebug::LogWarning(fmt::format("[PromoSlot] Unsupported inplay_type: {}", type));
      return 0;
  }
}

// Settles the cases that need no comparison first. Without in-play the line decides, even a null
// one, which gives 0; without a line, or with a forced ad, in-play is tried alone. Only two
// candidates with a known revenue are compared and tracked.
int CrossPromo::Mediate() {
  const CrossPromoResponseLine* line = _service->GetNextReadyLine();
  if (!_inPlayService->IsAvailable()) return TryShowCrossPromo(line);
  const InPlayRevenueData ad = _backend->GetBestLoadedInPlayAd();
  if (!line || ad.Force) return TryShowInPlay();
  if (!ad.Revenue) return TryShowCrossPromo(line);

  const RCAdsSettingsDTO& settings = _mirvex->remoteConfig().ads_settings;
  const auto winner = InPlayMediationCalculator::ChooseWinner(line->Cpm, settings.cross_refresh_timeout,
                                                              *ad.Revenue, settings.inplay_refresh_timeout,
                                                              settings.inplay_coef, ad.Force);
  _backend->TrackEvent({.name = "mv_inplay_compare",
                        .numbers = {int(winner)},
                        .extra1 = ToJson(*line),
                        .extra2 = GetInPlayAdInfo(ad)});
  return winner == InPlayMediationWinner::InPlay ? TryShowInPlay() : TryShowCrossPromo(line);
}

int CrossPromo::TryShowCrossPromo(const CrossPromoResponseLine* line) {
  if (!line) return 0;
  _inPlayImage->Object().SetActive(false);
  _videoPlayer->Object().SetActive(true);
  // The area is handed to the service here, whereas TryShowInPlay switches it on itself.
  _service->Show(_promoRect->Object(), *_promoButton, *_videoPlayer, line);
  _isCrossPromoShown = true;
  _shownAt = World::Current().Clock().GameTime();
  // At least 1, because Show takes 0 for an empty slot and would set no timer.
  return std::max(_mirvex->remoteConfig().ads_settings.cross_refresh_timeout, 1);
}

int CrossPromo::TryShowInPlay() {
  // Asking first avoids the warning that TryShow logs when in-play is not available.
  if (!_inPlayService->IsAvailable() || !_inPlayService->TryShow(*_promoRect)) return 0;
  _videoPlayer->Object().SetActive(false);
  _inPlayImage->Object().SetActive(true);
  _promoRect->Object().SetActive(true);
  return std::max(_mirvex->remoteConfig().ads_settings.inplay_refresh_timeout, 1);
}

void CrossPromo::HideAds() {
  // Cleared first, so a finish reported while the video is being stopped does not start a new
  // timer.
  _isCrossPromoShown = false;
  _inPlayService->Hide();
  _service->Hide();
  _promoRect->Object().SetActive(false);
}

void CrossPromo::RefreshIn(float seconds) {
  // One timer at a time: this lets a finished video replace the long timeout with a shorter wait.
  _refreshRoutine.End();
  Run(_refreshRoutine = RefreshRoutine(seconds), "The next filling of the promotion's slot");
}

Task<> CrossPromo::RefreshRoutine(float seconds) {
  co_await Seconds(seconds);
  // Emptied before Show, which ends whatever _refreshRoutine holds and would otherwise end this
  // routine while it is running.
  _refreshRoutine = {};
  Show();
}

void CrossPromo::OnVideoFinished() {
  if (_isCrossPromoShown)
    RefreshIn(float(std::max(_shownAt + ShortestShowing - World::Current().Clock().GameTime(), 0.0)));
}

// ---- its size

void PromoBoxResizer::Recalculate() {
  const auto* rect = Object().Find<UIRect>();
  // The figures of the last successful run stay as they were; only the status changes.
  if (!rect) return void(status = "UIRect not found");
  const bool isOnCanvas = rect->GetCanvas();
  refRes = overrideReferenceResolution ? overrideRes : isOnCanvas ? ScreenFit::LayoutSize : Vec2{1440, 2960};
  refSource = overrideReferenceResolution ? "override" : isOnCanvas ? "ScreenFit" : "fallback (1440×2960)";
  minPx = refRes.x * MinLogicalSize / BaselineWidth;
  // Allows a quarter of a pixel on both sides: a minimum of 150.2 needs 150, and a measured 149.8
  // counts as 150. The smaller side decides the verdict.
  const float need = std::ceil(minPx - 0.25f), width = std::floor(rect->Size().x + 0.25f),
              height = std::floor(rect->Size().y + 0.25f);
  status = fmt::format("Ref {}×{} ({}) | need ≥ {} px | current {}×{} px | {}", refRes.x, refRes.y, refSource,
                       need, width, height, std::min(width, height) < need ? "TOO SMALL" : "OK");
}

}  // namespace Game::inline MirvexExtensions
