#pragma once
#include <filesystem>

#include "Engine/Core/Console.hpp"
#include "Tests/Pilot/Customer.hpp"
#include "Tests/Pilot/LobbyErrands.hpp"
#include "Tests/Pilot/Logbook.hpp"
#include "Tests/Pilot/Lookout.hpp"
#include "Tests/Pilot/Mischief.hpp"
#include "Tests/Pilot/Pupil.hpp"

namespace Game {

enum class PilotPolicy {
  careful,  // fires at whoever is nearest to the train, and takes what the train lacks
  greedy,   // hunts those who carry something, takes the rarest, and watches a film to be revived
  idle,     // taps only what it must to go on
  random,   // mischief, in turns with sensible play
  // As careful, but:
  spectator,  // neither taps a target nor fires a booster
  miser,      // buys nothing between runs
  patron,     // takes the wagon for a ticket or a film at each depot
};

struct PilotOptions {
  int firstLevel = 1;  // those before it are played on the way there, and not reported
  int lastLevel = 1;
  uint64_t seed = 1;
  PilotPolicy policy = PilotPolicy::careful;
  double minutes = 10;  // of the game's time, for `random`
  std::filesystem::path dataFolder, pictures, recording;
  bool development = false;
  std::function<void(Container&)> bind;  // further services, before the start
};

// Plays the game by itself, through the same input as a person: it looks at the screen and taps what is
// there. Of the game's state it only reads.
class Pilot {
 public:
  explicit Pilot(const PilotOptions& options);

  // All steps, and the report.
  PilotReport Play();

  // One look at the screen, and what follows from it.
  void Step();
  // The last level is won or the time is over, or the pilot gives up.
  bool IsDone();
  PilotReport Finish();

  HeadlessGame& Game() { return _game; }
  const Logbook& Runs() const { return _logbook; }
  Event<const PilotRun&> OnRunEnded;

 private:
  void Act();
  void NotePopUp(const std::vector<Tappable>& buttons);
  void ActInWindow(const std::vector<Tappable>& buttons);
  void ChooseCard(const std::vector<Tappable>& cards);
  int ValueOf(const Tappable& card);
  bool Is(std::initializer_list<PilotPolicy> policies) const {
    return std::ranges::count(policies, _options.policy) > 0;
  }
  bool Fights() const { return !Is({PilotPolicy::idle, PilotPolicy::spectator}); }
  bool Invests() const { return !Is({PilotPolicy::greedy, PilotPolicy::idle, PilotPolicy::miser}); }
  bool ThinksOverCards() const { return Invests() || Is({PilotPolicy::miser}); }
  void ActInLobby(const std::vector<Tappable>& buttons);
  void Fight();
  bool FireBooster();

  const PilotOptions _options;
  ConsoleRecorder _console;
  HeadlessGame _game;
  Logbook _logbook{_game};
  Lookout _lookout{_game, _options.pictures};
  Mischief _mischief{_game, _options.seed};
  Customer _customer{_game, _options.policy == PilotPolicy::greedy};
  Pupil _pupil{_game, Fights(), !Is({PilotPolicy::idle, PilotPolicy::miser})};
  LobbyErrands _errands{_game};
  size_t _pressedInWindow = 0;
};

}  // namespace Game
