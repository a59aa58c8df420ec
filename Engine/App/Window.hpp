#pragma once
#include <cstdint>
#include <stdexcept>
#include <string>

#include "Engine/Core/Math.hpp"

struct SDL_Cursor;
struct SDL_Window;
union SDL_Event;

namespace Engine {

class Input;
struct Image;

// Where a window stands, in the screen's own units. Without a size it takes the first place: in the middle,
// as high as the screen allows.
struct WindowPlace {
  enum class Mode { Normal, Maximised, FullScreen };

  int x = 0, y = 0, width = 0, height = 0;
  Mode mode = Mode::Normal;
};

struct WindowDefinition {
  std::string title;
  WindowPlace place;
  // Nothing is shown: frames are drawn into memory, by the processor if need be.
  bool headless = false;
  int headlessWidth = 1080, headlessHeight = 2400;  // pixels
};

// There is no screen, or nothing that could draw on it. The text tells the player what to do.
class NoWindow : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// The game's window with a current OpenGL context: OpenGL ES 3.0, else desktop OpenGL 3.3. There is one at a
// time.
class Window {
 public:
  explicit Window(const WindowDefinition& definition);
  ~Window();
  Window(const Window&) = delete;

  // What is drawn into: pixels, not the screen's units, which are larger on high-density screens.
  Vec2 Size() const;
  void Resize(int width, int height);
  // Shows what was drawn. Waits for the screen where the driver does.
  void Present();
  // What it showed may be lost, or have another size: it was opened, uncovered, resized or the like.
  bool NeedsPicture() const { return _picturesNeeded > 0; }

  // Tells the input what happened since the last call.
  void ReadEvents(Input& input);
  // Not while another program has the keyboard for longer than a moment, as a locked screen does, nor while
  // the computer shows another console.
  bool HasFocus() const;
  bool IsMinimised() const { return _minimised; }
  bool WasClosed() const { return _closed; }

  // Borderless, on the monitor where the window is.
  void SetFullScreen(bool on);
  bool IsFullScreen() const;
  // To open the next window in the same way.
  WindowPlace Place() const;
  // Pictures a second that the window's monitor shows, rounded; 0 if unknown.
  int RefreshRate() const;
  // Whether Present does, as far as the driver says.
  bool WaitsForScreen() const { return _waitsForScreen; }
  void SetIcon(const Image& icon);
  // Neither the screen saver nor the lock comes. At first they do.
  void KeepScreenOn(bool on);
  // The mouse points at something that can be pressed.
  void ShowHand(bool hand);
  // The system composes typed text for a field at this place of the window; empty bounds end that.
  void AskForText(const Bounds& field);

 private:
  bool Open(const WindowDefinition& definition, bool desktopGL);
  void Read(const SDL_Event& event, Input& input);
  bool OnlyBringsFocus(const SDL_Event& press);
  void NotePlace();
  Vec2 ToPixels(float x, float y) const;

  SDL_Window* _window = nullptr;
  void* _context = nullptr;
  SDL_Cursor* _hand = nullptr;
  int _picturesNeeded = 0;
  WindowPlace _normal;  // where it stands when neither maximised nor full screen
  bool _headless = false;
  bool _focus = false, _minimised = false, _closed = false, _showsHand = false, _asksForText = false;
  bool _waitsForScreen = true;
  uint32_t _focusTime;        // when it last came, by the events' clock
  bool _lostRelease = false;  // in another window: the next one is a click
  bool _consoleAway = false, _keyboardTaken = false;
  uint32_t _takenTime = 0;  // when that was, or the last event of the window while it was in use
};

}  // namespace Engine
