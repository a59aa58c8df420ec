/*
 * Declares the service that starts a wrapping stun on a target or prolongs it.
 */
#pragma once
#include "Features/Buffs/Statuses/IStunWithEffectService.hpp"

namespace Game::inline Buffs {

class StunWithEffectService final : public IStunWithEffectService {
 public:
  void Activate(Healthable& target, float length, const StunEffectData& data) override;
};

}  // namespace Game::inline Buffs
