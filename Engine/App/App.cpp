/*
 * Starts the program from its options and runs the loop that carries input through the world to
 * the screen. Each pass of Run reads the window's events and, unless the window is minimised,
 * plays one frame of fixed length. Show then decides whether that frame is drawn and how long to
 * wait, using the count of due frames that the pacer gives. Headless runs take a shorter way
 * through Show, without presenting anything. The fixed frame length, seed and calendar let fast
 * runs repeat.
 */
#include "Engine/App/App.hpp"

#include <fmt/format.h>

#include <cstdio>
#include <thread>

#include "Engine/Audio/DeviceOutput.hpp"
#include "Engine/Audio/WavOutput.hpp"
#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/RenderTexture.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Engine/UI/Pointer.hpp"
#include "Engine/UI/TextField.hpp"

namespace Engine {
namespace {

using Duration = std::chrono::duration<double>;

// About half of the 16.7 ms that a frame lasts at 60 a second. PrepareTextures gets this moment,
// counted from the start of the frame.
constexpr std::chrono::milliseconds HalfFrame{8};
constexpr double BackgroundPicture = 1 / 20.0;  // seconds between pictures while the player is busy elsewhere
constexpr uint64_t FirstSeed = 500;             // of every start
constexpr int64_t FastCalendar = 638'713'296'000'000'000;  // 2025-01-01 12:00 UTC, so that fast runs repeat

// A recording is looked at first, so that a headless run can write its sound too.
std::unique_ptr<AudioOutput> OpenSound(const Options& options) {
  if (!options.recording.empty()) return std::make_unique<WavOutput>(options.recording);
  if (options.headless) return std::make_unique<SilentOutput>();
  return std::make_unique<DeviceOutput>();
}

// Reads the same keys that KeepWindowPlace writes; both must change together.
WindowDefinition DefineWindow(const AppDefinition& definition, const Options& options,
                              const Preferences& preferences) {
  auto number = [&](const char* key) { return int(preferences.GetInt(key)); };
  return {.title = definition.title,
          .place = {number("Window.X"), number("Window.Y"), number("Window.Width"), number("Window.Height"),
                    WindowPlace::Mode(number("Window.Mode"))},
          .headless = options.headless,
          .headlessWidth = options.width,
          .headlessHeight = options.height};
}

// Without a window nobody waits for a picture: all that is seen is there from the first frame.
void BeginReading(const AppDefinition& definition, const Options& options) {
  Pictures::LoadAfter(options.headless ? std::optional(0) : std::nullopt);
  Pictures::ReadAhead(definition.pictures);
}

// A picture that can't be read is reported and the start goes on, since the program can do without
// its icon.
void ShowIcon(Window& window, std::string_view picture) {
  try {
    window.SetIcon(Pictures::Read(picture));
  } catch (...) {
    Console::Exception("Reading the window's icon", std::current_exception());
  }
}

}  // namespace

// The first argument is the program's own name and is skipped, so count must be at least 1. Gives
// 0 after a normal end, 2 for a wrong option and 1 for other errors. WrongOption must be caught
// first, because it is a std::exception as well.
int RunApp(const AppDefinition& definition, int count, const char* const* arguments) {
  try {
    Options options = ReadOptions(std::span(arguments, size_t(count)).subspan(1));
    if (options.help) fmt::print("{}\n\n{}", definition.title, OptionsHelp());
    if (options.version) fmt::print("{} {}\n", definition.title, definition.version);
    if (options.help || options.version) return 0;

    if (!options.dataFolder.empty()) Folders::SetData(options.dataFolder);
    App app(definition, options);
    app.Run();
    if (options.headless) fmt::print("State {:016x}\n", app.HashState());
    return 0;
  } catch (const WrongOption& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 2;
  } catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
  }
}

// Members are set up in the order in which the class declares them. Reading therefore starts with
// _options, before the window opens; _preferences has to stand before _window, which takes its
// place from them, and _window before _pacer, which asks it for the refresh rate.
App::App(const AppDefinition& definition, const Options& options)
    : _options((BeginReading(definition, options), options)),  // first of all: it takes longest
      _start(definition.start),
      _window(DefineWindow(definition, options, _preferences)),
      _audio(OpenSound(options)),
      _world(options.seed.value_or(FirstSeed)),
      _rehearsal(options),
      _pacer(_window.RefreshRate(), _window.WaitsForScreen()) {
  _renderer.Background = definition.bars;
  if (options.fast) _world.Clock().SetCalendar(FastCalendar);
  if (!options.headless && !definition.icon.empty()) ShowIcon(_window, definition.icon);
}

// Listeners of OnQuit can still use the scenes and the game. The scenes close before _game is
// released, as their objects may use what it holds.
App::~App() {
  OnQuit();
  _world.Scenes().Close();
  _game.reset();
}

void App::Run(const std::function<bool()>& until) {
  // A later call finds _game set and goes on with it.
  if (!_game && _start) _game = _start(*this);
  // Time from before the loop must not count as frames that are due.
  _lastPicture = std::chrono::steady_clock::now();
  while (!_quit && !_rehearsal.IsOver() && !until()) {
    _window.ReadEvents(_input);
    NoticeWindow();
    // The world stands still while minimised; events are still read about 20 times a second.
    if (_window.IsMinimised())
      std::this_thread::sleep_for(Duration(BackgroundPicture));
    else
      Frame();
    _preferences.SaveChanges();
  }
  KeepWindowPlace();
}

