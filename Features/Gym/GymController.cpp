/*
 * Runs a battle whose targets are spawned on request. Enemies stand in the base class's list,
 * dummies in _dummies as well, so that movement and attacks pass them over; bosses are in _bosses
 * while alive and in _deadBosses until their objects are destroyed. Arrivals and deaths lead to
 * RefreshAttackFlow, which matches the train's attack to whether there are targets. Frozen and
 * invulnerable are modes: they are applied to the targets present and remembered for later ones.
 */
#include "Features/Gym/GymController.hpp"

#include "Features/Battle/BossStageController.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Gym {
namespace {

constexpr float DummyFullHealth = 1e9f;
constexpr float DummyDistanceFromTower = 4;  // units
constexpr float DeadBossLifetimeSeconds = 3;

void Freeze(MovableEnemy& enemy, bool state) {
  enemy.Mover().SetStopper(state);
  if (state) enemy.Mover().Stop();
}

}  // namespace

void GymController::ApplyInvulnerability(Healthable& target, bool state) {
  InvulnerabilityHandler& handler = target.DamageComponent().Invulnerability();
  // Resetting comes first in both cases, so switching it on twice starts from the same state as
  // switching it on once.
  handler.ResetInvulnerability();
  if (state) handler.StartInvulnerability();
}

void GymController::Exit() {
  BaseEnemyStageController::Exit();
  KillAllTargets();
  // Bosses killed just above needn't wait out their usual time as dead. The loop runs over a copy
  // because DestroyBoss erases from _deadBosses.
  for (const Ref<BaseBoss>& boss : std::vector(_deadBosses))
    if (boss) DestroyBoss(*boss);
}

// ---- targets come and go

MovableEnemy* GymController::SpawnEnemy(const GymEnemy& enemy, int balanceLevel, RoadType roadType) {
  // Dummies count towards this limit, bosses don't.
  if (_enemiesList.size() >= MAX_ENEMIES_ON_SCENE) return nullptr;
  // An enemy that can't fly is not sent along the flying road; it gets a random one instead.
  if (roadType == RoadType::Fly && !enemy.Config->IsFlying) roadType = RoadType::Random;
  MovableEnemy* spawned =
      BaseEnemyStageController::SpawnEnemy(EnemyCreateData{.SpawnXPos = _camera->MaxWorldXPos(),
                                                           .LevelShowNumber = balanceLevel,
                                                           .SpawnData = {.enemyType = enemy.Config->EnemyType,
                                                                         .skin = enemy.SkinId,
                                                                         .roadType = roadType,
                                                                         .distanceBeforeTower = -1,
                                                                         .speed = -1}});
  // Throwing here leaves null with a single meaning for callers, that the scene is full.
  if (!spawned) throw std::runtime_error(_spawnError.empty() ? enemy.Name + " can't be made" : _spawnError);
  Freeze(*spawned, _targetsFrozen);
  AddTarget(*spawned);
  return spawned;
}

MovableEnemy* GymController::SpawnDummy(const GymEnemy& enemy, RoadType roadType) {
  MovableEnemy* dummy = SpawnEnemy(enemy, 1, roadType);
  if (!dummy) return nullptr;
  dummy->Object().SetPosition({TowerPos().x + DummyDistanceFromTower, dummy->Object().Position().y});
  dummy->SetFullHealth(DummyFullHealth);
  // Frozen whatever the mode is. SetTargetsFrozen passes dummies over, so ending that mode doesn't
  // set them walking.
  Freeze(*dummy, true);
  // SpawnEnemy has already applied the current mode, which may have made the dummy invulnerable.
  // It is undone here so that hits count.
  ApplyInvulnerability(*dummy, false);
  _dummies.push_back(*dummy);
  // Refills the dummy once it falls below half: at 4.9e8 it goes back to 1e9, at 6e8 it is left as
  // it is. The test for being alive keeps a hit that takes everything from bringing it back.
  dummy->DamageComponent().OnDamageTaken.Always([&health = dummy->HealthComponent()](const DamagePtr&) {
    if (health.IsAlive() && health.Health().Value() < DummyFullHealth / 2) health.SetHealth(DummyFullHealth);
  });
  return dummy;
}

Task<> GymController::SpawnBoss(const BossViewConfig& viewConfig, int balanceLevel) {
  BaseBoss& boss =
      *co_await _bossFactory->CreateBoss(*_levelContext->CurrentLevel, balanceLevel, viewConfig, false);
  // The stage may have been left while the boss was being made. It is then destroyed before
  // anything has been connected or listed.
  if (Token().IsCancelled()) co_return DestroyBoss(boss);
  // The boss leaves _bosses before the refresh, so the death of the last target ends the train's
  // attack at once.
  _bossDeaths += boss.OnDied.Connect([this, &boss] {
    std::erase(_bosses, &boss);
    RefreshAttackFlow();
    Run(RemoveDeadBoss(boss), "The end of a boss in the sandbox");
  });
  BossStageController::SendAgainst(boss, *_towerHolder->Tower);
  // It has to be listed before AddTarget, whose refresh counts _bosses; otherwise a lone boss
  // wouldn't start the attack.
  _bosses.push_back(boss);
  AddTarget(boss);
}

