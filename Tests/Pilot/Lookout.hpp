#pragma once
#include <set>

#include "Engine/UI/Seen.hpp"
#include "Scripts/Modules/ViewSystem/ViewName.hpp"
#include "Tests/Pilot/PilotReport.hpp"
#include "Tests/Play/HeadlessGame.hpp"

namespace Game {

// What a note says that lies on a window which fills the screen and isn't its own.
std::optional<std::string> FindStrayNote();

// Watches the screen for what the game doesn't log: long waits, and screens without a way out.
class Lookout {
 public:
  // With a folder, it keeps pictures of each new screen and of what it finds.
  Lookout(HeadlessGame& game, std::filesystem::path pictures) : _game(game), _pictures(std::move(pictures)) {}

  // What the pilot is doing. The game isn't blamed for time that he wastes.
  enum class Doing { Fooling, TryingButtons, AllHeCan };
  // At each look at the screen.
  void Watch(const std::vector<Tappable>& buttons, const PilotRun* run, Doing doing);
  // Waits until a screen that is seen for the first time has opened, and prints what a notice says. True
  // when time has passed.
  bool Study(const std::vector<Tappable>& buttons);

  const std::vector<std::string>& Findings() const { return _findings; }
  // Those that the game has and that never opened.
  std::vector<std::string> UnseenWindows() const;
  bool IsStuck() const { return _isStuck; }

 private:
  // How long something has been as it is.
  struct Unchanged {
    double After(double passed, std::string now);
    std::string state;
    double seconds = 0;
  };

  void Report(std::string finding);
  void SavePicture(const std::string& name);

  HeadlessGame& _game;
  const std::filesystem::path _pictures;
  std::set<std::string> _screens, _notices, _strayNotes;
  std::set<ViewName> _windows, _strays;  // all that opened, and those of the lobby that a run had
  Unchanged _sight, _progress;
  double _lastLook = 0;
  std::vector<std::string> _findings;
  bool _isStuck = false;
};

}  // namespace Game
