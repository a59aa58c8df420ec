/*
 * Runs one battle as the coroutine StageFlow: the train drives to its stop, the waves start, the
 * player's fire is released, and the stage completes once the win condition holds. Enter first
 * prepares what the flow reads, such as the planned head count, the timeline handler, the tower
 * and its barricade. The overrides let the base class do its part and then add the tower or
 * barricade. Coins and loot of raiders and tower share one path, which asks the battle account how
 * much may be given.
 */
#include "Features/Battle/EnemyStageController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/StageWavesProgressUI.hpp"
#include "Features/Levels/Objects/BattleFlagView.hpp"
#include "Features/Levels/Objects/LevelVariant.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"
#include "Features/Reactor/ReactorAbTest.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Battle {
namespace {

// Added to the x of the train's stopping point, so the flag stands past it.
constexpr float FlagBeforeTheTrain = 3;
constexpr float EnemyTowerHeight = -2.72f - RoadsDrop;

}  // namespace

void EnemyStageController::Enter(std::shared_ptr<StageData> stageData) {
  // The parameter is moved from here, so everything below reads the _stageData member instead.
  BaseEnemyStageController::Enter(std::move(stageData));
  // The cast to a reference throws for a config of another kind, so a wrong stage fails here. The
  // pointer aims into the stage data and is valid only as long as that lives.
  _stageConfig = &dynamic_cast<const IEnemyStageConfig&>(*_stageData->stageConfig);
  // Groups of 5, 8 and 3 give 16; AreAllGone then holds once killed and lost together reach 16.
  for (const EnemiesGroup& group : _stageConfig->EnemySpawnConfig().EnemiesGroups)
    _plannedCount += group.Count;
  _levelTimelineHandler.emplace([this](const SpawnData& data) { SpawnEnemy(data); }, *_updateRunnerService,
                                _stageConfig->EnemySpawnConfig(), _enemiesPerSpawnGroup);
  // Without a stop object both references stay null and the battle is one of the flag kind.
  if (const Ref<StopComponent>& stop = _stageData->stageStopObject) {
    _enemyTower = stop->Object().Find<EnemyTower>();
    _barricade = stop->Object().Find<BarricadeEnemyTowerComponent>();
  }
  // The bullet pools and the attack value must exist before StageFlow lets the barricade shoot.
  if (_barricade) ArmBarricade();
  // Started last, because the flow uses all that was set up above.
  Run(StageFlow(), "A battle");
}

Task<> EnemyStageController::StageFlow() {
  // The flag or tower is in place before the train starts towards it.
  EnableStation();
  co_await TowerMovingToPoint(0, true);
  // The barricade holds its fire until the train has arrived.
  if (_barricade) _barricade->SetShooting(true);
  if (_passengerEmotionService) _passengerEmotionService->PlayStartAttackFlow();
  _audioService->SetBattle(true);
  ShowWavesProgress();
  _levelTimelineHandler->StartStage();

  _state = EnemyStageState::waitingForEnemies;
  // The second condition covers a stage with no planned enemies: 0 >= 0 holds at once, whereas the
  // list would never fill.
  co_await Until([this] { return !_enemiesList.empty() || AreAllGone(); }).With(Token());

  co_await WaitForShooters().With(Token());
  _state = EnemyStageState::battle;
  _playerAttack.Update();  // guns have their targets before the first shot
  _playerAttack.Start();
  co_await Until([this] { return IsWinCondition(); }).With(Token());

  HideWavesProgress();
  EndFlag();
  KillAllEnemies();
  _levelTimelineHandler->FinishUpdate();
  // The last raider's chest belongs to this battle: were the next stage saved first, it could be lost.
  co_await Until([this] { return !_enemyDropService->IsGiving(); }).With(Token());
  co_await StageCompleted();
}

// An exit before the win skips the hiding in StageFlow, so it is done here. After a win the second
// call finds _waves disconnected and does nothing.
void EnemyStageController::Exit() {
  BaseEnemyStageController::Exit();
  HideWavesProgress();
}

