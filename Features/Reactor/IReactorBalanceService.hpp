#pragma once

#include "Features/Reactor/ReactorBalanceConfig.hpp"

namespace Game::inline Reactor {

// The reactor's table. What it lacks is 0, so without it nothing can be summoned or upgraded.
class IReactorBalanceService {
 public:
  virtual ~IReactorBalanceService() = default;

  virtual bool IsConfigured() const = 0;
  virtual const ReactorSummonOption& SummonX1() const = 0;
  virtual const ReactorSummonOption& SummonX10() const = 0;
  virtual int FreeSummonsPerDay() const = 0;

  virtual int GetCardsToUpgrade(int level) const = 0;  // from this level to the next; 0: it is the last
  virtual float GetDamagePercent(BoosterType type, int level) const = 0;
  float GetDamageMultiplier(BoosterType type, int level) const {
    return 1 + GetDamagePercent(type, level) / 100;
  }

  virtual int GetDropWeight(BoosterType type) const = 0;
  virtual float GetProbabilityK() const = 0;
};

}  // namespace Game::inline Reactor
