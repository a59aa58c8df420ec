/*
 * Runs a boss fight as a chain of coroutines: the drive to the point, an announcement, a swarm if
 * the config has one, then the boss, with the guns starting once he is ready. His damage events
 * keep his health in the battle progress, which is saved when a weak point falls, when the app
 * quits, when he dies and on Exit. The overrides called by the observers handle him beside the
 * raiders of the base class. EndFight cuts his events when the train dies or the stage is left.
 */
#include "Features/Battle/BossStageController.hpp"

#include "Engine/App/App.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/LevelHud/BossHealthUI.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/LevelInfoBarView.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Stops/Stage/IStageConfig.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"

namespace Game::inline Battle {
namespace {

constexpr float BossSpawnDistance = 12;                 // units before the train
constexpr int SwarmBesideBoss = 2;                      // so many may be left when he comes
constexpr float SwarmHeadStart = 0.5f, DeathPause = 1;  // seconds

}  // namespace

void BossStageController::Enter(std::shared_ptr<StageData> stageData) {
  // Checked before the base class subscribes anything. It also makes the static_cast in StageFlow
  // valid.
  if (!dynamic_cast<const BossStageConfig*>(stageData->stageConfig.get()) || !stageData->stageStopObject)
    throw std::runtime_error("The boss's stage has no boss");
  // Has to be read before stageData is moved away in the next call.
  _bossEnemy = stageData->stageStopObject->Object().Get<BaseBoss>();
  BaseEnemyStageController::Enter(std::move(stageData));
  _bossEnemy->HealthView()->HealthBarViewState(false);  // the screen has one for him
  Run(StageFlow(), "The fight with a boss");
}

Task<> BossStageController::StageFlow() {
  // Read as the flow starts, so it must be set before Enter.
  if (!InstantBossOnEnter) {
    co_await TowerMovingToPoint(0, true);
    _passengerEmotionService->PlayTotalFearReaction();
    const EnemySpawnConfig& swarm =
        static_cast<const BossStageConfig&>(*_stageData->stageConfig).EnemySpawnConfig;
    // With no swarm the announcement isn't waited for, and the boss is sent while it plays.
    if (swarm.EnemiesGroups.empty())
      Announce(ViewName::BossIsComingPanel, Localization::Bosses::BOSS);
    else
      co_await FightSwarm(swarm);
  }
  _audioService->SetBattle(true);
  SpawnBoss();
  _passengerEmotionService->PlayStartAttackFlow();
  co_await BeginBossFight();
}

void BossStageController::Announce(ViewName view, std::string_view titleKey) {
  _comingView = _viewService->GetView<BossComingView>(view);
  _comingView->TitleText->SetText(_localizationService->Localize(titleKey));
  _comingView->ShowAnimation();
}

Task<> BossStageController::FightSwarm(const EnemySpawnConfig& swarm) {
  int planned = 0;
  for (const EnemiesGroup& group : swarm.EnemiesGroups) planned += group.Count;
  // Reads the counters anew at each call. With 20 planned, 15 killed and 3 lost it gives 2, which
  // is few enough for the boss to come.
  auto left = [this, planned] { return planned - KilledCount() - LostCount(); };

  Announce(ViewName::SwarmIsComingPanel, Localization::Bosses::ZOMBIE_SWARM);
  _audioService->SetBattle(true);
  _levelTimelineHandler.emplace([this](const SpawnData& data) { SpawnEnemy(data); }, *_updateRunnerService,
                                swarm, _enemiesPerSpawnGroup);
  _levelTimelineHandler->StartStage();
  _passengerEmotionService->PlayStartAttackFlow();
  co_await Seconds(SwarmHeadStart).With(Token());
  // The guns wait for a first raider. The second condition ends the wait when none could be made,
  // which would otherwise last forever.
  co_await Until([this, left] {
    return (!_enemiesList.empty() || left() <= 0) && !IsDeathPending();
  }).With(Token());
  _playerAttack.Update();
  _playerAttack.Start();
  // Counts raiders that haven't come yet too, so a swarm planned with two or fewer passes at once.
  co_await Until([left] { return left() <= SwarmBesideBoss; }).With(Token());
  _levelTimelineHandler->FinishUpdate();
}

void BossStageController::SendAgainst(BaseBoss& boss, Tower& train) {
  SceneObject& object = boss.Object();
  // Only x changes: with the train at 30 he stands at 42, at his own height. He is placed while
  // still inactive, so he isn't seen at his old position.
  object.SetPosition({train.Mover->Object().Position().x + BossSpawnDistance, object.Position().y});
  object.SetActive(true);
  boss.Target = train.Object();
  boss.Appearance();
}

void BossStageController::SpawnBoss() {
  SendAgainst(*_bossEnemy, *_towerHolder->Tower);
  // Everything connected here is kept in _bossEvents, so that EndFight can cut it all at once.
  _bossEvents += _bossEnemy->OnDied.Connect([this] { Run(OnBossDied(), "The death of a boss"); });
  _bossEvents += _bossEnemy->HealthComponent().OnDamage.Connect([this] { OnDamageTaken(); });
  auto save = [this] { _battleProgress->SaveData(); };
  // These come after the boss's own listeners, which take the weak point's share.
  for (const Ref<AimHealthable>& aim : _bossEnemy->damageAims) _bossEvents += aim->OnDied.Connect(save);
  if (App* app = _container.Find<App>()) _bossEvents += app->OnQuit.Connect(save);
}

Task<> BossStageController::BeginBossFight() {
  // A death that is pending holds back the health bar and the guns until it is resolved.
  co_await Until([this] { return _bossEnemy->IsReady() && !IsDeathPending(); }).With(Token());
  KestrowGamePanel& panel = *_gameUIHolder->GamePanel;
  panel.expBarView->Object().SetActive(false);
  panel.BossHealthUI->Show();
  panel.BossHealthUI->StartEffect();
  panel.BossHealthUI->SetBoss(*_bossEnemy);
  PumpAnim::Pump(panel.BossHealthUI->Object(), PumpData::Smooth);
  // Fills the bar right away with the health he comes with; otherwise it would wait for the first
  // hit.
  SetHpUI();
  if (_playerAttack.IsAttackFlowStarted()) co_return;  // by the swarm: no gun may get a second fire cycle
  _playerAttack.Update();
  _playerAttack.Start();
}

void BossStageController::SetHpUI() {
  const HealthComponent& health = _bossEnemy->HealthComponent();
  // The number is rounded up, so a boss with 0.3 left shows 1 and not 0. The bar gets the exact
  // share.
  _gameUIHolder->GamePanel->BossHealthUI->SetHp(std::ceil(health.Health().Value()),
                                                health.HealthNormalized());
}

// 0 would mean that he has no wound. Until the next stage is saved, whoever continues the run fells him again
// with the first shot.
void BossStageController::OnDamageTaken() {
  SetHpUI();
  // A health of 0.4, or the 0 of a killing hit, is recorded as 1, while 250.5 stays as it is. This
  // changes only the model; SaveData is called elsewhere.
  _battleProgress->Model().LastBossSavedHp = std::max(1.0f, _bossEnemy->HealthComponent().Health().Value());
}

Task<> BossStageController::OnBossDied() {
  // Saved before the pause, so that leaving during it keeps the result.
  _battleProgress->SaveData();
  KillAllEnemies();
  co_await Seconds(DeathPause).With(Token());
  // The train may be dying at the same moment. The stage is completed only if the wait answers
  // true.
  if (co_await WaitForDeathResolved()) co_await StageCompleted();
}

Task<> BossStageController::ForceKillBoss() {
  // The first test lets this be called before Enter has found the boss.
  co_await Until([this] { return _bossEnemy && _bossEnemy->IsReady(); }).With(Token());
  _bossEnemy->ForceKill();
}

// ---- the end

// Shots that are still in the air must not write his health into the record of a run that is over.
void BossStageController::EndFight() {
  // Cleared first, so that nothing StandDown sets off reaches these listeners.
  _bossEvents.Clear();
  if (_bossEnemy && _bossEnemy->IsAlive()) _bossEnemy->StandDown();
  if (_comingView) _comingView->HideImmediately();
}

void BossStageController::OnPlayerDied() {
  BaseEnemyStageController::OnPlayerDied();
  EndFight();
}

void BossStageController::Exit() {
  BaseEnemyStageController::Exit();
  EndFight();
  // Comes after EndFight, when his events can no longer change the record.
  _battleProgress->SaveData();
  KestrowGamePanel& panel = *_gameUIHolder->GamePanel;
  panel.BossHealthUI->HideImmediately();
  panel.BossHealthUI->FinishEffect();
  panel.expBarView->Object().SetActive(true);
}

void BossStageController::CleanUp() {
  if (!_bossEnemy) return;
  // Needs the config that the boss holds, so his object is destroyed afterwards.
  _bossFactory->Cleanup(_bossEnemy->ViewConfig());
  _bossEnemy->Object().Destroy();
}

// ---- each frame or step

void BossStageController::Move() {
  if (_bossEnemy) _bossEnemy->Move();
  BaseEnemyStageController::Move();
}

void BossStageController::AttackCheck() {
  if (_bossEnemy) _bossEnemy->AttackCheck(_towerHolder->Tower->TowerHealthable.Get());
  BaseEnemyStageController::AttackCheck();
}

Targets BossStageController::GetAllEnemiesList() const {
  Targets targets = BaseEnemyStageController::GetAllEnemiesList();
  // He becomes a target only once he is ready, so the guns leave him alone while he appears.
  if (_bossEnemy && _bossEnemy->IsReady() && _bossEnemy->IsAlive()) targets.push_back(_bossEnemy);
  return targets;
}

// The swarm shows none.
void BossStageController::UpdateDamageNumbersEffects() {
  if (_bossEnemy) UpdateDamageNumbers(*_bossEnemy, *_damageNumbersService);
}

void BossStageController::UpdateDamageNumbers(BaseBoss& boss, EnemiesDamageNumbersService& numbers) {
  numbers.UpdateEffects(boss.DamageNumberEffect);
  // Only the weak point that is showing gets numbers; there may be none.
  if (AimHealthable* aim = boss.VisibleAim()) numbers.UpdateEffects(aim->DamageNumberEffect);
}

}  // namespace Game::inline Battle
