#pragma once
#include "Engine/App/App.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// All that the game has beside the engine: its services, and the scene in which it starts.
class Program {
 public:
  explicit Program(App& app);
  static AppDefinition Define();

  Container& Services() { return _services; }

 private:
  void StopStates();

  Container _services{"project"};
  Connection _onQuit;
};

}  // namespace Game
