/*
 * Holds what battle stages have in common. Enter subscribes the observers that tick the enemies'
 * attacks, their movement, the player's shooting and the damage numbers, and these call back into
 * the stage, which walks its list of living raiders. A spawned raider joins the list and the
 * registry together and leaves through one of two events, as killed or as lost, and each event
 * feeds its own counter. A pending death of the train suspends attacks and movement until a
 * revival. Death, victory and Exit all go through PreExitActions, so it can run more than once for
 * one stage.
 */
#include "Features/Battle/BaseEnemyStageController.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Battle {

// SpawnEnemy stops at the same number, so its push_back stays within this capacity.
BaseEnemyStageController::BaseEnemyStageController() { _enemiesList.reserve(MAX_ENEMIES_ON_SCENE); }

void BaseEnemyStageController::Enter(std::shared_ptr<StageData> stageData) {
  StageController::Enter(std::move(stageData));
  if (_passengersAbilityInfoService) _passengersAbilityInfoService->RefreshView(false);
  HealthableView& view = *_towerHolder->Tower->TowerHealthable->HealthView();
  view.ShowHealthBar();
  view.RefreshDamageableSprites();
  MainInfoState(true);

  // Makes a fresh attack timer, because Stop drops the old one when a battle ends. Without a timer
  // the observer's Update does nothing.
  _enemyAttackObserver.Initialize(*this);
  _sortingOrdersObserver->SetEnemiesController(this);
  SubscribeUpdatable();
}

void BaseEnemyStageController::SubscribeUpdatable() {
  _updateRunnerService->Subscribe(_enemyAttackObserver);
  _updateRunnerService->Subscribe(_playerAttack);
  _updateRunnerService->Subscribe(_enemyMoveFixedUpdate);
  _updateRunnerService->Subscribe(_damageNumbersObserver);
}

void BaseEnemyStageController::Exit() {
  StageController::Exit();
  PreExitActions();
  // The player's attack is missing here because PreExitActions has already unsubscribed it.
  _updateRunnerService->Unsubscribe(_enemyAttackObserver);
  _updateRunnerService->Unsubscribe(_enemyMoveFixedUpdate);
  _updateRunnerService->Unsubscribe(_damageNumbersObserver);
  _sortingOrdersObserver->SetEnemiesController(nullptr);
  if (_levelTimelineHandler) _levelTimelineHandler->FinishUpdate();
  KillAllEnemies();
}

void BaseEnemyStageController::PreExitActions() {
  _audioService->SetBattle(false);
  // Drops only the timer. The subscription stays until Exit and does nothing meanwhile.
  _enemyAttackObserver.Stop();
  ResetAttack();
  _playerAttack.Stop();
  _updateRunnerService->Unsubscribe(_playerAttack);
  _state = EnemyStageState::finished;
  if (_passengerEmotionService) _passengerEmotionService->PlayFinishAttackFlow();
}

// ---- raiders come and go

void BaseEnemyStageController::SpawnEnemy(const SpawnData& data) {
  MovableEnemy* enemy =
      SpawnEnemy(EnemyCreateData{.SpawnXPos = _cameraService->MaxWorldXPos(),
                                 .LevelShowNumber = _generalProgressService->LevelShowNumber(),
                                 .SpawnData = data});
  // A raider that couldn't be made counts as lost, so that a stage waiting for planned minus
  // killed minus lost still reaches its end: of 10 planned, 1 failed and 9 killed leave 0.
  if (enemy)
    _enemiesPerSpawnGroup[data.spawnGroupIndex].push_back(*enemy);
  else
    ++_lostCount;
}

