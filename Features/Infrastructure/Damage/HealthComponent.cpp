/*
 * Holds health, its limit, defence and the alive flag, which only DealDamage clears. Events come
 * after the new value is set, so listeners read the result.
 */
#include "Features/Infrastructure/Damage/HealthComponent.hpp"

namespace Game::inline Infrastructure {

void HealthComponent::SetFullHealth(float health) {
  _fullHealth = Stat(health);
  _health.SetValue(health);
}

void HealthComponent::DealDamage(float damage) {
  _health.SetValue(std::max(_health.Value() - damage, 0.0f));
  // The exact comparison works because the line above stops at 0.
  if (_health.Value() == 0) _isAlive = false;
  OnDamage();
}

void HealthComponent::HealWithValue(float health, bool withEffect) {
  _health.SetValue(std::min(_health.Value() + health, FullHealth()));
  if (withEffect) OnHeal();
}

void HealthComponent::Change(Stat& stat, const std::shared_ptr<IModifier>& modifier, bool remove) {
  if (remove)
    stat.RemoveModifier(*modifier);
  else
    stat.AddModifier(modifier);
}

void HealthComponent::AddFullHealth(const std::shared_ptr<IModifier>& modifier, bool remove,
                                    bool keepPercent) {
  float before = FullHealth();
  Change(_fullHealth, modifier, remove);
  // At 50 of 100, a new full health of 200 gives 100 when the percentage is kept and 150
  // otherwise.
  float health = keepPercent ? (before > 0 ? _health.Value() / before : 1) * FullHealth()
                             : FullHealth() - (before - _health.Value());  // who lacks nothing stays full
  // Losing a modifier can cost more than is left: 20 of 150 cut to a full health of 100 gives -30,
  // which becomes 1 for the living.
  if (health <= 0) health = _isAlive ? 1.0f : 0.0f;
  _health.SetValue(health);
  OnHeal();
}

void HealthComponent::AddDef(const std::shared_ptr<IModifier>& modifier, bool remove) {
  Change(_def, modifier, remove);
}

}  // namespace Game::inline Infrastructure
