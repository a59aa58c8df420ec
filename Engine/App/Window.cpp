#include "Engine/App/Window.hpp"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "Engine/App/X11.hpp"
#include "Engine/Graphics/Image.hpp"
#include "Engine/Input/Input.hpp"

namespace Engine {
namespace {

constexpr float Shape = 9.0f / 20;        // width by height of the first window
constexpr float RoomForWindow = 0.95f;    // of the screen's height; the rest is for the title bar
constexpr float RoomBesidePanels = 0.9f;  // the same on Wayland, which doesn't tell what the panels take
// The driver may learn later than the game how large the window is, and the desktop may still be moving it.
constexpr int PicturesToSettle = 10;
// Milliseconds between the focus and the press that brought it; the desktop tells of both at once.
constexpr uint32_t FocusingPress = 50;
// Milliseconds for which another program may take the keyboard, for a hotkey or while it moves the window.
constexpr uint32_t BriefTaking = 2000;
constexpr int LeastTitle = 18;  // height of a title bar, which is known only once the window is open
constexpr int LeastWidth = 180, LeastHeight = 400;

void StartVideo(const std::string& title, bool headless) {
  SDL_SetMainReady();
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
  // Where the desktop lists what sounds and what keeps the screen on.
  SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());
  SDL_SetHint(SDL_HINT_AUDIO_DEVICE_STREAM_NAME, title.c_str());
  if (headless) {
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  } else if (!SDL_GetHint(SDL_HINT_VIDEODRIVER)) {
    // Otherwise SDL would draw into memory, or take over the console, where there is no desktop.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, std::getenv("WAYLAND_DISPLAY") ? "wayland,x11" : "x11");
  }
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) return;
  std::string reason = SDL_GetError();
  if (headless) throw NoWindow("Frames can't be drawn without a display here: " + reason);
  throw NoWindow("There is no display to open a window on. Use --headless to run without one.");
}

bool IsOn(std::string_view system) { return SDL_GetCurrentVideoDriver() == system; }

void AskForContext(bool desktopGL) {
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK,
                      desktopGL ? SDL_GL_CONTEXT_PROFILE_CORE : SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, desktopGL ? 3 : 0);
  for (SDL_GLattr bits : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) SDL_GL_SetAttribute(bits, 8);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
  SDL_GL_SetAttribute(SDL_GL_DOUBLEBUFFER, 1);
}

// The remembered place, moved into sight where it isn't. One that is too large for its screen, or on none,
// gives way to the first one.
WindowPlace Fitting(WindowPlace place) {
  const SDL_Rect wanted{place.x, place.y, place.width, place.height};
  SDL_Rect screen{0, 0, 1280, 1000}, next, seen, sight{};
  SDL_GetDisplayUsableBounds(0, &screen);
  int64_t most = 0;
  for (int i = 0; i < SDL_GetNumVideoDisplays(); ++i) {
    if (SDL_GetDisplayUsableBounds(i, &next) != 0 || !SDL_IntersectRect(&wanted, &next, &seen)) continue;
    SDL_UnionRect(&sight, &next, &sight);  // a window may stand across two screens
    if (int64_t area = int64_t(seen.w) * seen.h; area > most) most = area, screen = next;
  }
  sight.h -= LeastTitle;
  if (SDL_IntersectRect(&wanted, &sight, &seen) && SDL_RectEquals(&wanted, &seen)) return place;

  const int room = int(float(screen.h) * (IsOn("wayland") ? RoomBesidePanels : RoomForWindow));
  if (most > 0 && place.width <= screen.w && place.height <= room) {
    place.x = std::clamp(place.x, screen.x, screen.x + screen.w - place.width);
    place.y = std::clamp(place.y, screen.y, screen.y + room - place.height);
    return place;
  }
  place.height = room;
  place.width = std::min(int(float(room) * Shape), screen.w);
  place.x = screen.x + (screen.w - place.width) / 2;
  place.y = screen.y;
  return place;
}

