#pragma once
#include "Engine/World/World.hpp"
#include "MirvexExtensions/MirvexBackend.hpp"
#include "Scripts/GeneralServices/TimeScale/FocusPause.hpp"

namespace Game::inline MirvexExtensions {

// Seconds of real time. They stand still while the window lacks the focus or an ad covers the game, and in
// the frame in which it comes back.
class Countdown {
 public:
  void Start(float seconds) {
    _duration = _remainingTime = std::max(seconds, 0.0f);
    _shouldSkipUpdate = false;
  }
  // Once a frame.
  void Step() {
    const bool stands = !_focus->HasFocus() || _backend->IsAdShown();
    if (std::exchange(_shouldSkipUpdate, stands) || stands) return;
    _remainingTime = std::max(_remainingTime - World::Current().Clock().UnscaledFrameSeconds(), 0.0f);
  }

  bool IsOver() const { return _remainingTime <= 0; }
  float Remaining() const { return _remainingTime; }
  float Duration() const { return _duration; }

 private:
  Inject<FocusPause> _focus;
  Inject<MirvexBackend> _backend;
  float _duration = 0, _remainingTime = 0;
  bool _shouldSkipUpdate = false;
};

}  // namespace Game::inline MirvexExtensions
