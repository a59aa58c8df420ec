#pragma once
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"

namespace Game::inline Weapons {

// Something pooled that flies from a gun and delivers one hit. It may be back in its pool when Init returns.
class BaseBullet : public PoolableComponent {
 public:
  // ---- set by the template
  EffectName onHitGroundEffect = EffectName::None, onHitEnemyEffect = EffectName::None;
  float lifeTime = 2;  // seconds
  Vec2 onGroundHitEffectOffset;
  float releaseDelay = 0;            // seconds between its end and its pool, in which smoke and trail fade
  Ref<SceneObject> content;          // hidden meanwhile
  Ref<ParticleSystem> flyParticles;  // they come while it flies

  // The caller has put it at the muzzle. Without a weapon it is a foe's.
  virtual void Init(Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) = 0;
  // Ends the flight. A second call does nothing.
  void Release();
  void ForceReleaseFromOutside() { Release(); }

  bool IsFlying() const { return _isFlying; }
  const DamagePtr& GetDamageData() const { return _damageData; }
  Vec2 Position() const { return Object().Position().XY(); }

  void OnRelease() override;

 protected:
  // What each Init begins with: keeps gun and hit, shows the bullet and starts its lifetime.
  void BeginFlight(class Weapon* weapon, DamagePtr damageData);
  // Once a flight, as soon as it is over: from here on nothing moves it and it hits nobody.
  virtual void OnFlightEnded() {}

  // Somebody was hit.
  virtual void OnBulletDealDamageInRigidbody(Healthable& enemy) = 0;
  virtual void OnGroundHit();

  // The hit lands here: buffs, then damage.
  void PassHitTo(Healthable& enemy, DamagePtr hit, Vec2 position);
  void PlayHitGroundEffect() const;
  void PlayHitEnemyEffect(Vec2 position) const;
  EffectPlayer* PlayRoadEffect(EffectName name, Vec2 position) const;
  EffectPlayer* PlayLevelEffect(EffectName name, Vec2 position, float angle = 0) const;
  void StartLifetime();  // anew
  // Just behind its gun.
  void SortBehindWeapon();
  virtual int BulletSortingOrder() const;  // without a gun

  Ref<class Weapon> Weapon;
  DamagePtr _damageData;

 private:
  void EndFlight();
  Task<> ForceReleaseAfterLifeTime();
  Task<> ReleaseAfterDelay();

  Inject<IEffectsService> _effectsService;
  Inject<IEffectsHolderProvider> _effectsHolderProvider;
  Task<> _lifetime;
  bool _isFlying = false, _isReleasing = false;
};

}  // namespace Game::inline Weapons