Key KeyFor(const SDL_Keysym& key) {
  static constexpr std::pair<SDL_Keycode, Key> Keys[] = {
      {SDLK_ESCAPE, Key::Back},    {SDLK_AC_BACK, Key::Back},        {SDLK_RETURN, Key::Enter},
      {SDLK_KP_ENTER, Key::Enter}, {SDLK_F11, Key::FullScreen},      {SDLK_TAB, Key::Tab},
      {SDLK_SPACE, Key::Space},    {SDLK_BACKSPACE, Key::Backspace}, {SDLK_DELETE, Key::Delete},
      {SDLK_LEFT, Key::Left},      {SDLK_RIGHT, Key::Right},         {SDLK_UP, Key::Up},
      {SDLK_DOWN, Key::Down},      {SDLK_HOME, Key::Home},           {SDLK_END, Key::End},
      {SDLK_LSHIFT, Key::Shift},   {SDLK_RSHIFT, Key::Shift},        {SDLK_LCTRL, Key::Control},
      {SDLK_RCTRL, Key::Control}};
  if (key.sym >= SDLK_a && key.sym <= SDLK_z) return Key(int(Key::A) + key.sym - SDLK_a);
  for (auto [code, known] : Keys)
    if (code == key.sym) return known == Key::Enter && key.mod & KMOD_ALT ? Key::FullScreen : known;
  return Key::Other;
}

// On X11 SDL doesn't hear of a release in another window. It takes the button for held from then on, and of
// the next click it reports only the release.
bool IsReleaseLost() {
  return SDL_GetMouseState(nullptr, nullptr) & ~SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK;
}

// The mouse is finger 0.
long FingerOf(const SDL_TouchFingerEvent& touch) { return long((touch.fingerId & 0xFFFFFFFF) + 1); }

}  // namespace

// SDL tells when the focus comes, and nothing of a window that opens without it. A headless one always has
// it.
Window::Window(const WindowDefinition& definition)
    : _headless(definition.headless), _focus(definition.headless), _focusTime(0 - FocusingPress) {
  StartVideo(definition.title, _headless);
  SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);  // X11 tells with them who has the keyboard
  if (Open(definition, false) || Open(definition, true)) return;
  std::string reason = SDL_GetError();
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  throw NoWindow("The graphics driver offers neither OpenGL ES 3.0 nor OpenGL 3.3, which the game needs (" +
                 reason + ").");
}

