#include "Features/Levels/LevelFinishProgressHandler.hpp"

#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Modules/Levels/IRunListener.hpp"

namespace Game::inline Levels {

// All that a run has saved ends here. The battle record is written last, with what the others have changed in
// it. A new feature is an IRunListener.
void LevelFinishProgressHandler::ResetProgress() {
  _passengerHolder->ResetPassengers();
  _buffService->DeleteSave();
  _reviveService->Reset();
  _levelProgressService->Reset();
  _levelProgressService->ResetCompletedStage();
  _generalProgressService->SetPlayerDeathCount(0);
  _expService->Reset();
  _energyGenerationService->ResetLevel();
  TellRunListeners(&IRunListener::RunReset);
  _battleProgress->Model().LastBossSavedHp = 0;
  _battleProgress->SaveData();
}

void LevelFinishProgressHandler::SaveProgress() {
  const int won = _generalProgressService->LevelShowNumber();
  _generalProgressService->UpdatePassedStages(_levelProgressService->AllStages());
  if (_levelSequenceService->HasLoop() || won < _levelSequenceService->LevelDesignsCount())
    _generalProgressService->SetLevelShowNumber(won + 1);
  if (won == 1) _toolbarService->Unlock({PageId::Inventory});
  _battleProgress->Model().ReceivedLevelRewards.clear();
  _reviveService->Reset();
}

void LevelFinishProgressHandler::StopGameLogic() {
  _cameraFollowService->StopCameraFollow();
  if (_towerHolder->Tower) _towerHolder->Tower->Mover->Stop();
}

}  // namespace Game::inline Levels
