#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/AbTest/IAbTestService.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline Bosses {
class BaseBoss;
}

namespace Game::inline Enemies {

class AimOnEnemyView;

// The shield of an elite or a weak point of a boss, with health of its own. Its owner opens it, and guns only
// hurt it once the player has tapped it.
class AimHealthable final : public BaseEnemy, public IDamageAmplifier {
 public:
  // ---- set by the template
  Ref<SceneObject> _mark;  // invites to a tap
  Ref<AimOnEnemyView> _aimView;
  std::vector<Ref<SceneObject>> _objectsToDisable, _objectsToEnable;  // when it breaks
  std::vector<Ref<ParticleSystem>> _specialDestroyParticles;
  float damageScaleView = 0.4f, damageScaleDuration = 0.3f;  // of the shake by a hit
  EffectName _destroyEffectName = EffectName::BossPartKilled;

  Ref<BaseBoss> OwnerBoss;  // none for a shield

  void Initialize();
  void Show();
  void AimState(bool state);
  void SetActiveParts();
  void ForceDetach();  // breaks it, though the player hasn't
  void Vanish();       // ends it without effect, sound or shake
  void SetSortingOrder(int order);
  bool WasForceDetached() const { return _wasForceDetached; }

  bool IsShown() const { return _isShown; }  // it is open
  bool WasTap() const { return _wasTap; }
  bool IsDisabled() const { return _isDisabled; }  // broken
  // Guns may take it as a target by themselves.
  bool IsAutoTarget() const { return _isOpenWithoutTap && _isShown && IsAlive(); }

  void TakeDamage(const DamagePtr& hit) override;
  // A hit that was meant for the bearer.
  void TakeForBearer(const DamagePtr& hit);
  float Amplify(float damage, const DamageData& hit) const override;

 protected:
  void OnHit(const DamageData& hit) override;

 private:
  void KillEffect();
  void SetHittable(bool state);

  Inject<IEffectsService> _effectsService;
  Inject<IVibrationService> _vibrationService;
  Inject<IShakeCameraService> _shakeCameraService;
  Inject<IAbTestService> _abTestService;
  Connection _death;
  DamagePtr _reachedBy, _takenForBearer;  // the last ones of boosters
  bool _isOpenWithoutTap = false, _isShown = false, _isDisabled = false, _wasTap = false,
       _wasForceDetached = false;
};

// A shield itself, or an enemy whose shield isn't broken yet: some buffs reach neither.
bool IsShielded(const Healthable& target);

}  // namespace Game::inline Enemies
