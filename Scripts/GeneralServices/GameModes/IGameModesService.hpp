#pragma once
#include "Scripts/Game.hpp"

namespace Game {

class GameStateMachine;

inline namespace GameModes {

// Leads from services of the whole program to the machine of the running game scene.
class IGameModesService {
 public:
  virtual ~IGameModesService() = default;

  // Nothing before the first game scene stands, or after its end.
  virtual class GameStateMachine* GameStateMachine() const = 0;
  virtual void SetGameStateMachine(class GameStateMachine* machine) = 0;
};

}  // namespace GameModes
}  // namespace Game