Window::~Window() {
  SDL_FreeCursor(_hand);
  SDL_GL_DeleteContext(_context);
  SDL_DestroyWindow(_window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::Open(const WindowDefinition& definition, bool desktopGL) {
  AskForContext(desktopGL);
  WindowPlace place = _headless ? WindowPlace{0, 0, definition.headlessWidth, definition.headlessHeight}
                                : Fitting(definition.place);
  uint32_t flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
  if (place.mode == WindowPlace::Mode::Maximised) flags |= SDL_WINDOW_MAXIMIZED;
  _window = SDL_CreateWindow(definition.title.c_str(), place.x, place.y, place.width, place.height, flags);
  if (!_window) return false;
  _context = SDL_GL_CreateContext(_window);
  if (!_context) {
    SDL_DestroyWindow(std::exchange(_window, nullptr));
    return false;
  }
  X11::WatchConsole(_window);
  _normal = place;
  SDL_Point frame = X11::UntoldFrame(_window);
  _normal.x += frame.x;
  _normal.y += frame.y;
  SDL_StopTextInput();  // until a field asks for it
  _waitsForScreen = SDL_GL_SetSwapInterval(_headless ? 0 : 1) == 0;
  if (!_headless) SDL_SetWindowMinimumSize(_window, LeastWidth, LeastHeight);
  if (place.mode == WindowPlace::Mode::FullScreen) SetFullScreen(true);
  return true;
}

bool Window::HasFocus() const {
  return _focus && !_consoleAway && !(_keyboardTaken && SDL_GetTicks() - _takenTime > BriefTaking);
}

Vec2 Window::Size() const {
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(_window, &width, &height);
  return {float(width), float(height)};
}

void Window::Resize(int width, int height) { SDL_SetWindowSize(_window, width, height); }

void Window::Present() {
  SDL_GL_SwapWindow(_window);
  if (_picturesNeeded > 0) --_picturesNeeded;
}

void Window::ReadEvents(Input& input) {
  bool moved = false;
  for (SDL_Event event; SDL_PollEvent(&event);) {
    moved |= event.type == SDL_WINDOWEVENT;
    Read(event, input);
  }
  // While the window changes, its place and its mode don't always belong together.
  if (!moved) NotePlace();
}

void Window::Read(const SDL_Event& event, Input& input) {
  switch (event.type) {
    case SDL_QUIT:
      _closed = true;
      break;
    case SDL_SYSWMEVENT:
      if (std::optional taken = X11::IsKeyboardTaken(*event.syswm.msg)) {
        _keyboardTaken = *taken;
        _takenTime = event.common.timestamp;
      }
      _consoleAway = X11::IsConsoleAway(*event.syswm.msg).value_or(_consoleAway);
      break;
    case SDL_WINDOWEVENT:
      if (HasFocus()) _takenTime = event.common.timestamp;
      if (event.window.event != SDL_WINDOWEVENT_ENTER && event.window.event != SDL_WINDOWEVENT_LEAVE)
        _picturesNeeded = PicturesToSettle;
      switch (event.window.event) {
        case SDL_WINDOWEVENT_CLOSE:
          _closed = true;
          break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
          // Since 2.32 SDL also tells a headless window, which had the focus from the start.
          if (!std::exchange(_focus, true) && !IsOn("x11")) _focusTime = event.common.timestamp;
          _lostRelease = IsReleaseLost();
          break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
          _focus = false;
          break;
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_HIDDEN:
          _minimised = true;
          break;
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_MAXIMIZED:
        case SDL_WINDOWEVENT_SHOWN:
          _minimised = false;
          break;
      }
      if (!_focus || _minimised) input.ReleaseAll();
      break;
    case SDL_MOUSEBUTTONDOWN:
      if (!OnlyBringsFocus(event) && event.button.button == SDL_BUTTON_LEFT) {
        input.PointerDown(ToPixels(float(event.button.x), float(event.button.y)));
      }
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) {
        Vec2 place = ToPixels(float(event.button.x), float(event.button.y));
        if (std::exchange(_lostRelease, false)) input.PointerDown(place);
        input.PointerUp(place);
      }
      break;
    case SDL_MOUSEMOTION:
      input.PointerMoved(ToPixels(float(event.motion.x), float(event.motion.y)));
      break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: {
      const SDL_TouchFingerEvent& touch = event.tfinger;
      Vec2 place{touch.x * Size().x, (1 - touch.y) * Size().y};
      if (event.type == SDL_FINGERMOTION)
        input.PointerMoved(place, FingerOf(touch));
      else if (event.type == SDL_FINGERUP)
        input.PointerUp(place, FingerOf(touch));
      else if (!OnlyBringsFocus(event))
        input.PointerDown(place, FingerOf(touch));
      break;
    }
    case SDL_KEYDOWN:
      if (event.key.repeat)
        input.KeyRepeated(KeyFor(event.key.keysym));
      else
        input.KeyDown(KeyFor(event.key.keysym));
      break;
    case SDL_TEXTINPUT:
      input.Type(event.text.text);
      break;
    case SDL_MOUSEWHEEL:
      input.TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
      break;
    case SDL_KEYUP:
      input.KeyUp(KeyFor(event.key.keysym));
      break;
  }
}

// The press that brings the window to the front presses nothing. On X11 SDL leaves it out by itself. Without
// a keyboard or a window manager nobody tells of the focus: there the press is all there is. It also shows
// that no screen is locked, whoever has the keyboard.
bool Window::OnlyBringsFocus(const SDL_Event& press) {
  const bool hadFocus = HasFocus();
  _focus = true, _keyboardTaken = false;
  if (!hadFocus) return true;
  return press.common.timestamp - _focusTime < FocusingPress;
}

Vec2 Window::ToPixels(float x, float y) const {
  int width = 1, height = 1;
  SDL_GetWindowSize(_window, &width, &height);
  Vec2 pixels = Size();
  return {x * pixels.x / float(std::max(width, 1)), pixels.y - y * pixels.y / float(std::max(height, 1))};
}

void Window::SetFullScreen(bool on) {
  if (_headless || on == IsFullScreen()) return;
  SDL_Rect place{_normal.x, _normal.y, _normal.width, _normal.height};
  if (on) SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(_window), &place);
  // Before SDL shrinks the window where it is, which could lose the mouse and the focus; and after SDL has
  // moved it.
  X11::PlaceUnmanaged(_window, place);
  SDL_SetWindowFullscreen(_window, on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
  X11::PlaceUnmanaged(_window, place);
  // Not every window manager gives the old size back.
  if (!on) SDL_SetWindowSize(_window, _normal.width, _normal.height);
}

bool Window::IsFullScreen() const { return SDL_GetWindowFlags(_window) & SDL_WINDOW_FULLSCREEN; }

void Window::NotePlace() {
  constexpr uint32_t Elsewhere =
      SDL_WINDOW_FULLSCREEN | SDL_WINDOW_MAXIMIZED | SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN;
  if (SDL_GetWindowFlags(_window) & Elsewhere) return;
  // A window is opened at the corner of its frame.
  int top = 0, left = 0;
  SDL_GetWindowBordersSize(_window, &top, &left, nullptr, nullptr);
  SDL_GetWindowPosition(_window, &_normal.x, &_normal.y);
  SDL_GetWindowSize(_window, &_normal.width, &_normal.height);
  _normal.x -= left;
  _normal.y -= top;
}

WindowPlace Window::Place() const {
  WindowPlace place = _normal;
  SDL_Point frame = X11::UntoldFrame(_window);
  place.x -= frame.x;
  place.y -= frame.y;
  bool maximised = SDL_GetWindowFlags(_window) & SDL_WINDOW_MAXIMIZED;
  place.mode = IsFullScreen() ? WindowPlace::Mode::FullScreen
               : maximised    ? WindowPlace::Mode::Maximised
                              : WindowPlace::Mode::Normal;
  return place;
}

int Window::RefreshRate() const {
  SDL_DisplayMode mode;
  bool known = SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(_window), 0), &mode) == 0;
  return known ? mode.refresh_rate : 0;
}

