#include "Features/Battle/BattleObservers.hpp"

#include "Engine/World/World.hpp"
#include "Features/Battle/BaseEnemyStageController.hpp"

namespace Game::inline Battle {

void EnemyAttackObserver::Initialize(BaseEnemyStageController& stage) {
  _attack.emplace([&stage] { stage.AttackCheck(); }, 3);
}

void EnemyAttackObserver::Update() {
  if (_attack) _attack->Update(World::Current().Clock().FrameSeconds());
}

void EnemyMoveFixedUpdate::FixedUpdate() { _stage.Move(); }

void DamageNumbersObserver::Update() { _stage.UpdateDamageNumbersEffects(); }

}  // namespace Game::inline Battle
