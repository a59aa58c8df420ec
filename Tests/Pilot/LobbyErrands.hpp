#pragma once
#include "Engine/UI/Seen.hpp"
#include "Scripts/Modules/Kinds/PageId.hpp"
#include "Tests/Pilot/PilotReport.hpp"
#include "Tests/Play/HeadlessGame.hpp"

namespace Game {

// What a thoughtful player does for train and hero before a run, one tap at a look.
class LobbyErrands {
 public:
  explicit LobbyErrands(HeadlessGame& game) : _game(game) {}

  // False when nothing is left to do, or when he stands on a page that is neither theirs nor the battle's.
  bool Tend(const std::vector<Tappable>& buttons);
  // From any page and from whatever lies over it. False when the battle page is there.
  bool ReturnToBattle(const std::vector<Tappable>& buttons);

 private:
  void Reach(const SceneObject& goal, const std::vector<Tappable>& buttons);

  HeadlessGame& _game;
  int _looksInVain = 0;
};

// The train's level and the hero's gun, as they go into the run.
void NoteEquipment(PilotRun& run);

}  // namespace Game
