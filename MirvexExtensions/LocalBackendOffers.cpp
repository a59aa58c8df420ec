// How the local backend answers for offers, account, consent and in-play ads.
#include "Engine/App/Device.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "packages/builds/BuildInfoConfig.hpp"

namespace Game::inline MirvexExtensions {
namespace {

// In the preferences.
constexpr std::string_view SkipsKey = "Mirvex.InterstitialsToSkip", NoAdsUntilKey = "Mirvex.NoAdsUntil";
constexpr std::string_view LoggedInKey = "Mirvex.LoggedIn", ConsentKey = "Mirvex.Consent";

}  // namespace

// ---- offers

bool LocalBackend::ShowRewardInsteadInterstitial(const std::string& place, int countdown, bool fromInter) {
  // This only checks the interstitial and doesn't use it up; FinishOffer shows it later if the
  // player declines.
  if (fromInter && !IsAdAvailable(AdKind::Interstitial, place)) return false;
  // A saved skip takes the place of both the offer and the interstitial, and true tells the caller
  // that the matter is settled.
  if (fromInter && TrySkipInterstitial()) return true;
  // Leaves out isDeclined, which so returns to false for the new offer.
  _offer = {place, _config.OfferReward, fromInter};
  Run(BeginOffer(countdown > 0 ? countdown : _config.OfferSeconds), "The begin of an offer");
  return true;
}

Task<> LocalBackend::BeginOffer(int seconds) {
  co_await Frames(_config.AnswerFrames);
  // An offer in place of an interstitial always opens in full, whatever OfferBeginsAsIcon says.
  const bool isIcon = !_offer.fromInter && _config.OfferBeginsAsIcon;
  OnRewardInsteadInterstitialUiStart(isIcon ? MVRiiUiState::Icon : MVRiiUiState::Full, seconds,
                                     ToJson(_offer.reward), _offer.fromInter);
}

void LocalBackend::HandleRewardInsteadInterstitialAction(MVRiiAction action) {
  if (action == MVRiiAction::Expand) return;
  if (action == MVRiiAction::Rewarded) return Run(FinishOffer(AdKind::Rewarded), "The ad of an offer");
  // One interstitial at most, and the Timeout after it changes nothing.
  if (std::exchange(_offer.isDeclined, true)) return;
  // Declining an offer that replaced an interstitial brings that interstitial; declining one that
  // stood alone just ends it.
  const bool hasAd = action == MVRiiAction::Interstitial || _offer.fromInter;
  Run(FinishOffer(hasAd ? std::optional(AdKind::Interstitial) : std::nullopt), "The end of an offer");
}

Task<> LocalBackend::FinishOffer(std::optional<AdKind> ad) {
  // A copy, because a new offer can overwrite _offer during the waits below.
  const Offer offer = _offer;
  co_await NextFrame();  // the pop-up is hidden by then
  if (ad == AdKind::Rewarded)
    co_await Until([this] {
      // With rewarded ads set to none the wait ends at once, as nothing would ever load, and
      // ShowAd then refuses. Otherwise asking IsLoaded also starts the loading.
      return _config.RewardedAds == RewardedAds::none || (!_isAdShown && IsLoaded(AdKind::Rewarded));
    });
  auto closed = std::make_shared<Promised<bool>>();
  // The promise is awaited only if ShowAd accepts, since after a refusal nobody would set it. It
  // is shared with the callback, which may run before ShowAd returns.
  const bool isWatched = ad && ShowAd(*ad, offer.place, [closed](bool earned) { closed->Set(earned); }) &&
                         co_await closed->Get();
  // Closing an interstitial can report true as well, but only the rewarded ad earns the reward.
  if (isWatched && ad == AdKind::Rewarded) Grant(offer.reward);
  OnRewardInsteadInterstitialOver();
}

// Skips add up: 2 left and an amount of 3 make 5. Ad-free time is counted in seconds from now and
// replaces an earlier end. Other types are only announced, so a listener has to hand them out.
void LocalBackend::Grant(const RCRiiRewardItemDTO& reward) {
  if (reward.type == MVRiiRewardType::Skip)
    _preferences->SetInt(SkipsKey, _preferences->GetInt(SkipsKey) + reward.amount);
  if (reward.type == MVRiiRewardType::RemoveAd)
    _preferences->SetInt(NoAdsUntilKey,
                         World::Current().Clock().UtcTicks() + reward.duration * Clock::TicksPerSecond);
  OnRewardInsteadInterstitialReceived(ToJson(reward));
}

// Spends one saved skip and announces it. True means that the caller must show no interstitial.
bool LocalBackend::TrySkipInterstitial() {
  const int64_t skips = _preferences->GetInt(SkipsKey);
  if (skips <= 0) return false;
  _preferences->SetInt(SkipsKey, skips - 1);
  OnRewardInsteadInterstitialUiStart(MVRiiUiState::SkipNotification, 0, "", true);
  return true;
}

bool LocalBackend::AreAdsRemoved() const {
  const int64_t until = _preferences->GetInt(NoAdsUntilKey);
  // The end is a UTC time, so the ad-free span also runs on while the game is closed.
  return until > 0 && World::Current().Clock().UtcTicks() < until;
}

// ---- account and consent

bool LocalBackend::IsMirvAuthLoggedIn() const { return _preferences->GetInt(LoggedInKey) != 0; }

void LocalBackend::SetLoggedIn(bool isLoggedIn) {
  // Stored first, so that listeners who ask IsMirvAuthLoggedIn get the new state.
  _preferences->SetInt(LoggedInKey, isLoggedIn);
  OnLogInStateChanged(isLoggedIn);
}

std::optional<bool> LocalBackend::Consent() const {
  // A stored 0 is a refusal, a missing key means not yet answered.
  return _preferences->Has(ConsentKey) ? std::optional(_preferences->GetInt(ConsentKey) != 0) : std::nullopt;
}

void LocalBackend::SetConsent(bool isGiven) {
  _preferences->SetInt(ConsentKey, isGiven);
  // A refusal is stored without any event.
  if (isGiven) OnConsentGiven();
}

void LocalBackend::RevokeGdprConsent() {
  // Deleted and not set to 0, so that Consent() is unanswered again.
  _preferences->Delete(ConsentKey);
  OnConsentRevoked();
}

// ---- promotion

RuntimeInfo LocalBackend::GetRuntimeInfo() const {
  // The language is empty until Start has chosen one.
  return {.version = BuildInfoConfig::Instance().BuildAppVersion,
          .deviceOs = Device::OperatingSystem(),
          .deviceModel = Device::Model(),
          .language = _language};
}

// Opens nothing; the request only appears in the log.
void LocalBackend::ShowMirvCatalogue(const std::string& placement, const std::string& parameters) {
  Log::Ads::Info("The publisher's catalogue for {0}: {1}", placement, parameters);
}

}  // namespace Game::inline MirvexExtensions
