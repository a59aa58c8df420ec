#pragma once
#include "Engine/Scene/Component.hpp"
#include "Features/PlayerCharacteristic/Stat.hpp"
#include "Scripts/Infrastructure/NotifiedProperty.hpp"

namespace Game::inline Infrastructure {

// How much an object can take. Whoever has died stays dead, also when healed.
class HealthComponent final : public Component {
 public:
  bool IsAlive() const { return _isAlive; }
  const NotifiedProperty<float>& Health() const { return _health; }
  float FullHealth() const { return _fullHealth.Value(); }
  float Def() const { return _def.Value(); }                  // 50 halve each hit
  float BlockChance() const { return _blockChance.Value(); }  // percent
  float HealthNormalized() const { return FullHealth() > 0 ? _health.Value() / FullHealth() : 0.0f; }
  int HealthPercent() const { return int(HealthNormalized() * 100); }

  // Full health from now on. Former modifiers are forgotten.
  void SetFullHealth(float health);
  void SetDef(float def) { _def = Stat(def); }
  void SetBlockChance(float percent) { _blockChance = Stat(percent); }
  // As it is given. Nobody dies of it before the next hit.
  void SetHealth(float health) { _health.SetValue(health); }

  void DealDamage(float damage);
  void HealWithValue(float health, bool withEffect);

  // Adds a modifier of the full health, or takes it away. The health keeps its percentage or moves by the
  // same amount; whoever lives keeps at least 1.
  void AddFullHealth(const std::shared_ptr<IModifier>& modifier, bool remove, bool keepPercent);
  void AddDef(const std::shared_ptr<IModifier>& modifier, bool remove);

  Event<> OnHeal;    // also when the full health changed
  Event<> OnDamage;  // after each hit, even of 0

 private:
  static void Change(Stat& stat, const std::shared_ptr<IModifier>& modifier, bool remove);

  NotifiedProperty<float> _health;
  Stat _fullHealth{0, 1};
  Stat _def;
  Stat _blockChance;
  bool _isAlive = true;
};

}  // namespace Game::inline Infrastructure