// Without a tower IsTowerStanding is false, so only the enemies count. The last two checks deny
// the win when the train falls, or is about to, together with the last raider.
bool EnemyStageController::IsWinCondition() const {
  return AreAllGone() && !IsTowerStanding() && IsPlayerAlive() && !IsDeathPending();
}

// The enemy is still read after the base has handled its death, so the base must leave it intact.
void EnemyStageController::OnDied(MovableEnemy& enemy) {
  BaseEnemyStageController::OnDied(enemy);
  if (State() != EnemyStageState::finished) SpawnMobDrop(enemy);
}

void EnemyStageController::SpawnMobDrop(const MovableEnemy& enemy) {
  const auto& balance = _configService->Get<EnemyBalanceConfig>().Get(enemy.enemyConfig->EnemyType);
  Vec3 place = enemy.Object().Position();
  DropCoins(place, balance.Gold);

  bool hasReactor = ReactorAbTest::IsReactorEnabled(*_abTestService);
  // With the reactor switched off its amount is 0, which DropLoot skips, so no separate branch is
  // needed.
  DropLoot(place, {{CurrencyType::PassengerTokens, balance.PassengerToken},
                   {CurrencyType::PlayerWeaponPart, balance.WeaponPart},
                   {CurrencyType::ReactorTokens, hasReactor ? balance.ReactorToken : 0}});
}

// What the account answers replaces the wish. If 10 is asked for and 4 is owed, 4 coins fall and 4
// are noted; at 0 nothing falls and nothing is noted.
void EnemyStageController::DropCoins(Vec3 place, int64_t amount) {
  amount = _battleAccount->Owed(CurrencyType::SoftCurrency, amount);
  if (amount <= 0) return;
  _inLevelCurrencyService->AddCoinsForMobDrop(place, amount);
  _battleAccount->Note(CurrencyType::SoftCurrency, amount);
}

// The root is made at the first amount above 0, so a drop that comes to nothing leaves no empty
// object in the level. Owed amounts of 0, 2 and 1 make one root and two drops.
void EnemyStageController::DropLoot(Vec3 place, std::initializer_list<std::pair<CurrencyType, int>> loot) {
  SceneObject* root = nullptr;
  for (auto [type, whole] : loot) {
    const int amount = int(_battleAccount->Owed(type, whole));
    if (amount <= 0) continue;
    if (!root) {
      root = &_levelContext->CurrentLevel->buildingsParent->AddChild("EnemyLootRoot");
      root->SetPosition(place);
    }
    _enemyLootDropper->Drop(*root, type, amount);
  }
}

Wait EnemyStageController::WaitForShooters() {
  return Until([this] {
    // The empty check is needed because any_of is false for an empty list: if all the shooters
    // died before attacking, the flow would wait on. An enemy with another kind of attacker gives
    // a null cast and ends the wait at once.
    return _enemiesList.empty() || std::ranges::any_of(_enemiesList, [](const Ref<MovableEnemy>& enemy) {
             auto* shooter = dynamic_cast<ShootableEnemyAttacker*>(&enemy->EnemyAttacker());
             return !shooter || shooter->InAttackNow();
           });
  });
}

// ---- the barricade

void EnemyStageController::ArmBarricade() {
  // The search includes inactive objects. Its result and _enemyTower are dereferenced unchecked,
  // so a stop with a barricade must have both a tower and a shot component below the barricade.
  auto& shot = *_barricade->Object().FindBelow<EnemyDistanceShotAttackComponent>(Search::WithInactive);
  _enemyBulletsPoolService->CreateBulletsPool(shot.BulletHolder());
  _enemyBulletsPoolService->CreateBulletEffectsPool(shot.BulletHolder());
  float attack = _configService->Get<BarricadeBalanceConfig>().GetAttack(
      _levelContext->LevelShowNumber, _levelSequenceService->LevelDesignsCount(),
      _levelProgressService->CurrentStageIndex(), _enemyTower->BarricadeType,
      _configService->Get<EnemyBalanceConfig>());
  _barricade->ShootableAttacker->Init(attack, *_barricade->AttackDescription);
}

