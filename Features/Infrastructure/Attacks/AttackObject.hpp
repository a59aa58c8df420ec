#pragma once

#include <functional>
#include <vector>

#include "Engine/Physics/Body.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/Infrastructure/Attacks/WeaponAttackEffectComponent.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Scripts/GeneralServices/Effects/EffectName.hpp"
#include "Scripts/Modules/Progress/BlockData.hpp"

namespace Game::inline Infrastructure {

// A thrown body that hits each target on its way once, and ends on the middle road or at a boss or tower. Its
// colliders are triggers: it bumps into nothing. IAttackPoolService::Throw is the usual way to throw one.
class AttackObject : public BaseAttackObject {
 public:
  // ---- set by the template
  float vectorPower = 0;      // the strength of the throw
  float _timeToDestroy = 0;   // seconds after the throw
  float _sourceVelocity = 0;  // what the thrower's own speed adds, in the variants
  Ref<Body> _rigidbody2D;
  Ref<Collider> attackArea;
  Ref<WeaponAttackEffectComponent> _effectComponent;  // is told of each hit, if there is one
  const Template* _onBoosterHitBlow = nullptr;        // of a Blow that is set off where the flight ends
  EffectName _onDiedGroundHoleEffectName = EffectName::None;  // the mark that variants leave on the road

  // Hands the object back at the end of a throw: called at most once, and forgotten then.
  std::function<void(BaseAttackObject&)> OnWantDestroy;

  // Before each throw. Nothing of the last one is left.
  void Init(float attackPower, Vec2 weaponTransformRight, AttackType attackType,
            const BlockWeaponData& weaponData);
  // Over at the impact, or with the object's lifetime.
  Task<> ThrowBooster();
  // The end of the throw.
  virtual void ForceDestroyObject(BaseAttackObject& attack);

 protected:
  void PhysicsStep() final;
  void Released() override;

  virtual void OnPhysicsStep();  // only during the flight
  virtual void StartMove();
  virtual void SpawnBoosterHitBlow();
  virtual void AddDamageLogicTo(Healthable&) {}  // before the target takes its damage

  // True for the one caller that ends the flight: impact and lifetime may meet in one step.
  bool EndFlight();
  bool IsFlying() const { return _isFly; }
  // Roads are thin edges that a fast body jumps in one step, so all below the middle one counts as well.
  static bool TouchesRoad(const Collider& collider);
  // The colliders of the other side in the attack area, until the next call.
  const std::vector<Collider*>& FindInArea();
  VictimRule Victims() const { return {.tag = _weaponData.isEnemy ? "Player" : "Enemy"}; }
  // False for a target that this throw has hit before.
  bool HitOnce(Healthable& target);
  void Hit(Healthable& target, const DamagePtr& hit);

  Vec2 _weaponVector;
  DamagePtr _damageData;

 private:
  bool StopsAt(const Healthable& target) const;

  BlockWeaponData _weaponData;
  CancelSource _cancellationTokenSource;
  bool _isFly = false;
  std::vector<Ref<Healthable>> alreadyDamaged;
  std::vector<Collider*> contactResults;
};

}  // namespace Game::inline Infrastructure
