/*
 * Thins out the damage numbers of one target by counting frames since the last one shown. Init
 * must come first, and AddFrame has to be called for the delay to run out.
 */
#include "Features/Infrastructure/DamageNumbers/DamageNumberEffect.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Infrastructure {

void DamageNumberEffect::Init(Healthable& target, int framesDelay) {
  _target = target;
  // Starting with the delay already passed lets the first hit show at once.
  _framesPassed = _framesDelay = framesDelay;
}

void DamageNumberEffect::Handle(const DamageData& hit, float shownDamage) {
  if (shownDamage < 1 || !_target || !OnDamageTaken) return;
  bool aimed = hit.CurrentDamageType == DamageType::AimBoss ||
               hit.CurrentDamageType == DamageType::AimDefault ||
               hit.CurrentDamageType == DamageType::DamageMult;
  if (!aimed && _framesPassed < _framesDelay) return;
  // An aimed hit restarts the delay for ordinary ones too.
  _framesPassed = 0;
  // The copy protects the shared record and keeps only the common part, without weapon or buff.
  auto number = std::make_shared<DamageData>(hit);
  number->Damage = shownDamage;
  if (!aimed) number->DamagePosition = _target->DamageColliderComponent().GetRandomDamagePoint();
  OnDamageTaken(number);
}

}  // namespace Game::inline Infrastructure
