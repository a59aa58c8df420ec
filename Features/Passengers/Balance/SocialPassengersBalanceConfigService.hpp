/*
 * Gives social passengers their damage for a game level; without a row the increase is 0 percent.
 */
#pragma once
#include "Features/Passengers/Balance/SocialPassengersBalanceConfig.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Passengers {

class SocialPassengersBalanceConfigService {
 public:
  float GetDamageIncreasePercent(int level) const;
  float GetFinalDamage(float baseDamage, int level) const;

 private:
  Inject<IConfigService> _configs;
};

}  // namespace Game::inline Passengers
