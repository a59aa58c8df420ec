#pragma once
#include "Features/Weapons/Attack/BaseAttackLogic.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Features/Weapons/Rocket/RocketBullet.hpp"

namespace Game::inline Weapons {

// The launcher, whose waiting rockets leave with a shot and slide back into their tubes.
class RocketWeaponViewComponent final : public WeaponView {
 public:
  void PlayShotAnimation();
  void ReturnRockets(float delay = 0);

 protected:
  void Created() override { _weaponFakeRocket = rotationRoot->FindChild("rockets"); }

 private:
  Ref<SceneObject> _weaponFakeRocket;
  Tween _fakeRocketAnimation;
};

// What follows a rocket's explosion.
class BaseRocketHitStrategy {
 public:
  virtual ~BaseRocketHitStrategy() = default;
  virtual void OnHit(Weapon& weapon, const RocketBullet& rocket) = 0;
};

// Small rockets jump out of it. Theirs is the rocket's damage, raised by a percent.
class RocketSpawnNewAfterHitStrategy final : public BaseRocketHitStrategy {
 public:
  RocketSpawnNewAfterHitStrategy(int rocketsCount, float damagePercent)
      : _rocketsCount(rocketsCount), _damagePercent(damagePercent) {}
  void OnHit(Weapon& weapon, const RocketBullet& rocket) override;

 private:
  const int _rocketsCount;
  const float _damagePercent;
  Inject<IBulletsService> _bulletsService;
};

// A volley of FireCounts rockets whenever there is a target, then the reload.
class NormalRocketAttackLogic final : public BaseAttackLogic {
 public:
  void Initialize(Weapon& weapon) override;
  void StartAttackFlow() override { StartRoutine(AttackCycle(), "firing rockets"); }
  void EndAttackFlow() override;

  // Without one, nothing follows an explosion.
  void ReplaceHitStrategy(std::unique_ptr<BaseRocketHitStrategy> strategy) {
    _hitStrategy = std::move(strategy);
  }

 private:
  Task<> AttackCycle();
  void SpawnRocket(Healthable* target);
  Vec2 GetTargetPoint(const Healthable* target) const;

  BlockWeapon* _rocketWeapon = nullptr;
  RocketWeaponViewComponent* _viewComponent = nullptr;
  std::unique_ptr<BaseRocketHitStrategy> _hitStrategy;
  Inject<IAudioService> _audioService;
  Inject<IBulletsService> _bulletsService;
};

class RocketWeapon final : public BlockWeaponWith<NormalRocketAttackLogic> {
 public:
  using BlockWeaponWith::BlockWeaponWith;
  static constexpr float SecondsBetweenRockets = 0.2f;

  int HitsOfShot() const override { return int(std::ceil(Stats.FireCounts.Value())); }
  float SecondsOfVolley() const override { return SecondsBetweenRockets * float(HitsOfShot() - 1); }
};

}  // namespace Game::inline Weapons
