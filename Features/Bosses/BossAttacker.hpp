#pragma once

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Infrastructure/Attacks/WeaponAttackEffectComponent.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Features/Weapons/Attack/BulletsMechanism.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Bosses {

// The close hit of a boss. It lands at each attack check while the area is on, so the area closes after one
// check: a clip opens it at the moment of its blow.
class BossAttacker final : public Component {
 public:
  // ---- set by the template
  Ref<Collider> attackArea;
  Ref<WeaponAttackEffectComponent> effectComponent;  // may be missing

  Enemies::ManuallySpawnEnemyCallback ManuallySpawnEnemyCallback;
  float CloseAttackPower = 0, DistantAttackPower = 0;

  void Init(float closeAttack, float distantAttack);
  void Attack();
  void SetAreaOpen(bool state) { attackArea->SetEnabled(state); }
  MovableEnemy* SpawnEnemiesManually(int enemyLevelIndex, Vec3 spawnPos) const;

 private:
  DamagePtr _damageData;
};

// Sparks and splinters where a boss's blow meets the wagons.
class BossBlowEffectComponent final : public WeaponAttackEffectComponent {
 public:
  float height = 2;  // units above the boss's feet; set by the template
  void Attack(Healthable& train) override;

 private:
  Inject<IEffectsService> _effectsService;
};

// The aimed shot of a boss and the marker that warns of it. It fires the guns' bullets one at a time, without
// a weapon.
class BossDistanceShotAttackComponent final : public Component {
 public:
  // ---- set by the template
  Ref<SceneObject> _bulletPoint;    // bullets fly along its x axis
  Ref<SceneObject> _bulletsTarget;  // what the attacks move over the train
  Ref<SpriteRenderer> _marker;      // shows that place
  Ref<SceneObject> _arm;            // follows it; may be missing
  Ref<ParticleSystem> _flash;
  BulletType _bulletType{};

  Event<> ShootEvent;  // at each "BossShotEvent" of a clip

  void Init(float distantAttack);
  // The place that it aims at, for an attack to move. It no longer follows the attack before.
  SceneObject& Retarget();
  void AimBulletPoint();
  void Fire();
  void ShowMarker(bool state);
  bool IsMarkerShown() const { return _isMarkerShown; }

 protected:
  void LateFrame() override;

 private:
  Ref<BulletsMechanismComponent> _bulletsMechanism;
  bool _isMarkerShown = false, _hasAimed = false;
  Inject<ITowerHolder> _towerHolder;
};

}  // namespace Game::inline Bosses
