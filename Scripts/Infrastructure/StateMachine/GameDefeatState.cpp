/*
 * Takes a lost or abandoned run from the battle to the clean-up state. Enter first fails the
 * stage, stops the tower and saves the death, all without a wait; the explosion, the result panel
 * and a curtain follow one after another. Progress and rewards of the run are reset only after the
 * wait for the result panel.
 */
#include "Scripts/Infrastructure/StateMachine/GameDefeatState.hpp"

#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/View/TowerEffectsComponent.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"
#include "Scripts/Infrastructure/StateMachine/GameCleanupAndReloadState.hpp"

namespace Game {

Task<> GameDefeatState::Enter() {
  // At stage index 0 there is no result panel, only a curtain; from index 1 on the panel comes
  // first.
  bool hasComeFar = _levelProgressService->CurrentStageIndex() >= 1;
  // Read and cleared in one step, or the next defeat by death would pass for a leaving too.
  bool hasLeft = std::exchange(_levelSessionState->IsForceExit, false);
  FailStage();
  DisableTower();
  SaveDeathProgress();
  // For a player who left, && skips the call: no explosion is played and hasBlownUp is false.
  bool hasBlownUp = !hasLeft && co_await TryPlayTowerDestroyEffect();
  _audioService->PlayMainMenuMusic();
  _enemyLootDropper->CollectRemainingLoot();
  _lobbyPictures->Load();
  if (hasComeFar) co_await _levelResultPanelProvider->Show(false, hasBlownUp);
  _levelFinishProgressHandler->ResetProgress();
  _levelRunRewardsService->Reset();
  FinalCurtainUI& curtain = *_gameUIHolder->FinalCurtain;
  // The result plays this sound, but a defeat in the first battle has none.
  if (!hasComeFar && !hasLeft) _audioService->PlaySound(SoundType::CoinLose);
  co_await (hasComeFar || hasLeft ? curtain.ShowDefeatCurtainAsync() : curtain.ShowDefeatAsync());
  EnterState<GameCleanupAndReloadState>();
}

void GameDefeatState::FailStage() {
  _boostersPanelController->Hide();
  _analyticsService->LevelStageFailed(_levelContext->Location->DisplayName,
                                      _levelProgressService->CurrentStageIndex());
  _levelStagesController->OnPlayerDied();
}

void GameDefeatState::DisableTower() {
  Tower& tower = *_towerHolder->Tower;
  tower.Mover->Stop();
  // Either collider may be missing, hence the two checks.
  if (auto& collider = tower.TowerHealthable->DamageColliderComponent().DamageCollider)
    collider->SetEnabled(false);
  if (tower.wallCollider) tower.wallCollider->SetEnabled(false);
  _passengerResolver->CleanUp();
}

Task<bool> GameDefeatState::TryPlayTowerDestroyEffect() {
  // The effect may have been played while the death was still pending; it isn't repeated then.
  if (_playerDeathPendingService->WasTowerDestroyEffectPlayed()) co_return false;
  co_await _towerHolder->Tower->View->TowerEffectsComponent->PlayTowerDestroyEffect();
  co_return true;
}

// The checkpoint goes in the same save, so closing the program from now on doesn't save the run.
void GameDefeatState::SaveDeathProgress() {
  _analyticsService->LevelFailed(_levelContext->Location->DisplayName);
  BattleModel& battle = _battleProgress->Model();
  // Emptied first, so the list holds the blocks of this death alone. The main block is left out of
  // it.
  battle.DeathBlockIds.clear();
  for (const auto& block : _towerPersistentDataService->Blocks())
    if (!block->isMain) battle.DeathBlockIds.push_back(block->blockID);
  // Comes from the progress service, not from the saved index that is set to 0 below.
  battle.DeathStageSpawnIndex =
      _levelProgressService->NormalizeStageIndex(_levelProgressService->CurrentStageIndex());
  battle.SavedCurrentStageIndex = 0;
  battle.TowerSavedHp = 0;
  _battleAccount->Close();
  _battleProgress->SaveData();
}

}  // namespace Game
