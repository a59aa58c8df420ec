#pragma once

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Physics/Body.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Enemies/Attack/AttackDescription.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"

namespace Game::inline Enemies {

class IEnemyBulletsPoolService;

enum class HitSurfaceType { Tower = 0, Ground = 1 };

// Puts the pictures of a shooter's skin on the particles of a hit effect.
class EffectSpriteSetter final : public Component {
 public:
  std::vector<Ref<ParticleSystem>> _mainEffectParticles, _additiveEffectParticles;  // set by the template

  void SetSpriteForMainParticle(const Picture& sprite);
  void SetSpriteForAdditiveParticle(const Picture& sprite);
};

// Lets the particles of an effect that sticks in a body move with that body.
class EffectParentSetter final : public Component {
 public:
  std::vector<Ref<ParticleSystem>> _effectParticles;  // set by the template

  void SetParent(SceneObject& parent);
};

// Gives a hit effect back to its pool after its time, or when the body that it sticks in dies.
class ReturnToPoolComponent final : public PoolableComponent {
 public:
  float _timeToDestroy = 1;  // seconds; set by the template
  Event<> OnStarted;         // the effect stands at its place

  void StartReturnToPool();
  void SubscribeOnReturn(Healthable& healthable);
  void OnRelease() override;

 private:
  Task<> ReleaseLater();

  Connection _linkedHealthable;
};

// What a blow bullet leaves: hurts the train within a circle, once.
class EnemyShotBlow final : public Component {
 public:
  float _timeToDestroy = 1;  // seconds; set by the template

  void Init(const DamagePtr& hit, float radius);
};

// A pooled shot of an enemy or a tower. Its up axis points along its way, and it ends in the train or on the
// middle road.
class EnemyBullet : public PoolableComponent {
 public:
  // The pictures that a skin lends to a hit effect, where it has them.
  struct EffectSprites {
    const Picture *main = nullptr, *additional = nullptr;
  };
  struct BulletSetup {
    float attackPower = 0;
    float speed = 0;  // units a second
    Vec2 dir;
    float gravityScale = 0;
    std::string onHeroHitEffectName, onRoadHitEffectName;
    EffectSprites onHeroHitEffectSprites, onRoadHitEffectSprites;
    int sortingOrder = 0;  // the bullet is drawn one above
    IEnemyBulletsPoolService* EnemyBulletsPoolService = nullptr;
    Ref<SceneObject> root;  // of effects that don't stick
    SoundType heroHitSound = SoundType::None;
  };

  // ---- set by the template
  float _lifeTime = 4;  // seconds
  Ref<AttackAreaComponent> attackAreaComponent;
  Ref<SpriteRenderer> _bulletSprite;
  std::vector<Ref<ParticleSystem>> _mouthDropsParticles;
  bool _isEffectHasBulletRotation = false, _isEffectHasParent = false;

  // The caller has put it at the muzzle.
  void Init(BulletSetup setup);
  void SetSpriteForBullet(const Picture& sprite) { _bulletSprite->SetPicture(&sprite); }
  void SetSpriteForMouthDrops(const Picture& sprite);
  void OnRelease() override;

 protected:
  void Created() override;
  void PhysicsStep() override;
  virtual void HitTrain(Healthable& train);
  virtual void HitRoad() { OnHit(HitSurfaceType::Ground, nullptr); }
  // Shows the effect, which may stick in `healthable`, and ends the flight.
  void OnHit(HitSurfaceType surface, Healthable* healthable);

  DamagePtr _damageData;
  BulletSetup _bulletSetup;
  Vec2 _place;  // of the present check: the bullet may be back in its pool before the check's last contact

 private:
  void PointAlong(Vec2 way);
  Task<> ReleaseAfterLifeTime();

  Body* _rigidbody2D = nullptr;
  const Picture* _usualSprite = nullptr;
  std::vector<Collider*> _contactResults;
  Inject<IAudioService> _audioService;
};

// Hurts only through its blow, wherever it ends.
class EnemyBlowBullet final : public EnemyBullet {
 public:
  // ---- set by the template
  const Template* _enemyBlow = nullptr;
  float _blowRadius = 1;

 protected:
  void HitTrain(Healthable& train) override;
  void HitRoad() override;

 private:
  void SpawnBlow();
};

}  // namespace Game::inline Enemies
