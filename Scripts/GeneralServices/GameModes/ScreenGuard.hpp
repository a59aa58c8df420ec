#pragma once
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"

namespace Engine {
class App;
}

namespace Game::inline GameModes {

// Keeps the screen on while a run moves. A pause, which also begins when the player turns to another window,
// lets it sleep.
class ScreenGuard {
 public:
  ScreenGuard();

 private:
  void Update();

  InjectIfBound<App> _app;
  Inject<IGameContextService> _context;
  Inject<TimeScaleService> _timeScale;
  Connections _changes;
};

}  // namespace Game::inline GameModes
