#include "Features/Battle/EnemyStageController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/StageWavesProgressUI.hpp"
#include "Features/Levels/Objects/BattleFlagView.hpp"
#include "Features/Levels/Objects/LevelVariant.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"
#include "Features/Reactor/ReactorAbTest.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Battle {
namespace {

constexpr float FlagBeforeTheTrain = 3;

}  // namespace

void EnemyStageController::Enter(std::shared_ptr<StageData> stageData) {
  BaseEnemyStageController::Enter(std::move(stageData));
  _stageConfig = &dynamic_cast<const IEnemyStageConfig&>(*_stageData->stageConfig);
  for (const EnemiesGroup& group : _stageConfig->EnemySpawnConfig().EnemiesGroups)
    _plannedCount += group.Count;
  _levelTimelineHandler.emplace([this](const SpawnData& data) { SpawnEnemy(data); }, *_updateRunnerService,
                                _stageConfig->EnemySpawnConfig(), _enemiesPerSpawnGroup);
  Run(StageFlow(), "A battle");
}

Task<> EnemyStageController::StageFlow() {
  ShowFlag();
  co_await TowerMovingToPoint(0, true);
  if (_passengerEmotionService) _passengerEmotionService->PlayStartAttackFlow();
  _audioService->SetBattle(true);
  ShowWavesProgress();
  _levelTimelineHandler->StartStage();

  _state = EnemyStageState::waitingForEnemies;
  co_await Until([this] { return !_enemiesList.empty() || AreAllGone(); }).With(Token());

  _state = EnemyStageState::battle;
  _playerAttack.Update();  // guns have their targets before the first shot
  _playerAttack.Start();
  co_await Until([this] { return IsWinCondition(); }).With(Token());

  HideWavesProgress();
  EndFlag();
  KillAllEnemies();
  _levelTimelineHandler->FinishUpdate();
  co_await StageCompleted();
}

void EnemyStageController::Exit() {
  BaseEnemyStageController::Exit();
  HideWavesProgress();
}

bool EnemyStageController::IsWinCondition() const {
  return AreAllGone() && IsPlayerAlive() && !IsDeathPending();
}

void EnemyStageController::OnDied(MovableEnemy& enemy) {
  BaseEnemyStageController::OnDied(enemy);
  if (State() != EnemyStageState::finished) SpawnMobDrop(enemy);
}

void EnemyStageController::SpawnMobDrop(const MovableEnemy& enemy) {
  const auto& balance = _configService->Get<EnemyBalanceConfig>().Get(enemy.enemyConfig->EnemyType);
  Vec3 place = enemy.Object().Position();
  if (balance.Gold > 0) _inLevelCurrencyService->AddCoinsForMobDrop(place, balance.Gold);

  SceneObject* root = nullptr;
  auto drop = [&](CurrencyType type, int amount) {
    if (amount <= 0) return;
    if (!root) {
      root = &_levelContext->CurrentLevel->buildingsParent->AddChild("EnemyLootRoot");
      root->SetPosition(place);
    }
    _enemyLootDropper->Drop(*root, type, amount);
  };
  drop(CurrencyType::PassengerTokens, balance.PassengerToken);
  drop(CurrencyType::PlayerWeaponPart, balance.WeaponPart);
  if (ReactorAbTest::IsReactorEnabled(*_abTestService))
    drop(CurrencyType::ReactorTokens, balance.ReactorToken);
}

// ---- waves

void EnemyStageController::ShowWavesProgress() {
  int total = _levelTimelineHandler->TotalWaves();
  Ref view = _gameUIHolder->GamePanel->StageWavesProgressUI;
  if (total == 0) return;
  view->Show(total);
  _waves = _levelTimelineHandler->OnWaveStarted().Connect(
      [view, total](int wave) { view->UpdateView(wave, total); });
}

void EnemyStageController::HideWavesProgress() {
  if (!_waves.IsConnected()) return;
  _waves.Disconnect();
  _gameUIHolder->GamePanel->StageWavesProgressUI->Hide();
}

// ---- the flag. It stays after the battle, until the next one is won.

BattleFlagView* EnemyStageController::FindFreeFlag() const {
  if (_stageData->hideBattleFlag) return nullptr;
  for (const auto& flag : _levelContext->CurrentLevel->levelVariant->battleFlags)
    if (flag && !flag->endFlag->IsActive()) return flag.Get();
  return nullptr;
}

void EnemyStageController::ShowFlag() {
  BattleFlagView* flag = FindFreeFlag();
  if (!flag) return;
  for (const auto& other : _levelContext->CurrentLevel->levelVariant->battleFlags)
    other->startFlag->SetActive(other == flag);
  SceneObject& object = flag->Object();
  object.SetActive(true);
  object.SetParent(_levelContext->CurrentLevel->buildingsParent.Get());
  object.SetPosition({TowerPos().x + DistanceToStop() + FlagBeforeTheTrain, RoadsBackEdge});
  flag->sortingGroup->SetOrder(OrderInLayerConstants::BackWall);
}

void EnemyStageController::EndFlag() {
  BattleFlagView* flag = FindFreeFlag();
  if (!flag) return;
  flag->startFlag->SetActive(false);
  for (const auto& other : _levelContext->CurrentLevel->levelVariant->battleFlags)
    other->endFlag->SetActive(other == flag);
}

}  // namespace Game::inline Battle
