#include "Features/Stops/Revive/ReviveService.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"

namespace Game::inline Stops {

// ---- building a level

bool ReviveService::HasReviveStage() const {
  return ReviveStageIndex() < int(_levelContext->CurrentLevelStages.size());
}

bool ReviveService::CanRestoreTower() {
  if (!HasReviveStage()) return false;
  _isReviveProcess = ReviveStageIndex() > 0;
  return _isReviveProcess && !_wasRevivedAtThisLevel;
}

bool ReviveService::TryRestoreTower() {
  if (!HasReviveStage() || !_isReviveProcess || _wasRevivedAtThisLevel) return false;
  InGame<TowerBuilderService>()->RestoreTower(*_towerHolder->Tower);
  _levelProgressService->ChangeStageIndex(ReviveStageIndex());
  StageData& stage = *_levelContext->CurrentLevelStages[size_t(ReviveStageIndex())];
  if (stage.stageConfig->StageType() != StageType::final) stage.overridenMovingDistance = 0;
  return true;
}

void ReviveService::CreateNewTower() {
  // The program may have been closed at the last run's result, before that run was reset.
  BattleModel& battle = _battleProgress->Model();
  battle.LastBossSavedHp = 0;
  battle.MaxDeathLevelCount = 0;
  battle.ResourceSpawnSpeedLevel = BattleModel().ResourceSpawnSpeedLevel;
  ForgetCheckpoint();
  if (auto experience = InGame<IExpService>()) experience->Reset();
  if (auto buffs = InGame<IBuffService>()) buffs->DeleteSave();
  InGame<ITowerPersistentDataService>()->ClearProgress();
  InGame<TowerBuilderService>()->CreateNewBlock(*_towerHolder->Tower,
                                                InGame<IBlockConfigService>()->GetMainBlockConfig(), true);
}

void ReviveService::ForgetCheckpoint() {
  BattleModel& battle = _battleProgress->Model();
  battle.SavedCurrentStageIndex = battle.DeathStageSpawnIndex = 0;
  battle.AbandonedFightInProgress = false;
  battle.TowerSavedHp = 0;
  battle.ReceivedLevelRewards.clear();
  _battleProgress->SaveData();
}

// ---- continuing

void ReviveService::RestoreSavedTowerHealth() {
  float saved = _battleProgress->Model().TowerSavedHp;
  if (!_isReviveProcess || !_towerHolder->Tower || saved <= 0) return;
  TowerHealthable& tower = *_towerHolder->Tower->TowerHealthable;
  tower.HealthComponent().SetHealth(std::min(saved, tower.HealthComponent().FullHealth()));
  tower.HealthView()->HealEffect();
}

// ---- during the run

bool ReviveService::CanOfferRevive() const {
  return !_wasRevivedAtThisLevel && _levelProgressService->CurrentStageIndex() > 0;
}

Task<bool> ReviveService::ShowRevivePanel() {
  if (_wasRevivedAtThisLevel) {
    co_await Seconds(1);
    co_return false;
  }
  _wasRevivedAtThisLevel = co_await _revivePanelController->ShowRevivePopUp();
  co_return _wasRevivedAtThisLevel;
}

void ReviveService::SaveReviveCheckpoint() {
  SaveStageCheckpoint(_levelProgressService->CurrentStageIndex());
}

void ReviveService::SaveStageCheckpoint(int stageIndex) {
  BattleModel& battle = _battleProgress->Model();
  battle.SavedCurrentStageIndex = _levelProgressService->NormalizeStageIndex(stageIndex);
  battle.TowerSavedHp = _towerHolder->Tower->TowerHealthable->HealthComponent().Health();
  _battleProgress->SaveData();
}

void ReviveService::Reset() {
  _isReviveProcess = _wasRevivedAtThisLevel = false;
  ForgetCheckpoint();
}

}  // namespace Game::inline Stops
