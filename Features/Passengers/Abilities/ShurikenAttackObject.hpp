#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Graphics/Trail.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Passengers {

enum class ShurikenSize { Big = 0, Small = 1 };

// Flies after a target until it is there, and goes back to its pool when its spark has faded.
class ShurikenAttackObject final : public BaseAttackObject {
 public:
  static const Template ObjectTemplate;

  // ---- for one flight
  std::function<void(ShurikenAttackObject&, Healthable&)> OnHit;
  std::function<Healthable*(Vec2 from)> Retarget;  // when the target is gone; may give none

  // Where it stands. Once `flow` is cancelled it doesn't wait for its spark.
  void Init(ShurikenSize size, float damage, Healthable* target, CancelToken flow);
  void Throw() { _isFlying = true; }

  ShurikenSize Size() const { return _size; }
  float Damage() const { return _damage; }

  static bool IsAlive(const Healthable* target);
  static Vec2 GetTargetPosition(const Healthable& target);

 protected:
  void EveryFrame() override;
  void Released() override;

 private:
  void Spin(float seconds);
  Task<> PreDestroyLogic();

  Ref<SpriteRenderer> _spriteRenderer;
  Ref<Trail> _trail;
  Ref<ParticleSystem> _damageParticle;

  ShurikenSize _size = ShurikenSize::Big;
  float _damage = 0;
  Ref<Healthable> _target;
  Vec2 _lastTargetPosition;
  float _flightTime = 0;  // seconds
  bool _isFlying = false;
  CancelToken _flow;
};

}  // namespace Game::inline Passengers
