#include "Features/Levels/CleanUpService.hpp"

#include "Features/PlayerTower/KestrowGamePanel.hpp"
#include "Features/Levels/LevelData.hpp"

namespace Game::inline Levels {

void CleanUpService::CleanUp() {
  _gameUIHolder->GamePanel->Hide();
  DestroyLevel();
}

void CleanUpService::DestroyLevel() {
  _levelFinishProgressHandler->StopGameLogic();
  _towerViewService->DestroyTowerView();
  if (!_levelContext->CurrentLevel) return;
  _levelContext->CurrentLevel->Object().SetActive(false);
  _levelContext->CurrentLevel->Object().Destroy();
}

}  // namespace Game::inline Levels
