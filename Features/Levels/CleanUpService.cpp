#include "Features/Levels/CleanUpService.hpp"

#include "Features/PlayerTower/KestrowGamePanel.hpp"

namespace Game::inline Levels {

void CleanUpService::CleanUp() {
  _gameUIHolder->GamePanel->Hide();
  DestroyLevel();
}

void CleanUpService::DestroyLevel() { _levelFinishProgressHandler->StopGameLogic(); }

}  // namespace Game::inline Levels
