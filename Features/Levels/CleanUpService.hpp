#pragma once
#include "Features/Levels/ICleanUpService.hpp"
#include "Features/Levels/IGameUIHolder.hpp"
#include "Features/Levels/ILevelContext.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

class CleanUpService final : public ICleanUpService {
 public:
  void CleanUp() override;
  void DestroyLevel() override;

 private:
  InGame<IGameUIHolder> _gameUIHolder;
  InGame<ILevelFinishProgressHandler> _levelFinishProgressHandler;
  InGame<ITowerViewService> _towerViewService;
  InGame<ILevelContext> _levelContext;
};

}  // namespace Game::inline Levels
