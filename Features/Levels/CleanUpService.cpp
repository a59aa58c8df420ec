#include "Features/Levels/CleanUpService.hpp"

#include "Features/Levels/LevelData.hpp"
#include "Features/PlayerTower/KestrowGamePanel.hpp"

namespace Game::inline Levels {

void CleanUpService::CleanUp() {
  if (_tapAimService) _tapAimService->ResetOnLevelEnd();
  _levelStagesController->ExitAndCleanUp();
  _gameUIHolder->GamePanel->Hide();
  DestroyLevel();
  if (_passengerResolver) _passengerResolver->CleanUp();
  _viewTemplatesPool->Cleanup();
  _bulletsService->ReleaseAll();
  _enemyRuntimeRegistry->Clear();
  _levelAreaService->Clear();
  _levelProgressService->Reset();
}

void CleanUpService::DestroyLevel() {
  _levelFinishProgressHandler->StopGameLogic();
  _towerViewService->DestroyTowerView();
  if (!_levelContext->CurrentLevel) return;
  _levelContext->CurrentLevel->Object().SetActive(false);
  _levelContext->CurrentLevel->Object().Destroy();
}

}  // namespace Game::inline Levels