void App::NoticeWindow() {
  if (_window.WasClosed()) Quit();
  // A minimised window counts as one without focus. What follows the comparison runs only when
  // this changes.
  bool focus = _window.HasFocus() && !_window.IsMinimised();
  if (focus == _focus) return;
  _focus = focus;
  _pacer.Restart(_window.RefreshRate(), _window.WaitsForScreen());
  KeepWindowPlace();
  _audio.SetMuted(!focus);
  _world.Clock().SetWatched(focus);
  OnFocus(focus);
}

void App::Frame() {
  _frameStart = std::chrono::steady_clock::now();
  // Has to be current before the taps, which are turned into places in the window by it.
  ScreenFit::SetCurrent(ScreenFit(_window.Size()));
  _rehearsal.Tap(_world.Clock().UnscaledTime(), _input);
  _input.BeginFrame();
  if (_input.WentDown(Key::FullScreen)) _window.SetFullScreen(!_window.IsFullScreen());
  TextField::Dispatch(_input);
  Pointer::Dispatch(_input);
  const TextField* field = TextField::Focused();
  _window.AskForText(field ? field->Object().Get<UIRect>().AreaInWindow() : Bounds());
  _window.ShowHand(Pointer::Hovered());
  _world.Advance(Clock::FrameLength);
  _audio.Advance(Clock::FrameLength);  // before the picture, which waits for the screen
  // After Advance, so that a picture shows the world with this frame already played.
  TakePictures();
  Show();
  _world.EndFrame();
}

void App::Draw() {
  TextureCamera::RenderTargets();
  _picture.Clear();
  _picture.SetPixels(_window.Size());
  _sceneRenderer.Draw(_picture);
  Canvas::DrawOverlays(_picture);
}

const DrawList& App::Picture() {
  if (_options.headless) Draw();  // nobody else did, and the last list names what may be gone
  return _picture;
}

void App::TakePictures() {
  for (const std::string& file : _rehearsal.TakePictures(_world.Clock().UnscaledTime())) SavePicture(file);
}

Image App::TakePicture() {
  Draw();  // texts are stretched until two pictures show them at rest
  Draw();
  return _renderer.DrawImage(_picture, int(_window.Size().x), int(_window.Size().y));
}

// Shows the frame until the next one is due: once on a screen of 60 Hz, two or three times on one of 144,
// whose refreshes are the clock. A picture that equals the last one stays, and the frame takes its time
// without it.
void App::Show() {
  // The seconds run from the start of the frame to this call, and so leave out the drawing by the
  // renderer and the wait for the screen.
  auto tell = [this] { OnPicture(Duration(std::chrono::steady_clock::now() - _frameStart).count()); };
  if (_options.headless) tell();
  if (_options.fast) return;
  if (_options.headless) {
    // Adds to the planned time instead of the present one, so that sleeping a little too long
    // doesn't add up over many frames.
    _lastPicture += std::chrono::duration_cast<Time::duration>(Duration(Clock::FrameLength));
    return std::this_thread::sleep_until(_lastPicture);
  }
  // With 3 frames due, the first two calls count down to 2 and 1 and return; the third reaches 0
  // and draws.
  if (--_framesDue > 0) return;  // late: of several frames only the last is seen
  Draw();
  tell();
  const Color ground = _renderer.Background;
  const bool isNew = _window.NeedsPicture() || !_shown.Equals(_picture, ground);
  // Goes round again while no frame is due, as on a screen of 144 Hz, where a refresh is only 0.42
  // of a frame. Nothing is presented for an unchanged picture, so _restingPacer sleeps instead of
  // relying on the driver.
  do {
    if (isNew) _renderer.Draw(_picture, int(_window.Size().x), int(_window.Size().y));
    _renderer.PrepareTextures(_frameStart + HalfFrame);
    if (isNew) _window.Present();
    _framesDue = FramesDue(isNew ? _pacer : _restingPacer);
  } while (_framesDue == 0);
  if (isNew)
    _shown.Keep(_picture, ground);
  else
    _pacer.Skip();
}

// Waits until the next picture may come, then turns the time since the last one into frames.
// Without focus pictures are 0.05 seconds apart, which makes about 3 frames each, so the game
// keeps its speed.
int App::FramesDue(Pacer& pacer) {
  auto sincePicture = [&] { return Duration(std::chrono::steady_clock::now() - _lastPicture).count(); };
  double rest = _focus ? pacer.Rest(sincePicture()) : BackgroundPicture - sincePicture();
  if (rest > 0) std::this_thread::sleep_for(Duration(rest));
  double seconds = sincePicture();
  _lastPicture = std::chrono::steady_clock::now();
  int due = pacer.FramesDue(seconds);
  // The pacer is asked in either case, so its account stays up to date even when the clock
  // forgives the time and a single frame is due.
  return _world.Clock().ForgivesNextFrame() ? 1 : due;
}

uint64_t App::HashState() {
  StateHash hash;
  hash.Add(_world);
  OnHash(hash);
  return hash.Value();
}

// A headless run leaves the player's stored place alone.
void App::KeepWindowPlace() {
  if (_options.headless) return;
  WindowPlace place = _window.Place();
  _preferences.SetInt("Window.X", place.x);
  _preferences.SetInt("Window.Y", place.y);
  _preferences.SetInt("Window.Width", place.width);
  _preferences.SetInt("Window.Height", place.height);
  _preferences.SetInt("Window.Mode", int(place.mode));
}

}  // namespace Engine
