/*
 * Passes the update runner's ticks on to the stage: attacks through a timer, movement and damage
 * numbers directly.
 */
#include "Features/Battle/BattleObservers.hpp"

#include "Engine/World/World.hpp"
#include "Features/Battle/BaseEnemyStageController.hpp"

namespace Game::inline Battle {

void EnemyAttackObserver::Initialize(BaseEnemyStageController& stage) {
  auto attack = [this, &stage] {
    if (_attack) stage.AttackCheck();
  };
  _attack = std::make_shared<InvokeActionByFrame>(attack, 3);
}

void EnemyAttackObserver::Update() {
  // The local copy keeps the timer alive if a strike leads to Stop, which resets the member.
  if (auto attack = _attack) attack->Update(World::Current().Clock().FrameSeconds());
}

void EnemyMoveFixedUpdate::FixedUpdate() { _stage.Move(); }

void DamageNumbersObserver::Update() { _stage.UpdateDamageNumbersEffects(); }

}  // namespace Game::inline Battle
