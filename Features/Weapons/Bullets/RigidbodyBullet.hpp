#pragma once
#include "Engine/Physics/Body.hpp"
#include "Features/Weapons/Bullets/BaseBullet.hpp"

namespace Game::inline Weapons {

// A bullet that its body moves, and that looks for what it touches in each physics step.
class RigidbodyBullet : public BaseBullet {
 public:
  float speed = 30;  // units a second; set by the template

  void Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) override;

 protected:
  void Created() override { _body = &Object().Get<Body>(); }
  void PhysicsStep() override { DealDamage(); }
  void OnFlightEnded() override { _body->SetVelocity({}); }

  virtual bool Penetrates() const { return false; }
  // While the player has tapped a target, ordinary bullets fly through all others.
  virtual bool CanHitEnemy(const Healthable& enemy) const;
  // What its gun's buffs do shows on it.
  virtual void ShowBuffs(const std::set<WeaponBuffVisualType>&) {}

  Body& GetBody() const { return *_body; }
  ContactFilterSource Filter() const { return ContactFilterSource(_damageData->WeaponLayersType); }

 private:
  void DealDamage();

  Body* _body = nullptr;
  std::vector<Collider*> _contactResults;
};

// Hits one target.
class DefaultBullet : public RigidbodyBullet {
 protected:
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
};

// The hero's: frosty when it brings ice, green when it brings poison.
class HeroBullet final : public DefaultBullet {
 protected:
  void Created() override;
  void ShowBuffs(const std::set<WeaponBuffVisualType>& buffs) override;

 private:
  const Picture* _usualPicture = nullptr;
  Gradient _usualTrail;
};

// Flies through all, and hits each once.
class PenetrationBullet : public RigidbodyBullet {
 public:
  void OnRelease() override;

 protected:
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
  bool Penetrates() const override { return true; }
  bool CanHitEnemy(const Healthable& enemy) const override { return !Contains(_passedEnemies, enemy); }

  Targets _passedEnemies;
};

// Hits all around the one that it meets, and around where it meets the ground.
class BlowBullet : public RigidbodyBullet {
 public:
  float blowRadius = 1;  // units

 protected:
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
  void OnGroundHit() override;

 private:
  void Blow();
};

// Sets off a Blow where it ends, so its target takes both the blow and the bullet.
class BulletWithBlowEffect : public DefaultBullet {
 public:
  EffectName blowName = EffectName::None;
  float blowRadius = 1;  // units

 protected:
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
  void OnGroundHit() override;

 private:
  void SpawnBlow();
};

// Springs from target to target.
class RicochetBullet final : public RigidbodyBullet {
 public:
  static constexpr float SearchRadius = 4;

  void SetRicochet(int count, float damage);
  void OnRelease() override;

 protected:
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
  bool CanHitEnemy(const Healthable& enemy) const override;

 private:
  void Hit(Healthable& enemy, Vec2 position);
  Collider* FindNearestTarget();
  void TurnTo(Vec2 way, float speedFactor);

  Targets _hitEnemies;
  std::vector<Collider*> _searchResults;
  int _remainingRicochets = 0;
  float _ricochetDamage = 0;
};

}  // namespace Game::inline Weapons
