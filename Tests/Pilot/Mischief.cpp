#include "Tests/Pilot/Mischief.hpp"

#include <SDL.h>

#include "Engine/Graphics/ScreenFit.hpp"
#include "Features/Levels/StartButton.hpp"
#include "Scripts/Modules/Debug/DebugActions.hpp"
#include "Scripts/Modules/Debug/DebugOverlays.hpp"

namespace Game {
namespace {

constexpr int DeedsBetweenStarts = 700;
constexpr const char* Nonsense[] = {"-1e9", "Cat <br>猫"};

}  // namespace

bool Mischief::IsAwake() {
  if (_game.Now() > _moodUntil) {
    _isAwake = !_isAwake;
    _moodUntil = _game.Now() + _dice.Number(5, _isAwake ? 60 : 200);  // some rests outlast a level
  }
  if (!_isAwake) PutDebugMenuAway();  // each time: a start brings the log back
  return _isAwake;
}

void Mischief::DoSomething(const std::vector<Tappable>& buttons) {
  if (_dice.Whole(0, DeedsBetweenStarts) == 0) return _game.App().Quit();
  int deed = _dice.Whole(0, 26);
  if (deed < 2) return _game.PressEscape();
  if (deed < 3) return LookAway();
  if (deed < 4) return Resize();
  // Rarely by hours, which refill the energy: who lacks it meets windows of its own.
  if (deed < 5) return _game.MoveCalendar(_dice.Whole(-24, 24) * (_dice.Whole(0, 30) == 0 ? 3600 : 1));
  if (deed < 7) return Drag();
  if (deed == 24) return _game.TurnWheel(Anywhere(), _dice.Number(-5, 5));
  if (deed == 25) return _game.Type(Nonsense[_dice.Coin() ? 0 : 1]);
  _game.TapAt(deed < 10 || buttons.empty() ? Anywhere() : _dice.Pick(buttons).place);
  // START at once: what the other button began must not follow onto the road.
  auto start = std::ranges::find_if(
      buttons, [](auto& button) { return button.object && button.object->template Find<StartButton>(); });
  if (start != buttons.end() && _dice.Whole(0, 4) == 0) _game.TapAt(start->place);
}

bool Mischief::HasAskedFor(std::string_view line) {
  return line.find("Part with ID: ") != line.npos &&
         std::ranges::any_of(Nonsense, [&](std::string_view text) { return line.find(text) != line.npos; });
}

// Only a developer has it, and sensible play knows nothing of its pause.
void Mischief::PutDebugMenuAway() {
  auto& menu = _game.Services().Get<InGameDebugService>();
  menu.HideDebug();
  if (menu.IsStageSkipButtonPinned()) menu.SetStageSkipButtonPinned(false);  // it may lie over a way out
  LogConsole::Switch(false, _game.Services());
  auto& actions = _game.Services().Get<DebugActions>();
  if (actions.TimeScale() != 1) actions.SetupTimeScale(1);
}

Vec2 Mischief::Anywhere() {
  Vec2 window = ScreenFit::Current().Window();
  return {_dice.Number(0, window.x), _dice.Number(0, window.y)};
}

void Mischief::Drag() {
  Input& input = _game.App().Input();
  Vec2 place = Anywhere();
  input.PointerDown(place);
  for (int i = 0; i < 5; ++i) {
    input.PointerMoved(place += {_dice.Number(-40, 40), _dice.Number(-40, 40)});
    _game.Wait(0.03);
  }
  input.PointerUp(place);
}

// Another window comes to the front for a while, perhaps in the middle of a tap.
void Mischief::LookAway() {
  auto tell = [](uint8_t what) {
    SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = what}};
    SDL_PushEvent(&event);
  };
  if (_dice.Coin()) _game.App().Input().PointerDown(ScreenFit::Current().Window() / 2);
  tell(SDL_WINDOWEVENT_FOCUS_LOST);
  _game.Wait(_dice.Number(0.02f, 3));
  tell(SDL_WINDOWEVENT_FOCUS_GAINED);
}

void Mischief::Resize() {
  static const std::vector<std::pair<int, int>> Sizes = {
      {HeadlessGame::Width, HeadlessGame::Height}, {180, 400}, {600, 400}, {450, 600}, {200, 900}};
  auto [width, height] = _dice.Pick(Sizes);
  _game.App().Resize(width, height);
}

}  // namespace Game
