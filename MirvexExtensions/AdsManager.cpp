#include "MirvexExtensions/AdsManager.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline MirvexExtensions {
namespace {

constexpr double AnswerHolds = 0.5;  // real seconds

}  // namespace

bool AdsManager::IsAvailable(AdKind kind, const std::string& place) {
  double now = World::Current().Clock().UnscaledTime();
  Answer& answer = _answers[{kind, place}];
  if (now < answer.holdsUntil) {
    Log("Method Is" + EnumName(kind) + "Available is called more than once within 500 ms.");
  } else {
    answer = {now + AnswerHolds, _backend->IsAdAvailable(kind, place)};
  }
  return answer.available;
}

bool AdsManager::Show(AdKind kind, const std::string& place, std::function<void(bool)> onClosed) {
  if (_shown || !IsAvailable(kind, place)) return false;
  int number = _shown = ++_shows;
  bool accepted = _backend->ShowAd(kind, place, [this, kind, number, onClosed](bool earned) {
    if (_shown != number) return;  // closed before
    _shown = 0;
    Log("AdsManager.On" + EnumName(kind) + "Closed: rewarded=" + (earned ? "True" : "False"));
    onClosed(earned);
  });
  if (accepted)
    _answers.clear();
  else
    _shown = 0;
  return accepted;
}

// The SDK's own lines are for those who look into it.
void AdsManager::Log(const std::string& line) const {
  const RemoteConfig* document = _backend->Document();
  if (document && document->runtime.debug > 0) Console::Message("[Mirvex]: {}", line);
}

}  // namespace Game::inline MirvexExtensions
