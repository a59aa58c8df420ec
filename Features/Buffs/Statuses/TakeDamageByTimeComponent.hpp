#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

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
  // Both start it or take its place. Flames and bleeding sign end with it, whichever came first. Only what
  // can show flames burns.
  static void Burn(Healthable& enemy, EffectName flames, const ContinuousDamageBuffData& data, float damage,
                   BlockWeaponBuffType buffType);
  static void Bleed(Healthable& enemy, const ContinuousDamageBuffData& data, float damage,
                    BlockWeaponBuffType buffType);

  void Initialize(const ContinuousDamageBuffData& data, float damage, BlockWeaponBuffType buffType,
                  bool isBleedingTick);
  // Once, by who has added the component.
  void StartDealDamage() { Run(DealDamage(), "Damage over time"); }

 protected:
  void Created() override { _entityDamageComponent = Object().Get<Healthable>(); }

 private:
  static TakeDamageByTimeComponent& Apply(Healthable& enemy, const ContinuousDamageBuffData& data,
                                          float damage, BlockWeaponBuffType buffType, bool isBleedingTick);
  Task<> DealDamage();
  Task<> EndAfter(float seconds);

  Ref<Healthable> _entityDamageComponent;
  Inject<IEffectsService> _effectsService;
  bool _isBleeding = false;
  float _timeBetweenDamage = 1;
  std::shared_ptr<BuffDamageData> _damageData;
  Task<> _lifeTime;
};

}  // namespace Game::inline Buffs
