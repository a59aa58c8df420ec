#pragma once
#include "Features/Levels/ILevelContext.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"

namespace Game {

class GameChooseGameModeState final : public State {
 public:
  Task<> Enter() override;

 private:
  Inject<ILevelContext> _gameplayHolderService;
};

}  // namespace Game
