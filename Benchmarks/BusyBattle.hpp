#pragma once
#include "Tests/Features/Levels/TrainOnRoad.hpp"

// A full train under attack by a crowd that never grows smaller: whoever falls leaves loot and is replaced.
// The new ones come one after another, as in every wave of the game.
class BusyBattle {
 public:
  explicit BusyBattle(int raiders);
  void Tick();
  float StepSeconds() { return _road.world.Clock().StepSeconds(); }
  int Fallen() const { return _fallen; }

 private:
  void BuildTrain();
  void AddRaider(float x);

  Game::TrainOnRoad _road;
  int _raiders, _added = 0, _fallen = 0;
  Engine::Connections _deaths;
};