void EnemyStageController::EnableStation() {
  using Order = OrderInLayerConstants;
  // Does nothing when there is a tower, since FindFreeFlag then returns null; flag and tower
  // exclude each other.
  ShowFlag();
  if (!_enemyTower) return;
  SceneObject& tower = _enemyTower->Object();
  _enemyTower->Activate(TowerPos().x + DistanceToStop());
  // Keeps the x that Activate left and replaces only the height.
  tower.SetPosition({tower.Position().x, EnemyTowerHeight});
  // Place and type are read when the tower dies, not when this is connected.
  _towerDeath = _enemyTower->OnDied.Connect(
      [this] { SpawnBarricadeDrop(_enemyTower->LootPlace(), _enemyTower->BarricadeType); });
  auto* wall = tower.FindBelow<FrontWall>();
  if (wall) wall->Object().Get<SortingGroup>().SetOrder(Order::FrontWall);
  // With a front wall the tower is split over two layers, the wall in one and the rest in
  // BackWall. Without one it is sorted relative to the middle road.
  tower.Get<SortingGroupComponent>().SetSortingOrder(
      wall ? Order::BackWall : Order::GetSortingOrderAfterRoad(int(RoadType::Middle)));
}

void EnemyStageController::SpawnBarricadeDrop(Vec3 place, EnemyBarricadeType type) {
  if (State() == EnemyStageState::finished) return;  // by a late shot in a run that is over
  const BarricadeBalanceData& balance = _configService->Get<BarricadeBalanceConfig>().Get(type);
  DropCoins(place, balance.Coin);
  // Experience goes straight to the drop service, without asking the battle account.
  if (balance.Exp > 0) _enemyDropCurrency->AddProgress(place, balance.Exp);
  DropLoot(place, {{CurrencyType::Blueprints, balance.Blueprints}, {CurrencyType::Gears, balance.Gears}});
}

void EnemyStageController::AttackCheck() {
  BaseEnemyStageController::AttackCheck();
  if (_barricade) _barricade->ShootableAttacker->Attack(TrainIfAlive());
}

// Undoes the SetShooting(true) that StageFlow gives on arrival.
void EnemyStageController::ResetAttack() {
  BaseEnemyStageController::ResetAttack();
  if (_barricade) _barricade->SetShooting(false);
}

// PlayerAttackObserver takes its targets from here, so the tower can be aimed at while it stands
// and drops out once it has fallen.
Targets EnemyStageController::GetAllEnemiesList() const {
  Targets targets = BaseEnemyStageController::GetAllEnemiesList();
  if (IsTowerStanding()) targets.push_back(_enemyTower);
  return targets;
}

void EnemyStageController::UpdateDamageNumbersEffects() {
  BaseEnemyStageController::UpdateDamageNumbersEffects();
  // Asks whether there is a tower, not whether it is alive, so the numbers of the final hit are
  // still updated.
  if (_enemyTower) _damageNumbersService->UpdateEffects(_enemyTower->DamageNumberEffect);
}

// ---- waves

void EnemyStageController::ShowWavesProgress() {
  int total = _levelTimelineHandler->TotalWaves();
  Ref view = _gameUIHolder->GamePanel->StageWavesProgressUI;
  if (total == 0) return;
  view->Show(total);
  // The lambda holds the view and the total by value, as it outlives this call. The connection
  // also marks that the panel is shown: with 0 waves none is made, and HideWavesProgress returns
  // early.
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
  if (_stageData->hideBattleFlag || _enemyTower) return nullptr;
  for (const auto& flag : _levelContext->CurrentLevel->levelVariant->battleFlags)
    if (flag && !flag->endFlag->IsActive()) return flag.Get();
  return nullptr;
}

void EnemyStageController::ShowFlag() {
  BattleFlagView* flag = FindFreeFlag();
  if (!flag) return;
  // Only start flags are switched here, so the mark of the last won battle stays visible.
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