// On failure this overload leaves the lost count alone; the one for the timeline adds to it.
MovableEnemy* BaseEnemyStageController::SpawnEnemy(const EnemyCreateData& data) {
  if (_enemiesList.size() >= MAX_ENEMIES_ON_SCENE) return nullptr;
  MovableEnemy* enemy = TryCreate(data);
  if (!enemy) return nullptr;
  _enemiesList.push_back(*enemy);
  _enemyRegistry->Register(*enemy);
  // The sound type is copied now, so both ways out remove exactly the type that is added below.
  auto silence = [this, sound = enemy->AliveSoundType] {
    if (_aliveMobsLoopAudioController) _aliveMobsLoopAudioController->RemoveSoundType(sound);
  };
  // The raider is out of the list and counted before the registry hears of the kill.
  _enemyEvents += enemy->OnDied.Connect([this, enemy, silence] {
    OnDied(*enemy);
    _enemyRegistry->NotifyKilled(*enemy);
    silence();
  });
  _enemyEvents += enemy->OnAliveHealthableDestroy.Connect([this, enemy, silence] {
    Lose(*enemy);
    silence();
  });
  if (_aliveMobsLoopAudioController) _aliveMobsLoopAudioController->AddSoundType(enemy->AliveSoundType);
  return enemy;
}

MovableEnemy* BaseEnemyStageController::TryCreate(const EnemyCreateData& data) {
  try {
    return _enemyFactory->Create(data);
  } catch (const std::exception& error) {
    // The exchange stores the new reason and tests the previous one: the first failure finds an
    // empty string and is logged, the second finds the text of the first and stays silent.
    if (std::exchange(_spawnError, error.what()).empty())
      Log::Gameplay::Error("No {0} can come: {1}", EnumName(data.SpawnData.enemyType), error.what());
    return nullptr;
  }
}

void BaseEnemyStageController::OnDied(MovableEnemy& enemy) {
  std::erase(_enemiesList, &enemy);
  ++_killedCount;
}

void BaseEnemyStageController::Lose(const MovableEnemy& enemy) {
  std::erase(_enemiesList, &enemy);
  _enemyRegistry->Forget(enemy);
  ++_lostCount;
}

void BaseEnemyStageController::KillAllEnemies() {
  // Walks a copy, because a death erases from _enemiesList and would invalidate the iterators of a
  // loop over the list itself. The loops that stop, move or attack do the same.
  for (const auto& enemy : EnemiesList(_enemiesList))
    if (enemy) enemy->ForceKill();
}

// ---- the train's death

void BaseEnemyStageController::OnPlayerDeathPending() {
  // A repeated call would ask an attack that is already stopped whether it is running, and could
  // lose the answer that OnPlayerRevived needs.
  if (std::exchange(_isPausedByDeathPending, true)) return;
  if (_levelTimelineHandler) _levelTimelineHandler->PauseUpdate();
  _updateRunnerService->Unsubscribe(_enemyAttackObserver);
  _updateRunnerService->Unsubscribe(_enemyMoveFixedUpdate);
  StopEnemies(false);
  _playerAttackWasActive = _playerAttack.IsAttackFlowStarted();
  // An attack that hadn't begun stays subscribed, and the revival then leaves it alone too.
  if (!_playerAttackWasActive) return;
  _playerAttack.Stop();
  _updateRunnerService->Unsubscribe(_playerAttack);
}

void BaseEnemyStageController::OnPlayerRevived() {
  // Without a pending death nothing was unsubscribed, so going on would subscribe the observers a
  // second time.
  if (!std::exchange(_isPausedByDeathPending, false)) return;
  _updateRunnerService->Subscribe(_enemyAttackObserver);
  _updateRunnerService->Subscribe(_enemyMoveFixedUpdate);
  if (_levelTimelineHandler) _levelTimelineHandler->ResumeUpdate();
  if (!std::exchange(_playerAttackWasActive, false)) return;
  _updateRunnerService->Subscribe(_playerAttack);
  _playerAttack.Start();
}

void BaseEnemyStageController::OnPlayerDied() {
  StageController::OnPlayerDied();
  if (_levelTimelineHandler) _levelTimelineHandler->FinishUpdate();
  PreExitActions();
  // The stopper is set as well, since the movement observer can still be subscribed until Exit and
  // would go on calling Move.
  StopEnemies(true);
}

void BaseEnemyStageController::StopEnemies(bool forGood) {
  for (const auto& enemy : EnemiesList(_enemiesList)) {
    if (!enemy || !enemy->IsAlive()) continue;
    if (forGood) enemy->Mover().SetStopper(true);
    enemy->Mover().Stop();
  }
}