void GymController::AddTarget(Healthable& target) {
  if (_targetsInvulnerable) ApplyInvulnerability(target, true);
  DamageMeter.Track(target);
  RefreshAttackFlow();
}

void GymController::OnDied(MovableEnemy& enemy) {
  BaseEnemyStageController::OnDied(enemy);
  std::erase(_dummies, &enemy);
  RefreshAttackFlow();
}

void GymController::KillAllTargets() {
  KillAllEnemies();
  // A copy, because the death handler erases the boss from _bosses.
  for (const Ref<BaseBoss>& boss : std::vector(_bosses))
    if (boss) boss->ForceKill();
  RefreshAttackFlow();
}

Task<> GymController::RemoveDeadBoss(Ref<BaseBoss> boss) {
  _deadBosses.push_back(boss);
  co_await Seconds(DeadBossLifetimeSeconds).With(Token());
  // Exit may have destroyed the boss during the wait, and the reference is then empty.
  if (boss) DestroyBoss(*boss);
}

void GymController::DestroyBoss(BaseBoss& boss) {
  std::erase(_deadBosses, &boss);
  // Cleanup needs the config that is reached through the boss, so it comes before the object is
  // destroyed.
  _bossFactory->Cleanup(boss.ViewConfig());
  boss.Object().Destroy();
}

// ---- modes

void GymController::SetTargetsInvulnerable(bool state) {
  _targetsInvulnerable = state;
  for (const Ref<MovableEnemy>& enemy : _enemiesList) ApplyInvulnerability(*enemy, state);
  for (const Ref<BaseBoss>& boss : _bosses) ApplyInvulnerability(*boss, state);
}

void GymController::SetTargetsFrozen(bool state) {
  _targetsFrozen = state;
  // Bosses aren't touched here: Move reads the flag and skips them.
  for (const Ref<MovableEnemy>& enemy : EnemiesButDummies()) Freeze(*enemy, state);
}

// ---- the train's attack

void GymController::RefreshAttackFlow() {
  const bool attacks = AliveCount() > 0 && IsPlayerAlive() && !Token().IsCancelled();
  // Nothing happens unless the state changes, so this can be called every step without starting
  // the attack twice.
  if (attacks == AttackFlowActive()) return;
  if (!attacks) {
    _playerAttack.Stop();
    return _passengerEmotionService->PlayFinishAttackFlow();
  }
  _passengerEmotionService->PlayStartAttackFlow();
  _playerAttack.Update();
  _playerAttack.Start();
  OnAttackFlowStarted();
}

void GymController::ReassertAttackFlow() {
  // With the attack stopped, the refresh finds it inactive and starts it again if there are
  // targets. A dead train isn't stopped here, so that the refresh does it and plays the finishing
  // emotion too.
  if (AttackFlowActive() && IsPlayerAlive()) _playerAttack.Stop();  // no weapon may get a second fire cycle
  RefreshAttackFlow();
}

// ---- each frame or step. Targets may die in the middle of it.

GymController::EnemiesList GymController::EnemiesButDummies() const {
  // Works on a copy, so callers can loop over it while deaths change the real list. Empty
  // references are dropped along with the dummies.
  EnemiesList enemies = _enemiesList;
  std::erase_if(enemies, [this](auto& enemy) { return !enemy || std::ranges::count(_dummies, enemy) > 0; });
  return enemies;
}

void GymController::Move() {
  RefreshAttackFlow();  // the last enemy may have been lost instead of killed
  // The frozen too: their movers stand still, and only here do those who swing notice that they are stopped.
  for (const Ref<MovableEnemy>& enemy : EnemiesButDummies()) enemy->Move();
  if (_targetsFrozen) return;
  for (const Ref<BaseBoss>& boss : std::vector(_bosses)) boss->Move();
}

void GymController::AttackCheck() {
  const AttackList train = TrainIfAlive();
  // The frozen mode isn't consulted here: it holds targets in place but doesn't keep them from
  // attacking.
  for (const Ref<MovableEnemy>& enemy : EnemiesButDummies()) enemy->AttackCheck(train);
  for (const Ref<BaseBoss>& boss : std::vector(_bosses))
    boss->AttackCheck(_towerHolder->Tower->TowerHealthable.Get());
}

Targets GymController::GetAllEnemiesList() const {
  Targets targets = BaseEnemyStageController::GetAllEnemiesList();
  // A boss can be shot at only once it is ready, although AliveCount includes it from the moment
  // it is listed.
  std::ranges::copy_if(_bosses, std::back_inserter(targets), [](auto& boss) { return boss->IsReady(); });
  return targets;
}

void GymController::UpdateDamageNumbersEffects() {
  BaseEnemyStageController::UpdateDamageNumbersEffects();
  for (const Ref<BaseBoss>& boss : _bosses)
    BossStageController::UpdateDamageNumbers(*boss, *_damageNumbersService);
}

}  // namespace Game::inline Gym
