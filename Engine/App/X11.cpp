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

// Only one program may redirect what happens to the windows of a screen: its window manager.
bool IsManaged(Display* display) {
  XWindowAttributes screen;
  XGetWindowAttributes(display, DefaultRootWindow(display), &screen);
  return screen.all_event_masks & SubstructureRedirectMask;
}

}  // namespace

void LetScreenSleep(SDL_Window* window) {
  Display* display = Find(window).display;
  int event, error;
  if (display && XScreenSaverQueryExtension(display, &event, &error)) XScreenSaverSuspend(display, False);
}

void PlaceUnmanaged(SDL_Window* window, const SDL_Rect& place) {
  auto [display, id] = Find(window);
  if (!display || IsManaged(display)) return;
  XMoveResizeWindow(display, id, place.x, place.y, unsigned(place.w), unsigned(place.h));
}

}  // namespace Engine::X11
