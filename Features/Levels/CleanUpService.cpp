#include "Features/Levels/CleanUpService.hpp"

#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Levels {

void CleanUpService::CleanUp() {
  _tapAimService->ResetOnLevelEnd();
  _levelStagesController->ExitAndCleanUp();
  _gameUIHolder->GamePanel->Hide();
  DestroyLevel();
  _passengerResolver->CleanUp();
  _attackPoolService->Cleanup();
  _viewTemplatesPool->Cleanup();
  _bulletsService->ReleaseAll();
  _enemyRuntimeRegistry->Clear();
  _levelAreaService->Clear();
  _levelProgressService->Reset();
  _energyGenerationService->ResetProgress();
  _cardsRuntimeShowFlow->Clear();
  _cardChoicePanelController->End();
}

void CleanUpService::DestroyLevel() {
  _levelFinishProgressHandler->StopGameLogic();
  ReturnPooled();
  _towerViewService->DestroyTowerView();
  if (!_levelContext->CurrentLevel) return;
  _levelContext->CurrentLevel->Object().SetActive(false);
  _levelContext->CurrentLevel->Object().Destroy();
}

// Effects and other things that are only lent to the level outlive it.
void CleanUpService::ReturnPooled() {
  if (!_levelContext->CurrentLevel) return;
  for (auto* pooled : _levelContext->CurrentLevel->Object().FindAllBelow<IPooledObject>(Search::WithInactive))
    pooled->TryToRelease();
}

}  // namespace Game::inline Levels
