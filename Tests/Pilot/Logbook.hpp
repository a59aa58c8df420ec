#pragma once

#include "Tests/Pilot/PilotReport.hpp"
#include "Tests/Play/HeadlessGame.hpp"

namespace Game {

enum class Place { Elsewhere, Lobby, Road, Result };
Place PlaceIn(HeadlessGame& game);

// Follows the runs of a game and writes down how each went.
class Logbook {
 public:
  explicit Logbook(HeadlessGame& game) : _game(game) {}

  // Some times a second.
  void Follow();
  // A run that still goes on counts as abandoned.
  void EndRun();

  // In the lobby, for the next run.
  void NotePopUp(const std::string& name) {
    if (std::ranges::count(_next.popUps, name) == 0) _next.popUps.push_back(name);
  }
  void NoteWait() { ++_next.waits; }

  PilotThings Shipped() const;

  PilotRun* Run() { return _run ? &*_run : nullptr; }
  const std::vector<PilotRun>& Ended() const { return _ended; }

 private:
  void BeginRun();
  void FollowStops();
  void ReadRoad();
  void ReadTrain();
  void ReadBuffs();
  void ReadEnemies();
  void ReadResult();
  double GameTime() const { return _game.App().World().Clock().GameTime(); }

  HeadlessGame& _game;
  std::vector<PilotRun> _ended;
  std::optional<PilotRun> _run;
  PilotRun _next;
  OrderedMap<std::string, int64_t> _beforeStop;
  double _runStart = 0;
  bool _hasLeft = false;
  Connections _inRun;
};

}  // namespace Game
