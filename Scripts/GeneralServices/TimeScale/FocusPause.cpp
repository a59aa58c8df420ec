#include "Scripts/GeneralServices/TimeScale/FocusPause.hpp"

#include "Engine/App/App.hpp"

namespace Game::inline TimeScale {

FocusPause::FocusPause() {
  if (!_app) return;
  auto notice = [this](bool hasFocus) {
    _hasFocus = hasFocus;
    _pause = hasFocus ? GamePause() : GamePause(*_timeScale);
    if (!_timeScale->IsGamePaused()) OnPlayGoesOn();
  };
  _onFocus = _app->OnFocus.Connect(notice);
  if (!_app->HasFocus()) notice(false);  // lost while the game loads, or never had
}

}  // namespace Game::inline TimeScale
