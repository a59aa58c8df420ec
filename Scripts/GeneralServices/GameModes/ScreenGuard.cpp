/*
 * Decides anew whether the screen stays on at each change of gameplay or pause; without a bound
 * App it connects to nothing, so Update isn't called.
 */
#include "Scripts/GeneralServices/GameModes/ScreenGuard.hpp"

#include "Engine/App/App.hpp"

namespace Game::inline GameModes {

ScreenGuard::ScreenGuard() {
  if (!_app) return;
  _changes += _context->OnGameplayChanged.Connect([this](bool) { Update(); });
  _changes += _timeScale->OnPauseStateChanged.Connect([this](bool) { Update(); });
}

void ScreenGuard::Update() { _app->KeepScreenOn(_context->IsInGameplay() && !_timeScale->IsGamePaused()); }

}  // namespace Game::inline GameModes
