#pragma once
#include <filesystem>
#include <set>

#include "Engine/Core/Console.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Tests/Play/HeadlessGame.hpp"
#include "Tests/Play/Stops.hpp"

namespace Game {

// Plays the whole game without a window, as a person would: finds on the screen what is to be tapped. What
// doesn't appear within ten seconds of the game's time fails with what is there instead, and the errors that
// were logged.
//
//   Player player;
//   player.Tap(Localization::MainUI::PLAY);
//   player.Press(Key::Back);
class Player {
 public:
  // A newcomer's first run starts by itself. A developer returns with --development. A customer returns too,
  // and meets the daily rewards, the offers and the free pack's lesson.
  enum class Kind { Returning, Newcomer, Developer, Customer };

  // Further services may be bound before the start, and there may be a file of preferences.
  explicit Player(std::function<void(Container&)> bind = {}, uint64_t seed = 500,
                  std::string_view preferences = {}, Kind kind = Kind::Returning);
  ~Player();

  // Buttons and signs are named by the keys of their texts, or by what is written there.
  void Tap(std::string_view name);  // a button that says this, or else one on which further words follow
  void TapAt(Vec2 place);           // in pixels of the window
  void Press(Key key);
  void Drag(Vec2 from, Vec2 to);  // slowly: nothing coasts afterwards
  // Turns the wheel over the lists on the screen until there is such a button or text.
  void ScrollTo(std::string_view name);
  // Into the field that has the keyboard. A tap on a field selects all of it, so this replaces its text.
  void Type(const std::string& text) { _game->Type(text); }
  // Whenever cards are offered he takes the first one, unless he is to wait.
  bool TakesCards = true;
  // What he does by himself at stops. Without a manner he waits there too.
  std::optional<StopManner> AtStops = StopManner::Skips;
  void Wait(float seconds);
  void WaitFor(const std::string& what, const std::function<bool()>& condition);
  // Ends the program as a power cut would, without its last steps, and starts it again with what it has
  // saved.
  void Kill();
  void Restart();  // after an orderly end
  void RestartAsDeveloper() { _definition.development = true, Restart(); }
  bool HasQuit() { return _game->App().HasQuit(); }
  bool Sees(std::string_view name);  // on any button or sign
  // Whether a text that he has seen is gone. Throws if it was never there.
  bool NoLongerSees(std::string_view name);
  // Changes the window, which is 270 x 600 otherwise.
  void Resize(int width, int height);
  Image TakePicture() { return _game->App().TakePicture(); }

  const std::vector<std::string>& OpenedPages() { return _game->OpenedPages(); }
  // What stands on the screen for such a key. Throws if it has no text. Any other name is the text itself.
  std::string Text(std::string_view key);

  Container& Services() { return _game->Services(); }
  Engine::World& World() { return _game->App().World(); }
  // Errors and exceptions that were logged so far.
  std::vector<std::string> Errors() const;

 private:
  void Play(const std::function<bool()>& isOver);
  void RememberTexts();
  void TakeFirstCard();
  void ActAtStop();

  HeadlessGame::Definition _definition;
  int _framesAtStop = 0;  // since his last look
  std::set<std::string> _seen;
  ConsoleRecorder _console;
  std::optional<HeadlessGame> _game;
};

}  // namespace Game
