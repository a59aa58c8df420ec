#pragma once

#include <functional>
#include <optional>

#include "Engine/Graphics/Trail.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Buffs/Statuses/IStunWithEffectService.hpp"
#include "Features/Buffs/Statuses/StunMechanism.hpp"
#include "Features/Infrastructure/Attacks/AttackObject.hpp"
#include "Features/Infrastructure/Attacks/Blow.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Passengers {

// Flies in an arc without hurting anybody, and acts once: on the middle road, or where it is at the end of
// its lifetime.
class ArcAttackObject : public AttackObject {
 public:
  // ---- set by the template
  Ref<Collider> _bodyCollider;  // what meets the road
  float rotationSpeed = -800;   // degrees a second

  void ForceDestroyObject(BaseAttackObject& attack) final;

 protected:
  void StartMove() override;
  void OnPhysicsStep() final;

  virtual void Impact() = 0;
  virtual void AfterImpact() { HandBack(); }
  void HandBack() { AttackObject::ForceDestroyObject(*this); }

  // On the road, if the object has fallen through it within the last step.
  Vec2 ImpactPlace() const;
  EffectPlayer* PlayInLevel(EffectName effect, Vec2 place) const;
  // The effect, the mark on the road and the shake that all bottles have.
  EffectPlayer* Shatter(EffectName effect) const;

  Inject<IEffectsService> _effectsService;
  Inject<IEffectsHolderProvider> _effectsHolder;
  Inject<IShakeCameraService> _shakeCameraService;
};

// Hits everybody in its area, and leaves ground that burns but hurts nobody.
class MolotovAttackObject final : public ArcAttackObject {
 public:
  float _groundBurningDuration = 1;  // seconds

 protected:
  void Impact() override;
};

// Freezes, and deals no damage.
class FrostMolotovAttackObject final : public ArcAttackObject {
 public:
  void SetDuration(float seconds) { _effectDuration = seconds; }

 protected:
  void Impact() override;

 private:
  Inject<IStunWithEffectService> _stunWithEffectService;
  float _effectDuration = 0;
};

// Takes a share of each enemy's full health.
class AlchemistAttackObject final : public ArcAttackObject {
 public:
  void SetHealPercent(float percent) { _healMultiplier = percent / 100; }

 protected:
  void Impact() override;

 private:
  float _healMultiplier = 0;
};

// Blasts on the road. It stays a moment longer, until its trail has faded.
class MeteorAttackObject : public ArcAttackObject {
 public:
  static constexpr float DESTROY_DELAY = 0.5f;  // seconds

  // ---- set by the template
  Ref<SceneObject> viewObject;
  Ref<SceneObject> tail;  // points away from where it flies, however the rock turns
  Ref<ParticleSystem> trailParticle;

 protected:
  void StartMove() override;
  void LateFrame() override;
  void Impact() override;
  void AfterImpact() override;

 private:
  Task<> HandBackLater();
};

// Stuns, and deals no damage.
class StunMeteorAttackObject final : public MeteorAttackObject {
 public:
  // Before it is thrown.
  void InitStun(float seconds);

 protected:
  void Impact() override;

 private:
  std::optional<StunMechanism> _stunMechanism;
  float _stunDuration = 0;
};

// A hammer that flies by physics. What it does where it lands is up to its thrower.
class ThorHammerAttackObject final : public ArcAttackObject {
 public:
  Event<ThorHammerAttackObject&> OnHit;

  const DamagePtr& DamageData() const { return _damageData; }

 protected:
  void Impact() override { OnHit(*this); }
};

// A hammer that rises over the road and slams down ahead of the train. The thrower strikes in OnHit and
// releases it there.
class ThorHammerAttackObjectTween final : public BaseAttackObject {
 public:
  static constexpr float MinRandomXOffset = 4, MaxRandomXOffset = 5;  // units

  // ---- set by the template
  Ref<SceneObject> view, sparks;
  float rotationZ = 0;  // degrees that it turns while it rises
  Ease rotationEase = Ease::OutSine, firstMoveEase = Ease::OutQuad;
  float firstMoveDuration = 0.5f;   // seconds for each unit of the rise
  float secondMoveDuration = 0.5f;  // seconds

  // For one throw.
  std::function<void(ThorHammerAttackObjectTween&)> OnHit;

  // From where it is, to so far ahead of the train.
  void Throw(float xOffset);
  void Throw();

 protected:
  void Released() override { OnHit = nullptr; }

 private:
  InGame<ITowerHolder> _towerHolder;
};

// A blob that hits each enemy on its way once and bursts on the road. It is destroyed then, not handed back.
class PlasmaGunAttackObject final : public AttackObject {
 public:
  // ---- set by the template
  Ref<SceneObject> _viewObject;
  Ref<Trail> _trailRend;

  void InitPlasmaBooster(float acidDamage, float flyBubbleDamage);
  void SetBuffs(BuffActions buffs) { _buffs = std::move(buffs); }

 protected:
  void StartMove() override;
  void OnPhysicsStep() override;
  void SpawnBoosterHitBlow() override;
  void AddDamageLogicTo(Healthable& enemy) override;

 private:
  Inject<IAudioService> _audioService;
  Inject<IEffectsService> _effectsService;
  Inject<IEffectsHolderProvider> _effectsHolder;
  float _acidDamage = 0, _flyBubbleDamage = 0;
  BuffActions _buffs;
};

extern const Template MolotovTemplate, MeteorTemplate, ThorHammerTemplate;
// Nobody throws these yet, so they have no pool.
extern const Template FrostMolotovTemplate, AlchemistTemplate, StunMeteorTemplate, PhysicsHammerTemplate,
    PlasmaBlobTemplate;

}  // namespace Game::inline Passengers
