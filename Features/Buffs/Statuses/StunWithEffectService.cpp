/*
 * Wraps a target, or prolongs the wrapping it has, so that it carries one component. The length is
 * added to the countdown, while freeze and amplification run from now.
 */
#include "Features/Buffs/Statuses/StunWithEffectService.hpp"

#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"

namespace Game::inline Buffs {

void StunWithEffectService::Activate(Healthable& target, float length, const StunEffectData& data) {
  if (auto* stun = target.Object().Find<StunWithEffectComponent>()) {
    stun->AddDuration(length);
    stun->SetDamageAmplification(data.DamageAmplificationPercent, length);
    stun->SetFreeze(data.IsFreeze, length);
  } else {
    target.Object().Add<StunWithEffectComponent>().Initialize(target, length, data);
  }
}

}  // namespace Game::inline Buffs