// ---- each frame or step. Raiders may die in the middle of it.

void BaseEnemyStageController::Move() {
  for (const auto& enemy : EnemiesList(_enemiesList))
    if (enemy) enemy->Move();
}

AttackList BaseEnemyStageController::TrainIfAlive() const {
  return IsPlayerAlive() ? AttackList{*_towerHolder->Tower->TowerHealthable} : AttackList{};
}

void BaseEnemyStageController::AttackCheck() {
  // Built once before the loop. When the train is dead the list is empty, and raiders still get
  // their call, with nothing to hit.
  AttackList targets = TrainIfAlive();
  for (const auto& enemy : EnemiesList(_enemiesList))
    if (enemy) enemy->AttackCheck(targets);
}

void BaseEnemyStageController::ResetAttack() {
  for (const auto& enemy : EnemiesList(_enemiesList))
    if (enemy) enemy->ResetAttack();
}

Targets BaseEnemyStageController::GetAllEnemiesList() const {
  return {_enemiesList.begin(), _enemiesList.end()};
}

void BaseEnemyStageController::UpdateDamageNumbersEffects() {
  // Walks the list itself, so nothing called from here may remove a raider.
  for (const auto& enemy : _enemiesList) {
    if (!enemy) continue;
    _damageNumbersService->UpdateEffects(enemy->DamageNumberEffect);
    if (enemy->AimHealthable) _damageNumbersService->UpdateEffects(enemy->AimHealthable->DamageNumberEffect);
  }
}

void BaseEnemyStageController::SetSortingOrder() {
  if (TutorialSortingHold) return;
  struct Row {
    int height;  // in tenths, so that neighbours don't flicker
    MovableEnemy* enemy;
  };
  std::vector<Row> rows;
  for (const auto& enemy : _enemiesList)
    if (enemy)
      rows.push_back({RoundToInt(enemy->DamageColliderComponent().DamageableTransform().Position().y * 10),
                      enemy.Get()});
  // Lowest first, and the lowest gets the highest order. Heights of 1.02, 0.98 and 0.5 become 10,
  // 10 and 5, so the third raider gets order 3. The other two tie, and the stable sort keeps them
  // in order of arrival with 2 and 1, frame after frame.
  std::ranges::stable_sort(rows, {}, &Row::height);

  int order = int(rows.size());
  for (const Row& row : rows) {
    // Taken before the skips below, so a flier or a raider without a group uses up a number. Gaps
    // do no harm, as only the sequence counts.
    int inRoad = order--;
    auto* group = row.enemy->Object().Find<SortingGroupComponent>();
    if (!group) continue;
    // Fliers all share one order, whatever their height.
    if (row.enemy->RoadType == RoadType::Fly) {
      group->SetSortingOrder(OrderInLayerConstants::GetRoadSortingOrder(0));
      continue;
    }
    group->SetSortingOrder(OrderInLayerConstants::GetRoadSortingOrder(int(row.enemy->RoadType)) + inRoad);
    if (HealthableView* view = row.enemy->HealthView(); view && view->healthBar)
      view->healthBar->SetSortingOrder(OrderInLayerConstants::HealthBars);
  }
}

// ---- the end

Task<> BaseEnemyStageController::StageCompleted() {
  // Fighting ends before the first wait, so nobody shoots or strikes while the reward is being
  // given.
  PreExitActions();
  if (_passengerEmotionService) _passengerEmotionService->PlayPositiveReaction();
  if (!_stageData->skipStageRewards) {
    try {
      co_await _stageCompletedFlow->OnStageCompleted(StageType());
    } catch (const std::exception& error) {
      // A failed reward is only logged. If the exception left this method, OnComplete would not be
      // reached and the stage would never end.
      Log::Gameplay::Error("A battle brings no reward: {0}", error.what());
    }
  }
  _vibrationService->VibratePreset(HapticPreset::Success);
  // Saved together with the next stage: a battle that is fought again after a restart dirties the gun once.
  if (_playerWeaponService) _playerWeaponService->ApplyBattlePollution();
  OnComplete();
}

}  // namespace Game::inline Battle
