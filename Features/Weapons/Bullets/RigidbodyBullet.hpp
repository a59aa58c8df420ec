#pragma once
#include <set>

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Physics/Body.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"

namespace Game::inline Weapons {

// Something pooled that flies from a gun and delivers one hit. It may be back in its pool when Init returns.
class RigidbodyBullet : public PoolableComponent {
 public:
  // ---- set by the template
  EffectName onHitGroundEffect = EffectName::None, onHitEnemyEffect = EffectName::None;
  float lifeTime = 2;  // seconds
  float speed = 30;    // units a second
  Vec2 onGroundHitEffectOffset;

  // The caller has put it at the muzzle. Without a weapon it is a foe's.
  void Init(Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale);
  void Release() { TryToRelease(); }

  void OnRelease() override;

 protected:
  void Created() override;
  void PhysicsStep() override { DealDamage(); }

  // Somebody was hit.
  virtual void OnBulletDealDamageInRigidbody(Healthable& enemy) = 0;
  virtual void OnGroundHit();
  virtual bool Penetrates() const { return false; }
  // While the player has tapped a target, ordinary bullets fly through all others.
  virtual bool CanHitEnemy(const Healthable& enemy) const;

  // What its gun's buffs do shows on it.
  virtual void ShowBuffs(const std::set<WeaponBuffVisualType>&) {}

  // The hit lands here: buffs and damage.
  void PassHitTo(Healthable& enemy, const DamagePtr& hit, Vec2 position);
  void PlayHitGroundEffect();
  void PlayHitEnemyEffect(Vec2 position);
  void StartLifetime();
  Body& GetBody() const { return *_body; }
  const ContactFilterSource& Filter() const { return *_filter; }
  Vec2 Position() const { return Object().Position().XY(); }

  Ref<class Weapon> Weapon;
  DamagePtr _damageData;

 private:
  void DealDamage();
  Task<> ForceReleaseAfterLifeTime();

  Body* _body = nullptr;
  SortingGroup* _sortingGroup = nullptr;
  std::optional<ContactFilterSource> _filter;  // while it flies
  std::vector<Collider*> _contactResults;
  Task<> _lifetime;
  Inject<IEffectsService> _effectsService;
  InGame<ILevelContext> _level;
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
class PenetrationBullet final : public RigidbodyBullet {
 public:
  void OnRelease() override;

 protected:
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
  bool Penetrates() const override { return true; }

 private:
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
