#include "Engine/App/X11.hpp"

#include <SDL_syswm.h>
#include <X11/Xatom.h>
#include <X11/extensions/scrnsaver.h>

#include <algorithm>

namespace Engine::X11 {
namespace {

// Without a display for a window of another system.
auto Find(SDL_Window* window) {
  SDL_SysWMinfo system;
  SDL_VERSION(&system.version);
  bool found = SDL_GetWindowWMInfo(window, &system) && system.subsystem == SDL_SYSWM_X11;
  return found ? system.info.x11 : decltype(system.info.x11){};
}

// Only one program may redirect what happens to the windows of a screen: its window manager. Old ones know
// neither a full screen nor how to tell of their frames.
bool FillsScreen(Display* display) {
  XID root = DefaultRootWindow(display);
  XWindowAttributes screen;
  XGetWindowAttributes(display, root, &screen);
  if (!(screen.all_event_masks & SubstructureRedirectMask)) return false;
  Atom type;
  int format;
  unsigned long count = 0, left;
  unsigned char* data = nullptr;
  XGetWindowProperty(display, root, XInternAtom(display, "_NET_SUPPORTED", False), 0, 4096, False, XA_ATOM,
                     &type, &format, &count, &left, &data);
  auto* known = reinterpret_cast<Atom*>(data);
  bool found = std::count(known, known + count, XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", False));
  if (data) XFree(data);
  return found;
}

// Where the X server notes whether its console is shown.
Atom ConsoleShown(Display* display) { return XInternAtom(display, "XFree86_has_VT", False); }

}  // namespace

void LetScreenSleep(SDL_Window* window) {
  Display* display = Find(window).display;
  int event, error;
  if (display && XScreenSaverQueryExtension(display, &event, &error)) XScreenSaverSuspend(display, False);
}

SDL_Point UntoldFrame(SDL_Window* window) {
  auto [display, id] = Find(window);
  if (!display || FillsScreen(display)) return {};
  XID root = 0, frame = id, *children;
  for (XID parent = id; parent != root; XFree(children)) {
    frame = parent;
    unsigned count;
    if (!XQueryTree(display, frame, &root, &parent, &children, &count)) return {};
  }
  SDL_Point inside{};
  XTranslateCoordinates(display, id, frame, 0, 0, &inside.x, &inside.y, &root);
  return inside;
}

void PlaceUnmanaged(SDL_Window* window, const SDL_Rect& place) {
  auto [display, id] = Find(window);
  if (!display || FillsScreen(display)) return;
  SDL_Point frame = UntoldFrame(window);
  auto resize = [&] { XResizeWindow(display, id, unsigned(place.w), unsigned(place.h)); };
  // The larger window of both places holds the mouse all the time. Where it left, the focus could be lost.
  XWindowAttributes now;
  XGetWindowAttributes(display, id, &now);
  if (place.w > now.width) resize();
  XMoveWindow(display, id, place.x - frame.x, place.y - frame.y);
  resize();
}

std::optional<bool> IsKeyboardTaken(const SDL_SysWMmsg& message) {
  const XFocusChangeEvent& focus = message.msg.x11.event.xfocus;
  if (focus.type != FocusIn && focus.type != FocusOut) return std::nullopt;
  if (focus.detail == NotifyInferior || focus.detail == NotifyPointer) return std::nullopt;
  // The focus may also come while the keyboard is taken.
  return focus.mode == (focus.type == FocusOut ? NotifyGrab : NotifyWhileGrabbed);
}

void WatchConsole(SDL_Window* window) {
  Display* display = Find(window).display;
  if (!display) return;
  XWindowAttributes screen;
  XGetWindowAttributes(display, DefaultRootWindow(display), &screen);
  XSelectInput(display, DefaultRootWindow(display), screen.your_event_mask | PropertyChangeMask);
}

std::optional<bool> IsConsoleAway(const SDL_SysWMmsg& message) {
  const XPropertyEvent& change = message.msg.x11.event.xproperty;
  if (change.type != PropertyNotify || change.atom != ConsoleShown(change.display)) return std::nullopt;
  Atom type;
  int format;
  unsigned long count = 0, left;
  unsigned char* data = nullptr;
  XGetWindowProperty(change.display, change.window, change.atom, 0, 1, False, XA_INTEGER, &type, &format,
                     &count, &left, &data);
  const bool isAway = count == 1 && *reinterpret_cast<long*>(data) == 0;
  if (data) XFree(data);
  return isAway;
}

}  // namespace Engine::X11
