#pragma once

namespace Game {

class GameStateMachine;

inline namespace GameModes {

// Leads from services of the whole program to the machine of the running game scene. Other services of that
// scene are reached by InGame<T>.
class IGameModesService {
 public:
  virtual ~IGameModesService() = default;

  // Nothing while no game scene is loaded.
  virtual class GameStateMachine* GameStateMachine() const = 0;
};

}  // namespace GameModes
}  // namespace Game
