#pragma once
#include "Engine/Scene/Component.hpp"
#include "Features/Infrastructure/Damage/DamageData.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"
#include "Scripts/Modules/Kinds/PreventDeathSource.hpp"

namespace Game::inline Infrastructure {

class Healthable;
class HealthComponent;
class InvulnerabilityHandler;

// A state on a target that makes hits worse, such as poison or ice.
class IDamageAmplifier {
 public:
  virtual ~IDamageAmplifier() = default;
  virtual float Amplify(float damage, const DamageData& hit) const = 0;
};

// The one place where a hit becomes loss of health: states of the target raise it, armour lowers it, and it
// may be blocked.
class DamageComponent final : public Component {
 public:
  void TakeDamage(const DamagePtr& hit);

  // After each hit that got through, with a summary of it or, when it knows its origin, with itself.
  Event<const DamagePtr&> OnDamageTaken;
  Event<const DamagePtr&> OnDpsDamageTaken;  // instead, for hits that are only measured

  // ---- what keeps the train alive
  void AddPreventDeathSource(PreventDeathSource source) { _preventDeathSources.push_back(source); }
  void RemovePreventDeathSource(PreventDeathSource source);
  // A deadly hit was stopped by the first source. Whoever hears it takes the source away.
  Event<PreventDeathSource> OnPreventDeath;
  // Asked for each other deadly hit; true stops it.
  std::function<bool()> DeathPendingRequest;

  InvulnerabilityHandler& Invulnerability() const { return *_invulnerability; }
  // Of the last hit, before armour: what is shown to the player.
  float LastDisplayDamage() const { return _lastDisplayDamage; }

  // Raises damage by all picked buffs of one kind.
  float AmplifyByBuff(float damage, AllTowerBuffType type) const;

 protected:
  void Created() override;
  void Destroyed() override;

 private:
  bool TryBlockDamage(const DamageData& hit);
  bool IsLethal(const DamageData& hit) const;
  float ApplyStatusAmplifiers(float damage, const DamageData& hit) const;
  float ResolveDamage(float damage, const DamageData& hit) const;
  DamagePtr Report(const DamagePtr& hit, float taken) const;

  HealthComponent* _health = nullptr;
  Healthable* _healthable = nullptr;
  InvulnerabilityHandler* _invulnerability = nullptr;
  InjectIfBound<IPickedBuffs> _buffs;
  std::vector<PreventDeathSource> _preventDeathSources;
  float _lastDisplayDamage = 0;
};

}  // namespace Game::inline Infrastructure
