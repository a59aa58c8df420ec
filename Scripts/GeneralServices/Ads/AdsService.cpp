/*
 * Pays for a reward with a ticket or else with an ad, and shows interstitials to those who should
 * get them. A reward request is a shared promise that the ad, a timeout or a page change can
 * settle, while the service itself holds it weakly. Watch runs beside TryShowReward, which waits
 * for the promise alone.
 */
#include "Scripts/GeneralServices/Ads/AdsService.hpp"

#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline Ads {
namespace {

constexpr double TIME_FOR_WAITING_ADS = 3;  // real seconds

}  // namespace

void AdsService::Initialize() {
  if (_toolbar) _onPage = _toolbar->OnPageChanged.Connect(this, &AdsService::StopRewardLoading);
}

// Only this task keeps the request alive, so another one can follow as soon as it ends, however it ends.
Task<bool> AdsService::TryShowReward(std::string place, std::function<void()> onLoading,
                                     std::function<bool()> isWanted) {
  // A live request means another call is still under way, so this one is refused.
  if (!_request.expired()) co_return false;
  Answer answer = std::make_shared<Promised<bool>>();
  _request = answer;
  if (TrySpendTicket()) co_return true;
  if (_ticketsShortage && !_adsDebug->Disabled()) {
    // The offer may bring tickets, hence the second try at spending one. A page change settles the
    // answer and ends the wait early.
    co_await Any(_ticketsShortage->HandleShortage(), answer->Get());
    if (answer->IsOver()) co_return false;
    if (TrySpendTicket()) co_return true;
  }
  if (onLoading) onLoading();
  OnRewardStarted();
  Task<> watching = Watch(place, answer, isWanted);
  Run(watching, "Showing an ad");
  // The request ends with its caller, so no ad plays after the caller is gone.
  struct End {
    Task<>& watching;
    const Event<>& ended;
    ~End() {
      // Runs also when the waiting coroutine is destroyed, so OnRewardEnded is raised then too.
      watching.End();
      ended();
    }
  } end{watching, OnRewardEnded};
  co_return co_await answer->Get();
}

bool AdsService::TrySpendTicket() {
  if (_adsDebug->Disabled() || !_tickets->HasEnoughCurrency(1)) return false;
  _tickets->Spend(1);
  return true;
}

Task<> AdsService::Watch(std::string place, Answer answer, std::function<bool()> isWanted) {
  if (_adsDebug->Disabled()) co_return answer->Set(true);
  if (!_network->IsReachable()) co_return Fail(*answer);
  const Clock& clock = World::Current().Clock();
  double deadline = clock.UnscaledTime() + TIME_FOR_WAITING_ADS;
  while (!_mirvex->isRewardedAvailable(place)) {
    co_await NextFrame();
    if (answer->IsOver()) co_return;
    // A caller who lost interest gets a plain false, without the message about the connection.
    if (isWanted && !isWanted()) co_return answer->Set(false);
    if (clock.UnscaledTime() >= deadline) co_return Fail(*answer);
  }
  // The weak pointer drops an answer that comes too late, and keeps the ad's callback from holding
  // the request alive, which would block the next one.
  _mirvex->showRewarded(place, [request = std::weak_ptr(answer)](bool earned) {
    if (Answer answer = request.lock()) answer->Set(earned);
  });
}

void AdsService::Fail(Promised<bool>& answer) {
  answer.Set(false);
  // Runs on its own, so the caller has its answer without waiting for the message to close.
  if (_badConnection) Run(_badConnection->ShowBadConnection(), "Telling that there is no connection");
}

void AdsService::StopRewardLoading() {
  if (Answer answer = _request.lock()) answer->Set(false);
}

bool AdsService::WantsInterstitials() const {
  return _common->Model().IsRateUsShown && !_shop->Model().IsNoAdsActive(_calendar->UtcNow());
}

bool AdsService::IsInterstitialAvailable(const std::string& place) {
  return WantsInterstitials() && _network->IsReachable() && _mirvex->isInterstitialAvailable(place);
}

bool AdsService::TryShowInterstitial(const std::string& place, std::function<void()> onClosed) {
  if (!_adsDebug->Disabled() && WantsInterstitials() && _mirvex->isInterstitialAvailable(place)) {
    bool shown = _mirvex->showInterstitial(place, onClosed);
    if (shown) OnInterstitialShown();
    return shown;
  }
  // With no ad to try, onClosed runs at once, so a caller can put its next step there.
  if (onClosed) onClosed();
  return false;
}

}  // namespace Game::inline Ads
