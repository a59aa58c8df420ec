#include "Engine/App/X11.hpp"

#include <SDL_syswm.h>
#include <X11/extensions/scrnsaver.h>

namespace Engine::X11 {
namespace {

// Without a display for a window of another system.
auto Find(SDL_Window* window) {
  SDL_SysWMinfo system;
  SDL_VERSION(&system.version);
  bool found = SDL_GetWindowWMInfo(window, &system) && system.subsystem == SDL_SYSWM_X11;
  return found ? system.info.x11 : decltype(system.info.x11){};
}

}  // namespace

void LetScreenSleep(SDL_Window* window) {
  Display* display = Find(window).display;
  int event, error;
  if (display && XScreenSaverQueryExtension(display, &event, &error)) XScreenSaverSuspend(display, False);
}

}  // namespace Engine::X11
