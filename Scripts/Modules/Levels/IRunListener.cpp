/*
 * Calls one moment on the listeners of the game scene's parent container, then on the scene's own;
 * without a game scene nobody is called.
 */
#include "Scripts/Modules/Levels/IRunListener.hpp"

#include "Scripts/Game.hpp"

namespace Game::inline Levels {

void TellRunListeners(void (IRunListener::*moment)()) {
  Container* scene = Container::Game();
  if (!scene) return;
  for (Container* container : {scene->Parent(), scene})
    for (IRunListener* listener : container ? container->All<IRunListener>() : std::vector<IRunListener*>())
      (listener->*moment)();
}

}  // namespace Game::inline Levels
