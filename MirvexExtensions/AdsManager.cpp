/*
 * Asks the backend for ads and shows them one at a time. Availability answers are kept briefly for
 * each kind and place, and a running number ties each close callback to its show.
 */
#include "MirvexExtensions/AdsManager.hpp"

#include "Engine/World/World.hpp"
#include "MirvexExtensions/MirvexAssets.hpp"
#include "MirvexExtensions/MirvexDebug.hpp"

namespace Game::inline MirvexExtensions {
namespace {

constexpr double AnswerHolds = 0.5;  // real seconds

}  // namespace

AdsManager::AdsManager() = default;

bool AdsManager::IsAvailable(AdKind kind, const std::string& place) {
  double now = World::Current().Clock().UnscaledTime();
  // A new entry holds until 0, so the backend is asked at once. An answer from second 10 serves
  // until 10.5, with a warning for each repeat.
  Answer& answer = _answers[{kind, place}];
  if (now < answer.holdsUntil) {
    MirvexDebug::LogWarning("Method Is" + EnumName(kind) +
                            "Available is called more than once within 500 ms.");
  } else {
    answer = {now + AnswerHolds, _backend->IsAdAvailable(kind, place)};
  }
  return answer.available;
}

bool AdsManager::Show(AdKind kind, const std::string& place, std::function<void(bool)> onClosed) {
  if (IsShowing() || !IsAvailable(kind, place)) return false;
  // Set before the backend is called, so a callback that comes during the call finds its number.
  int number = _shown = ++_shows;
  bool accepted = _backend->ShowAd(kind, place, [this, kind, number, onClosed](bool earned) {
    if (_shown != number) return;  // closed before
    // Cleared before onClosed runs, so that this show no longer counts as running there.
    _shown = 0;
    MirvexDebug::Log("AdsManager.On" + EnumName(kind) + "Closed: rewarded=" + (earned ? "True" : "False"));
    onClosed(earned);
  });
  if (accepted)
    _answers.clear();
  else
    _shown = 0;
  return accepted;
}

bool AdsManager::ShowInterstitial(const std::string& place, std::function<void()> onClose,
                                  std::function<void()> onShow) {
  if (IsShowing() || !IsAvailable(AdKind::Interstitial, place)) return false;
  if (onShow) onShow();
  // Show calls its callback unchecked, so the wrapper is what allows an empty onClose.
  return Show(AdKind::Interstitial, place, [onClose](bool) {
    if (onClose) onClose();
  });
}

}  // namespace Game::inline MirvexExtensions
