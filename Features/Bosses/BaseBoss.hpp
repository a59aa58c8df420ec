#pragma once

#include "Features/Bosses/BossAnimator.hpp"
#include "Features/Bosses/BossAttacker.hpp"
#include "Features/Bosses/BossViewConfig.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Stops/StopComponent.hpp"

namespace Game::inline Bosses {

// Makes a boss the stop object of his stage.
class BossStopComponent final : public StopComponent {};

// Shakes only some parts of a body at a hit, and lets further sprites flash with them.
class BossDamagedPartHealthableView final : public HealthableView {
 public:
  // ---- set by the template. Without roots the whole body shakes.
  std::vector<Ref<SceneObject>> _bossPartPumpAndFlashRootList;
  std::vector<Ref<SpriteRenderer>> _anotherFlashedSpriteRenderers;

  void RefreshDamageableSprites() override;

 protected:
  void PlayDefaultDamageTween() override;
};

// On an object above an open weak point, which it lets swell and shrink.
class WeakPointPulse final : public Component {
 public:
  Ref<AimHealthable> point;

  float Swelling() const { return (1 - std::cos(_seconds * 3 * Pi)) / 2; }  // 0 to 1

 protected:
  void EveryFrame() override;

 private:
  float _seconds = 0;
};

// One large enemy who comes up to the train, becomes ready and attacks until he dies. His weak points open
// one at a time as his health falls, and each takes an equal share of it with it.
//
// His stage places and activates him, sets Target and calls Appearance; from then on Move in each physics
// step and AttackCheck about 21 times a second. Both may also come earlier.
class BaseBoss : public Healthable, public IDamageAmplifier {
 public:
  // ---- set by the template
  Ref<BossAnimator> bossAnimator;
  Ref<BossAttacker> attacker;
  Ref<BossDistanceShotAttackComponent> gun;  // of those who shoot
  Ref<BossDistanceDeltaChecker> _distanceDeltaChecker;
  std::vector<Ref<SpriteRenderer>> _backSprites, _frontSprites;  // behind and before the train, each in order
  std::vector<Ref<AimHealthable>> damageAims;
  Ref<ParticleSystem> deadSmokeEffect;
  Ref<SpriteRenderer> shadow;

  Ref<SceneObject> Target;  // the train
  class DamageNumberEffect DamageNumberEffect;
  Event<int> AimIndexChanged;  // a weak point becomes the active one

  // ---- for the factory. A lower health of a continued run is set between the two.
  void Init(const BossViewConfig& viewConfig, float health, float closeAttack, float distantAttack);
  void InitAims(float health, const std::shared_ptr<MaterialHandler>& materialHandler);
  const BossViewConfig& ViewConfig() const { return _viewConfig; }

  void Appearance();
  virtual void Move() { bossAnimator->SetLegsSpeed(_distanceDeltaChecker->GetDistanceDelta()); }
  virtual void AttackCheck(Healthable* tower) = 0;
  // The fight is over: ends his entrance, his attack, its marker and his sounds.
  void StandDown();
  void SetCallbackForEnemiesSpawner(ManuallySpawnEnemyCallback callback) {
    attacker->ManuallySpawnEnemyCallback = std::move(callback);
  }

  bool IsReady() const { return _isReady; }  // his entrance is over, and he is a target
  AimHealthable* ActiveAim() const;          // open, and not tapped yet
  AimHealthable* VisibleAim() const;         // open

  void TakeDamage(const DamagePtr& hit) override;
  // The run's buffs against bosses, also for hits on his weak points.
  float Amplify(float damage, const DamageData& hit) const override;
  bool IsBossOrTower() const override { return true; }

 protected:
  virtual void OnInit() = 0;
  // From his place outside the picture until he is ready.
  virtual Task<> AppearanceMovement() = 0;
  virtual void StopSounds() = 0;

  // Straight towards Target, at a speed for each distance to it.
  Task<> Approach(float stopDistance, std::function<float(float distance)> speedAt);
  void SetSortingOrders(int back, int front);
  Bounds BlockBounds(int index) const;
  int BlocksCount() const;

  void DiedAction(const DamagePtr& lastDamage) override;
  void Destroyed() override;

  Inject<IAudioService> _audioService;

 private:
  Task<> Appear();
  Task<> AimsFlow();
  int GetNextAimIndex();
  bool HasFallenTo(size_t aimIndex) const;  // the health at which this weak point opens
  void DetachAim(size_t aimIndex);
  void TakeDamageFromAim(const AimHealthable& aim);

  BossViewConfig _viewConfig;
  Connections _aimDeaths;
  int _lastNotifiedAimIndex = -1;
  bool _isReady = false;
  Inject<IShakeCameraService> _shakeCameraService;
  Inject<ITowerHolder> _towerHolder;
};

// The first boss among the targets, if there is one.
BaseBoss* FindBoss(const std::vector<Ref<Healthable>>& targets);

}  // namespace Game::inline Bosses
