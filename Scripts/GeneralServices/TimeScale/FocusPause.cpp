#include "Scripts/GeneralServices/TimeScale/FocusPause.hpp"

#include "Engine/App/App.hpp"

namespace Game::inline TimeScale {

FocusPause::FocusPause() {
  if (!_app) return;
  _onFocus = _app->OnFocus.Connect([this](bool hasFocus) {
    _hasFocus = hasFocus;
    _pause = hasFocus ? GamePause() : GamePause(*_timeScale);
    if (!_timeScale->IsGamePaused()) OnPlayGoesOn();
  });
}

}  // namespace Game::inline TimeScale
