/*
 * Applies picked buffs when an enemy is registered, an enemy is killed or a stage is completed.
 * The constructor connects one handler to each event, and the handlers ask for the picked values
 * each time, so buffs picked later count as well. A kill first helps the train, if it still lives,
 * and then spreads the poison of the dead.
 */
#include "Features/Buffs/TowerCombatBuffResolver.hpp"

#include "Features/Buffs/NearestEnemies.hpp"
#include "Features/Buffs/Statuses/PoisonStatusComponent.hpp"
#include "Features/Infrastructure/ShockWaveManager.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Buffs {
namespace {

constexpr int PoisonWaveOrder = -95;

}  // namespace

TowerCombatBuffResolver::TowerCombatBuffResolver() {
  // The handlers capture this, so their connections are kept in _events, beside the object they
  // call.
  _events += _enemyRuntimeRegistry->OnEnemyRegistered.Connect(
      [this](Healthable& enemy) { OnEnemyRegistered(enemy); });
  _events +=
      _enemyRuntimeRegistry->OnEnemyKilled.Connect([this](Healthable& enemy) { OnEnemyKilled(enemy); });
  _events += _levelProgressService->OnStageCompleted.Connect(
      [this](const StageRuntimeData& stage) { OnStageCompleted(stage); });
}

void TowerCombatBuffResolver::OnEnemyRegistered(Healthable& enemy) {
  // Each picked pair starts a poison of its own; the pairs are not summed up.
  for (auto [interval, percent] : _pickedBuffs->PairsOf(AllTowerBuffType::poisonAtStart))
    _poisonService->Activate(enemy, {PoisonSource::PoisonAtStart, interval, percent});
}

void TowerCombatBuffResolver::OnEnemyKilled(Healthable& enemy) {
  // Shots outlive the train that fired them.
  if (_towerHolder->Tower && _towerHolder->Tower->TowerHealthable->IsAlive()) HelpTrain(enemy);
  SpreadPoison(enemy);
}

void TowerCombatBuffResolver::HelpTrain(const Healthable& enemy) {
  for (float percent : _pickedBuffs->ValuesOf(AllTowerBuffType::healAfterKill))
    _towerHealthService->HealWithPercent(percent, true);
  // Each pair rolls for itself, so one kill can heal several times.
  for (auto [percent, chance] : _pickedBuffs->PairsOf(AllTowerBuffType::healAfterKillWithChance))
    if (RollPercent(chance)) _towerHealthService->HealWithPercent(percent, true);
  auto* carrier = dynamic_cast<const BaseEnemy*>(&enemy);
  // A carrier's death raises the health only while the account says a heart is owed; NoteHeart
  // then tells it that one was given.
  if (!carrier || !carrier->HasHealingDrop || !_battleAccount->IsHeartOwed()) return;
  _growth->GrowHealth(_pickedBuffs->ValuesOf(AllTowerBuffType::maxHpHeartEnemy));
  _battleAccount->NoteHeart();
}

void TowerCombatBuffResolver::SpreadPoison(Healthable& enemy) {
  auto* poison = enemy.Object().Find<PoisonStatusComponent>();
  if (!poison) return;
  // The contexts are copied and the place is noted before any neighbour is poisoned, so nothing
  // that Activate sets off can change them during the loops.
  const std::vector<PoisonContext> contexts = poison->Contexts();
  const Vec2 place = PlaceToHit(enemy);
  bool isSpread = false;
  for (float value : _pickedBuffs->ValuesOf(AllTowerBuffType::poisonNeighbourAfterKill)) {
    // A value of 2.6 reaches 3 neighbours, and one of 0.4 reaches none and is skipped. Each value
    // looks for its neighbours anew, so one neighbour may receive the same contexts more than
    // once.
    const int count = RoundToInt(value);
    if (count < 1) continue;
    isSpread = true;
    for (const Ref<Healthable>& neighbour :
         NearestEnemies(_enemyRuntimeRegistry->AliveEnemies(), enemy, count))
      for (const PoisonContext& context : contexts)
        if (neighbour) _poisonService->Activate(*neighbour, context);
  }
  // The wave and the shake need a value of at least one neighbour, not a neighbour that was really
  // there.
  if (!isSpread) return;
  if (EffectPlayer* wave = _effectsService->GetEffect(EffectName::PoisonBuffShockWave)) {
    ShockWaveManager::AddTo(*wave, Color::Hex(0x94DC62), 4.5f);
    wave->SetOrder(PoisonWaveOrder);
    wave->Object().SetPosition(place);
    wave->Play();
  }
  _shakeCameraService->AimShockWave();
}

void TowerCombatBuffResolver::OnStageCompleted(const StageRuntimeData& stage) {
  // Stages of other kinds are completed without any growth.
  if (stage.stageType == StageType::enemy || stage.stageType == StageType::boss)
    _growth->GrowAll(_pickedBuffs->ValuesOf(AllTowerBuffType::defHpDmgAfterBattle));
}

}  // namespace Game::inline Buffs
