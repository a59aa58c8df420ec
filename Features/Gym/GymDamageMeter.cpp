/*
 * Adds up the damage of hits on tracked targets and derives a rate from the last five game
 * seconds; each counted hit feeds the total, the fighting time and the window together.
 */
#include "Features/Gym/GymDamageMeter.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"

namespace Game::inline Gym {

void GymDamageMeter::Track(Healthable& target) {
  target.DamageComponent().OnDamageTaken.Always([meter = Ref(*this)](const DamagePtr& hit) {
    if (meter) meter->Count(*hit);
  });
}

void GymDamageMeter::Count(const DamageData& hit) {
  if (hit.IsFakeDamage || hit.IsForcedKill) return;
  const double now = World::Current().Clock().GameTime();
  // The first hit has no predecessor and adds 0. Hits at 10, 10.4 and 17 add 0, 0.4 and 1.
  _elapsed += std::min(now - _lastHitTime.value_or(now), MaxHitGapSeconds);
  _lastHitTime = now;
  _totalDamage += hit.Damage;
  _window.push_back({now, hit.Damage});
  Trim();
}

void GymDamageMeter::Reset() {
  _window.clear();
  _lastHitTime.reset();
  _totalDamage = _elapsed = 0;
}

void GymDamageMeter::Trim() {
  const double now = World::Current().Clock().GameTime();
  while (!_window.empty() && now - _window.front().time > DpsWindowSeconds) _window.pop_front();
}

double GymDamageMeter::Dps() {
  Trim();
  double sum = 0;
  for (const Hit& hit : _window) sum += hit.damage;
  return sum / DpsWindowSeconds;
}

}  // namespace Game::inline Gym
