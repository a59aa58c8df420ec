#pragma once

#include "Engine/Animation/Animator.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Attack/EnemyBulletsPoolService.hpp"
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Enemies {

// Notes at each check whether there is a train to shoot at. The shots are its ranged component's matter.
class ShootableEnemyAttacker final : public EnemyAttacker {
 public:
  Ref<SortingGroup> sortingGroup;  // bullets are drawn above it; set by the template
  AttackList AllEnemies;           // the train, while it lives

  void Init(float attackPower, AttackDescription& description) override;
  void Attack(const AttackList& targets) override;
  // For the clips of a spawner.
  void SpawnEnemiesManually(int enemyLevelIndex, Vec3 position);
};

// Fires for a ShootableEnemyAttacker.
class EnemyDistanceAttackComponent : public Component {
 public:
  virtual void Init(ShootableEnemyAttacker& attacker) { ShootableAttacker = attacker; }
  virtual void ShotEvent() = 0;

 protected:
  Ref<ShootableEnemyAttacker> ShootableAttacker;
  Inject<IEnemyBulletsPoolService> EnemyBulletsPoolService;
  Inject<IEffectsHolderProvider> EffectsHolderProvider;
  Inject<ITowerHolder> TowerHolder;
};

// One bullet at a block for each "ShotEvent" of a clip, straight or in an arc. It stands on the figure, whose
// parts "shot", "shot-drops", "hit", "hit-glow", "road-hit" and "road-hit-glow" lend their pictures to bullet
// and effects, where a skin has them.
class EnemyDistanceShotAttackComponent : public EnemyDistanceAttackComponent {
 public:
  // ---- set by the template
  EnemyShotConfig Shot;
  Ref<SceneObject> _shotSourcePoint;
  Ref<ParticleSystem> _shotFireParticle, _bulletShellParticle;  // may be missing

  const IEnemyBulletHolder& BulletHolder() const { return FindEnemyBullet(Shot.Bullet); }
  void ShotEvent() override;
  void ChangeParabolicTrajectory(bool state) { Shot.ParabolicTrajectory = state; }

  struct Launch {
    float speed = 0;
    Vec2 dir;
    float gravityScale = 0;
  };
  // How a bullet leaves that is to go this way to the left. Too far or too steep, an arc misses.
  static Launch LaunchFor(const EnemyShotConfig& shot, Vec2 way);

 protected:
  bool CanShoot() const;
  void SpawnBullet(const Launch& launch);
  Vec2 BlockPosition(int index) const;
  int BlocksCount() const;

 private:
  const Picture* SkinPicture(std::string_view part) const;
  SoundType GetProjectileHitSound() const;

  Inject<IAudioService> _audioService;
};

// Sweeps an aim over the train and fires bursts along its gun, which one arm points at the aim.
class EnemyDistanceShotIkAimedAttackComponent final : public EnemyDistanceShotAttackComponent {
 public:
  Ref<SceneObject> _ikAimTransform, _arm;  // set by the template

  void Init(ShootableEnemyAttacker& attacker) override;
  void StartReloadState();

 protected:
  void Enabled() override { StartRoutine(StartShooting(), "A gunner"); }
  void LateFrame() override;
  void Destroyed() override;

 private:
  Task<> StartShooting();
  Task<> ShootingLoop();
  Task<> AttackPhase();
  bool HasEnded() const { return _isResetAttack || ShootableAttacker->AllEnemies.empty(); }
  void SetAttackState(bool attack);
  Tween MoveAimTo(int block, float height, float seconds);
  void MoveAimToDefault();
  void ResetRotationToTarget();
  void OnAttackerDied();
  float DefaultAimLocalHeight() const { return float(BlocksCount()) * 0.7f; }

  Tween _aimMoveTween;
  Connections _attackerEvents;
  bool _isResetAttack = false, _isReloadState = true, _isDead = false;
};

// Turns an arm until a muzzle on it, which fires along its -x axis, points at a place of the world.
void PointArmAt(SceneObject& arm, const SceneObject& muzzle, Vec2 target);

}  // namespace Game::inline Enemies
