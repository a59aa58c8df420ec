/*
 * Decides whether an interrupted run can go on and puts it back, or starts a fresh one. The
 * checkpoint lives in the battle model as a stage index, the route of stage types and the tower's
 * health; SaveStageCheckpoint writes it and ForgetCheckpoint wipes it. CanRestoreTower has to run
 * first, since it sets the flag that TryRestoreTower and RestoreSavedTowerHealth look at. A second
 * flag blocks further revives once one was accepted, until Reset clears it.
 */
#include "Features/Stops/Revive/ReviveService.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Cards/CardChoicePoint.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Stops/Stage/StageData.hpp"

namespace Game::inline Stops {

// ---- building a level

std::vector<StageType> ReviveService::Route() const {
  std::vector<StageType> route;
  for (const auto& stage : _levelContext->CurrentLevelStages)
    route.push_back(stage->stageConfig->StageType());
  return route;
}

// Checks the index against the saved route, not the current level, because ReviveStageIndex counts
// along the saved route up to that index and would otherwise run past its end.
bool ReviveService::HasReviveStage() const {
  const BattleModel& battle = _battleProgress->Model();
  if (battle.SavedRoute.empty())
    return battle.SavedCurrentStageIndex < int(_levelContext->CurrentLevelStages.size());
  return battle.SavedTrueStageIndex >= 0 && battle.SavedTrueStageIndex < int(battle.SavedRoute.size());
}

// A run that was saved on another route goes on at the first fight that it hasn't won.
int ReviveService::ReviveStageIndex() const {
  const BattleModel& battle = _battleProgress->Model();
  std::vector<StageType> route = Route();
  if (battle.SavedRoute == route) return battle.SavedTrueStageIndex;

  auto isFight = [](StageType type) { return type == StageType::enemy || type == StageType::boss; };
  // Won fights are the enemy and boss stages before the saved index. A saved route of enemy,
  // slotMachine, enemy, boss with index 2 gives one; on a new route of enemy, enemy, boss the loop
  // below then passes index 0 and returns 1. Without a saved route, SavedCurrentStageIndex itself
  // serves as the count.
  auto won = battle.SavedRoute.empty()
                 ? battle.SavedCurrentStageIndex
                 : std::count_if(battle.SavedRoute.begin(),
                                 battle.SavedRoute.begin() + battle.SavedTrueStageIndex, isFight);
  for (size_t i = 0; i < route.size(); ++i)
    if (isFight(route[i]) && won-- == 0) return int(i);
  // Reached when the new route has no fight left after the won ones; the run then goes on at the
  // last stage.
  return int(route.size()) - 1;
}

// Not a plain query: it also sets _isReviveProcess, which can be on although the answer is false
// because the revive is used up. A saved index of 0 means that there is no progress to restore.
bool ReviveService::CanRestoreTower() {
  if (!HasReviveStage()) return false;
  _isReviveProcess = _battleProgress->Model().SavedCurrentStageIndex > 0;
  return _isReviveProcess && !_wasRevivedAtThisLevel;
}

bool ReviveService::TryRestoreTower() {
  if (!HasReviveStage() || !_isReviveProcess || _wasRevivedAtThisLevel) return false;
  InGame<TowerBuilderService>()->RestoreTower(*_towerHolder->Tower);
  // On a changed route the paid stops and purchases no longer belong to the stage at the same
  // index, so they are dropped. SavedRoute itself has to stay, because ReviveStageIndex still
  // counts the won fights on it.
  if (BattleModel& battle = _battleProgress->Model(); battle.SavedRoute != Route()) {
    battle.PaidStops.clear();
    _battleAccount->Close();
    ForgetPurchases();
    battle.AbandonedFightInProgress = false;
  }
  _levelProgressService->ChangeStageIndex(ReviveStageIndex());
  StageData& stage = *_levelContext->CurrentLevelStages[size_t(ReviveStageIndex())];
  if (stage.stageConfig->StageType() != StageType::final) stage.overridenMovingDistance = 0;
  return true;
}

void ReviveService::CreateNewTower() {
  // The program may have been closed at the last run's result, before that run was reset.
  BattleModel& battle = _battleProgress->Model();
  // ForgetCheckpoint doesn't touch these fields, so they are set before it and go into the save
  // that it makes.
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

// Unlike ForgetPurchases, this clears RerolledOffers completely, without keeping the level-up
// cards.
void ReviveService::ForgetCheckpoint() {
  BattleModel& battle = _battleProgress->Model();
  battle.SavedCurrentStageIndex = battle.SavedTrueStageIndex = battle.DeathStageSpawnIndex = 0;
  battle.SavedRoute.clear();
  battle.PaidStops.clear();
  _battleAccount->Close();
  battle.BoughtTries = 0;
  battle.RerolledOffers.clear();
  battle.AbandonedFightInProgress = false;
  battle.AbandonedPlaceIndex = battle.AbandonedCardsRarity = -1;
  battle.TowerSavedHp = 0;
  // A level pays its gems once, however often it is tried.
  std::erase_if(battle.ReceivedLevelRewards, [](LevelRewardPart part) {
    return part != LevelRewardPart::Boss && part != LevelRewardPart::Gems;
  });
  _battleProgress->SaveData();
}

// They end with their stage, but for a level's cards that are still due.
void ReviveService::ForgetPurchases() {
  BattleModel& battle = _battleProgress->Model();
  battle.BoughtTries = 0;
  constexpr int Level = int(CardChoicePoint::expLevelUp);
  // The offers move to a local first, so `cards` still points to live data while the emptied map
  // is filled again.
  const auto offers = std::exchange(battle.RerolledOffers, {});
  if (const auto* cards = offers.Find(Level); cards && battle.ExpData.expAmount > 0)
    battle.RerolledOffers[Level] = *cards;
}

// ---- continuing

void ReviveService::RestoreSavedTowerHealth() {
  // A saved health of 0 counts as none. The cap matters when full health is lower than at the
  // save: 120 saved with 100 full gives 100.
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

// A refusal leaves the flag off, so the panel can be shown again. After an accepted revive the
// answer is false, one second later.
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
  // Has to be compared before the index is overwritten below. Saving the same stage again keeps
  // the bought tries, the offers and the boss's saved health.
  if (stageIndex != battle.SavedTrueStageIndex) {
    ForgetPurchases();
    battle.LastBossSavedHp = 0;
  }
  battle.SavedCurrentStageIndex = _levelProgressService->NormalizeStageIndex(stageIndex);
  // The index means something only together with its route, so both are stored in the same save.
  battle.SavedTrueStageIndex = stageIndex;
  battle.SavedRoute = Route();
  battle.TowerSavedHp = _towerHolder->Tower->TowerHealthable->HealthComponent().Health();
  _battleProgress->SaveData();
}

void ReviveService::Reset() {
  _isReviveProcess = _wasRevivedAtThisLevel = false;
  ForgetCheckpoint();
}

}  // namespace Game::inline Stops
