#include "Features/Levels/CleanUpService.hpp"

#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"
#include "Scripts/Modules/Levels/IRunListener.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Levels {

// The order matters: the stage ends while its level stands, and the pools are emptied after the level has
// given back what it borrowed. A new feature is an IRunListener.
void CleanUpService::CleanUp() {
  _tapAimService->ResetOnLevelEnd();
  _levelStagesController->ExitAndCleanUp();
  TellRunListeners(&IRunListener::RunEnded);
  _gameUIHolder->GamePanel->HideImmediately();  // what is left of the run would fade over the lobby
  DestroyLevel();
  _passengerResolver->CleanUp();
  _attackPoolService->Cleanup();
  _viewTemplatesPool->Cleanup();
  _enemyBulletsPoolService->Cleanup();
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
