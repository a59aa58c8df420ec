#pragma once
#include <deque>
#include <optional>

#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Gym {

// What the train deals to the sandbox's targets, in game time. It adds up hits: small ones don't change a
// dummy's health.
class GymDamageMeter final : public Living {
 public:
  static constexpr double DpsWindowSeconds = 5, MaxHitGapSeconds = 1;

  void Track(Healthable& target);
  void Count(const DamageData& hit);
  void Reset();

  double Dps();  // of the whole window, also before it has passed once
  double TotalDamage() const { return _totalDamage; }
  double Elapsed() const {
    return _elapsed;
  }  // seconds of fighting: a pause between hits counts as one at most

 private:
  struct Hit {
    double time, damage;
  };
  void Trim();

  std::deque<Hit> _window;
  std::optional<double> _lastHitTime;
  double _totalDamage = 0, _elapsed = 0;
};

}  // namespace Game::inline Gym
