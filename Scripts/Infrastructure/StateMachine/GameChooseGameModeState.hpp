/*
 * Declares a pass-through state that writes the level mode into the shared level context.
 */
#pragma once
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"

namespace Game {

class GameChooseGameModeState final : public State {
 public:
  Task<> Enter() override;

 private:
  Inject<ILevelContext> _gameplayHolderService;
};

}  // namespace Game
