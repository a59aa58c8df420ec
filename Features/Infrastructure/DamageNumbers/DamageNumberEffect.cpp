#include "Features/Infrastructure/DamageNumbers/DamageNumberEffect.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Infrastructure {

void DamageNumberEffect::Init(Healthable& target, int framesDelay) {
  _target = target;
  _framesPassed = _framesDelay = framesDelay;
}

void DamageNumberEffect::Handle(const DamagePtr& hit) {
  if (hit->Damage < 1 || !_target) return;
  bool aimed = hit->CurrentDamageType == DamageType::AimBoss ||
               hit->CurrentDamageType == DamageType::AimDefault ||
               hit->CurrentDamageType == DamageType::DamageMult;
  if (!aimed) {
    if (_framesPassed < _framesDelay) return;
    hit->DamagePosition = _target->DamageColliderComponent().GetRandomDamagePoint();
  }
  _framesPassed = 0;
  if (OnDamageTaken) OnDamageTaken(hit);
}

}  // namespace Game::inline Infrastructure