void Window::SetIcon(const Image& icon) {
  void* pixels = const_cast<uint32_t*>(icon.pixels.data());
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels, icon.width, icon.height, 32,
                                                            icon.width * 4, SDL_PIXELFORMAT_RGBA32);
  if (!surface) return;
  SDL_SetWindowIcon(_window, surface);
  SDL_FreeSurface(surface);
}

void Window::KeepScreenOn(bool on) {
  if (on) return SDL_DisableScreenSaver();
  SDL_EnableScreenSaver();
  X11::LetScreenSleep(_window);
}

void Window::ShowHand(bool hand) {
  if (hand == _showsHand) return;
  _showsHand = hand;
  if (!_hand) _hand = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND);
  SDL_SetCursor(hand ? _hand : SDL_GetDefaultCursor());
}

void Window::AskForText(const Bounds& field) {
  if (field.IsEmpty() != _asksForText) return;
  _asksForText = !_asksForText;
  if (!_asksForText) return SDL_StopTextInput();
  int width = 1;
  SDL_GetWindowSize(_window, &width, nullptr);
  float scale = float(width) / Size().x;
  SDL_Rect place{int(field.min.x * scale), int((Size().y - field.max.y) * scale), int(field.Size().x * scale),
                 int(field.Size().y * scale)};
  SDL_SetTextInputRect(&place);
  SDL_StartTextInput();
}

}  // namespace Engine
