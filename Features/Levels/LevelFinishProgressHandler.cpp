#include "Features/Levels/LevelFinishProgressHandler.hpp"

#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Levels {

void LevelFinishProgressHandler::ResetProgress() {
  _generalProgressService->SetPlayerDeathCount(0);
  BattleModel& battle = _battleProgress->Model();
  battle.LastBossSavedHp = 0;
  battle.TowerSavedHp = 0;
  _battleProgress->SaveData();
}

void LevelFinishProgressHandler::SaveProgress() {
  _generalProgressService->SetLevelShowNumber(_generalProgressService->LevelShowNumber() + 1);
}

void LevelFinishProgressHandler::StopGameLogic() {
  _cameraFollowService->StopCameraFollow();
  if (_towerHolder->Tower) _towerHolder->Tower->Mover->Stop();
}

}  // namespace Game::inline Levels
