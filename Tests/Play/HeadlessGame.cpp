/*
 * Runs the whole program without a window and steers it through time and input. Start builds the
 * app and the program with the further services. From then on frames pass only within Wait, which
 * the input methods use between pressing and letting go. Restart replaces the app but carries its
 * time and calendar over.
 */
#include "Tests/Play/HeadlessGame.hpp"

#include <SDL.h>

#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Net/Browser.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/UI/Seen.hpp"
#include "MirvexExtensions/LocalBackend.hpp"

namespace Game {

void AnswerLate(Container& services) {
  constexpr int Frames = 20;
  Pictures::LoadAfter(Frames);
  services.Get<LocalBackend>().Config().AnswerFrames = Frames;
}

HeadlessGame::HeadlessGame(const Definition& definition) : _definition(definition) {
  // The folder must be set before Start, as the program may read its saves while it starts.
  Folders::SetData(definition.dataFolder);
  // The comma notes the address and then gives true as the answer. The handler holds this, so the
  // object must stay where it is.
  SetBrowser([this](const std::string& address) { return _openedPages.push_back(address), true; });
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // whoever stops the process stops it at once
  Start();
}

void HeadlessGame::Restart() {
  // Both values come from the old app and must be read before it goes. The time adds up: after
  // runs of 30 and 20 seconds Now() goes on from 50.
  _playedBefore = Now();
  const int64_t calendar = _app->World().Clock().UtcTicks();
  _app.reset();
  Start();
  _app->World().Clock().SetCalendar(calendar);
}

void HeadlessGame::Start() {
  auto start = [this, bind = _definition.bind](Engine::App& app) {
    auto program = std::make_shared<Program>(app);
    // Set within the start, because bind needs the services before the app gets its program. The
    // pointer holds only until the next Restart.
    _services = &program->Services();
    if (bind) bind(*_services);
    return program;
  };
  _app = std::make_unique<Engine::App>(AppDefinition{.title = "Armoured Train", .start = start},
                                       Options{.headless = true,
                                               .fast = true,
                                               .development = _definition.development,
                                               .seed = _definition.seed,
                                               .recording = _definition.recording,
                                               .width = _definition.width,
                                               .height = _definition.height});
  Wait(0);
}

void HeadlessGame::Wait(double seconds) {
  double end = Now() + seconds;
  _app->Run([&] { return Now() >= end; });
  // Run also comes back when the game closes, and time that falls short of the end is how this is
  // noticed.
  if (Now() < end) throw GameClosed();
}

void HeadlessGame::TapAt(Vec2 place) {
  _app->Input().PointerDown(place);
  // Frames must pass between down and up for the game to see a press. After the release none pass,
  // so the effect shows only with the next wait.
  Wait(0.05);
  _app->Input().PointerUp(place);
}

void HeadlessGame::PressEscape() {
  _app->Input().KeyDown(Key::Back);
  Wait(0.05);
  _app->Input().KeyUp(Key::Back);
}

void HeadlessGame::TurnWheel(Vec2 place, float notches) {
  _app->Input().PointerMoved(place);
  _app->Input().TurnWheel({0, notches});
  Wait(0.35);  // until the list rests
}

bool HeadlessGame::ScrollUntil(const std::function<bool()>& condition) {
  constexpr int MostTurns = 300;  // a list that doesn't move never reaches its end
  if (condition()) return true;
  // The lists are looked up anew each time, because scrolling may change or remove them. Each is
  // first turned up to its start and then down in small steps, with the condition checked before
  // each step.
  for (size_t i = 0; i < FindScrollable().size(); ++i) {
    TurnWheel(FindScrollable()[i].place, MostTurns);
    Wait(0.2);
    for (int turn = 0; turn < MostTurns; ++turn) {
      if (condition()) return true;
      std::vector<Scrollable> lists = FindScrollable();
      if (i >= lists.size() || !lists[i].hasMoreAfter) break;
      TurnWheel(lists[i].place, -1.5f);
    }
  }
  return false;
}

void HeadlessGame::Type(const std::string& text) {
  _app->Input().Type(text);
  Wait(0.05);
}

void HeadlessGame::MoveCalendar(int64_t seconds) {
  Clock& clock = _app->World().Clock();
  clock.SetCalendar(clock.UtcTicks() + seconds * Clock::TicksPerSecond);
}

void HeadlessGame::CopySaves(const std::filesystem::path& to) {
  // Settings still in memory are written first, or the copy would lack them. A file that already
  // exists at the target makes the copy throw.
  _app->Preferences().Flush();
  std::filesystem::copy(Folders::Data(), to, std::filesystem::copy_options::recursive);
}

}  // namespace Game
