#pragma once
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"

namespace Engine {
class App;
}

namespace Game::inline TimeScale {

// The game stands still while the player is busy elsewhere.
class FocusPause {
 public:
  FocusPause();
  bool HasFocus() const { return _hasFocus; }

  Event<> OnPlayGoesOn;  // the focus is back, and nothing else holds the game

 private:
  InjectIfBound<App> _app;
  Inject<TimeScaleService> _timeScale;
  bool _hasFocus = true;
  GamePause _pause;
  Connection _onFocus;
};

}  // namespace Game::inline TimeScale
