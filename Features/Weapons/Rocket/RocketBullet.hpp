#pragma once
#include "Features/Weapons/Bullets/BaseBullet.hpp"
#include "Features/Weapons/Rocket/RocketFlight.hpp"

namespace Game::inline Weapons {

// A flight moves it. It explodes on an enemy, on the lower road or at the end of the flight, and hurts all
// within the Radius that its gun had at the launch.
class RocketBullet : public BaseBullet {
 public:
  EffectName groundHitHole = EffectName::RocketGroundHitHole;  // set by the template

  // Direction and speed come from the flight, which the caller starts next.
  void Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) override;
  void StartStrategy(RocketFlightStrategy strategy, std::function<Vec2()> target);

  // ---- both last for one flight
  void SetOnCompleteCallback(std::function<void(RocketBullet&)> call) { _onComplete = std::move(call); }
  // For each enemy in the blast, in place of the rocket's own hit.
  void SetOnEnemyHitCallback(std::function<void(Healthable&)> call) { _onEnemyHit = std::move(call); }

  Ref<Healthable> DirectHitEnemy;  // none on the road and in the air

 protected:
  void PhysicsStep() override;
  void OnFlightEnded() override;
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;

  virtual bool CanHitEnemy(const Healthable&) const { return true; }
  virtual bool CanDamageEnemyInBlow(const Healthable&) const { return true; }
  virtual void EndAscent() {}

 private:
  bool CheckHit();
  void PlayHitEffect(bool isGround) const;
  void Blow();
  const std::vector<Collider*>& Find(const Shape& area);

  std::unique_ptr<IRocketFlightStrategy> _currentStrategy;
  std::function<void(RocketBullet&)> _onComplete;
  std::function<void(Healthable&)> _onEnemyHit;
  std::vector<Collider*> _contactResults;
  Vec2 _checkedPosition;
  float _radius = 0;
};

// A small rocket out of an explosion. While it rises it spares the enemy that its parent has struck.
class RocketFragmentBullet final : public RocketBullet {
 public:
  void SetIgnoredEnemyDuringAscent(Healthable* enemy) { _ignoredEnemyDuringAscent = enemy; }

 private:
  bool CanHitEnemy(const Healthable& enemy) const override { return _ignoredEnemyDuringAscent != &enemy; }
  bool CanDamageEnemyInBlow(const Healthable& enemy) const override {
    return CanHitEnemy(enemy) || DirectHitEnemy;
  }
  void EndAscent() override { _ignoredEnemyDuringAscent = nullptr; }

  Ref<Healthable> _ignoredEnemyDuringAscent;
};

}  // namespace Game::inline Weapons
