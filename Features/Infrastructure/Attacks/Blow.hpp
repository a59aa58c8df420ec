#pragma once
#include "Engine/Physics/Shape.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Features/Infrastructure/FrameTimers.hpp"
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"

namespace Game::inline Infrastructure {

// A one-off hit on every living target of one side within a circle.
class Blow : public Component {
 public:
  // ---- set by the template
  float radius = 1;         // units; the object's scale doesn't enlarge it
  float lifetime = 2;       // seconds until its object is destroyed
  bool isPoolable = false;  // a pool takes it back instead

  // Sets it off where it stands. All targets share the record.
  virtual void Init(const DamagePtr& damageData);

 protected:
  void Damage(const DamagePtr& damageData) const;
};

// The keys under which a plasma attack finds what its buffs do to a target.
struct BuffIdentifiers {
  static const int PlasmaGunStunBuffIdentifier, PlasmaGunSlowBuffIdentifier;
};
using BuffAction = std::function<void(Healthable&)>;
using BuffActions = std::map<int, BuffAction>;

// A bubble of plasma bursts, and leaves acid that keeps hurting for a while.
class PlasmaBoosterBlow final : public Blow {
 public:
  static constexpr float AcidAttackDuration = 1;  // seconds

  // The blow of a pooled effect EffectName::PlasmaBoosterBlow.
  static PlasmaBoosterBlow& On(EffectPlayer& effect);

  // In this order, after the effect has been placed.
  void SetEffectsService(SceneObject* roadEffectsParent) { _roadEffectsParent = roadEffectsParent; }
  void InitPlasmaDamage(float acidDamage, float flyBubbleDamage);
  void Init(const DamagePtr& damageData) override;
  // The stun goes to whom the bubble hits, the slow to whom the acid does.
  void AddBuffEffects(const BuffActions& actions);

  float FlyBubbleDamage() const { return _flyBubbleDamage; }

 protected:
  void EveryFrame() override;
  void Disabled() override;  // back in its pool

 private:
  Task<> Burst();
  Task<> AcidFlow();
  void Damage(float power, const Shape& area, BuffAction action) const;
  void SpawnGroundHole() const;
  void SpawnGroundBubbles() const;

  Inject<IEffectsService> _effectsService;
  Ref<SceneObject> _roadEffectsParent;
  std::shared_ptr<InvokeActionByFrame> _acidDamage;  // while the acid works
  float _bigBubbleDamagePower = 0, _acidDamagePower = 0, _flyBubbleDamage = 0;
  BuffAction _buffStunAction, _slowStunAction;
};

}  // namespace Game::inline Infrastructure
