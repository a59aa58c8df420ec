#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Buffs {

struct ContinuousDamageBuffData {
  float DamageMultiplier = 1;
  float Duration = 0;           // seconds since the last application
  float TimeBetweenDamage = 1;  // seconds
};

// Hurts a target at intervals for a while. There is one on a target at most: each application takes the
// place of the one before it.
class TakeDamageByTimeComponent final : public Component {
 public:
  Event<> OnEffectEnded;
  bool IsBleeding = false;  // some buff shows that it bleeds

  void Initialize(const ContinuousDamageBuffData& data, float damage, BlockWeaponBuffType buffType,
                  bool isBleedingTick);
  // Once, by who has added the component.
  void StartDealDamage() { Run(DealDamage(), "Damage over time"); }

 protected:
  void Created() override { _entityDamageComponent = Object().Get<Healthable>(); }

 private:
  Task<> DealDamage();
  Task<> EndAfter(float seconds);

  Ref<Healthable> _entityDamageComponent;
  float _timeBetweenDamage = 1;
  std::shared_ptr<BuffDamageData> _damageData;
  Task<> _lifeTime;
};

}  // namespace Game::inline Buffs
