/*
 * Hands out the state machine of the game scene, asking _machine at each call instead of keeping
 * the pointer.
 */
#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/GameModes/IGameModesService.hpp"

namespace Game::inline GameModes {

class GameModesService final : public IGameModesService {
 public:
  class GameStateMachine* GameStateMachine() const override { return _machine.Get(); }

 private:
  InGame<class GameStateMachine> _machine;
};

}  // namespace Game::inline GameModes
