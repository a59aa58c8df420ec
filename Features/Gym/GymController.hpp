#pragma once
#include "Features/Battle/BaseEnemyStageController.hpp"
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Bosses/BossFactory.hpp"
#include "Features/Gym/GymCatalogService.hpp"
#include "Features/Gym/GymDamageMeter.hpp"

namespace Game::inline Gym {

// The sandbox's stage: a battle without waves or end, whose targets come when they are asked for. The train
// attacks as long as there is one.
class GymController final : public BaseEnemyStageController {
 public:
  GymDamageMeter DamageMeter;
  Event<> OnAttackFlowStarted;

  static void ApplyInvulnerability(Healthable& target, bool state);

  enum StageType StageType() const override { return StageType::enemy; }
  void Exit() override;

  // Nothing when the scene is full. Any other failure throws its reason.
  MovableEnemy* SpawnEnemy(const GymEnemy& enemy, int balanceLevel, RoadType roadType);
  MovableEnemy* SpawnDummy(const GymEnemy& enemy, RoadType roadType);
  Task<> SpawnBoss(const BossViewConfig& viewConfig, int balanceLevel);
  void KillAllTargets();
  int AliveCount() const { return int(_enemiesList.size() + _bosses.size()); }

  bool TargetsInvulnerable() const { return _targetsInvulnerable; }
  void SetTargetsInvulnerable(bool state);
  bool TargetsFrozen() const { return _targetsFrozen; }
  void SetTargetsFrozen(bool state);

  bool AttackFlowActive() const { return _playerAttack.IsAttackFlowStarted(); }
  // Starts the attack anew for the train as it is now, or ends it when train or targets are gone.
  void ReassertAttackFlow();

  void Move() override;
  void AttackCheck() override;
  Targets GetAllEnemiesList() const override;
  void UpdateDamageNumbersEffects() override;

 protected:
  void OnDied(MovableEnemy& enemy) override;

 private:
  EnemiesList EnemiesButDummies() const;
  void AddTarget(Healthable& target);
  void RefreshAttackFlow();
  Task<> RemoveDeadBoss(Ref<BaseBoss> boss);
  void DestroyBoss(BaseBoss& boss);

  std::vector<Ref<BaseBoss>> _bosses, _deadBosses;
  EnemiesList _dummies;  // they stand in the list of enemies too
  Connections _bossDeaths;
  bool _targetsInvulnerable = false, _targetsFrozen = false;
  Inject<IBossFactory> _bossFactory;
  Inject<ICameraService> _camera;
};

}  // namespace Game::inline Gym
