#pragma once
#include "Features/Levels/ICleanUpService.hpp"
#include "Features/Levels/IGameUIHolder.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

class CleanUpService final : public ICleanUpService {
 public:
  void CleanUp() override;
  void DestroyLevel() override;

 private:
  InGame<IGameUIHolder> _gameUIHolder;
  InGame<ILevelFinishProgressHandler> _levelFinishProgressHandler;
};

}  // namespace Game::inline Levels
