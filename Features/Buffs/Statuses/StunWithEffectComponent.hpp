#pragma once
#include "Engine/Physics/Collider.hpp"
#include "Features/Buffs/Statuses/StunWithEffectMechanism.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"

namespace Game::inline Buffs {

// An enemy is wrapped in something, such as ice. One that is pushed into the train meanwhile dies at once.
class StunWithEffectComponent final : public Component, public IDamageAmplifier {
 public:
  void Initialize(Healthable& healthable, float duration, const StunEffectData& data);

  // Counts only until the first duration is over.
  void AddDuration(float seconds) { _addedDuration += seconds; }
  // The higher of two percents counts while both run.
  void SetDamageAmplification(float percent, float duration);
  void SetFreeze(bool isFreeze, float duration);

  float DamageAmplificationPercent() const;
  bool IsFrozen() const;
  float Amplify(float damage, const DamageData& hit) const override;

 protected:
  void Destroyed() override;

 private:
  Task<> RemoveAfter(float duration);
  void OnTouch(const Contact& contact);

  Ref<Healthable> _healthable;
  std::unique_ptr<StunWithEffectMechanism> _stunWithEffectMechanism;
  Connection _contact;
  float _addedDuration = 0;
  float _damageAmplificationPercent = 0;
  double _damageAmplificationEndTime = 0, _freezeEndTime = 0;  // of the game's clock
};

}  // namespace Game::inline Buffs
