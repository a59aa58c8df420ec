#pragma once
#include "Features/Buffs/Statuses/PoisonContext.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"

namespace Game::inline Buffs {

// Hurts an enemy again and again until it is dead, each source at its own pace.
class PoisonStatusComponent final : public Component, public IDamageAmplifier {
 public:
  void Initialize(BaseEnemy& enemy, const PoisonContext& context);
  // A source that is there already only changes what its next ticks do.
  void AddOrReplace(const PoisonContext& context);

  const std::vector<PoisonContext>& Contexts() const { return _contexts; }
  // Other hits do more to the poisoned.
  float Amplify(float damage, const DamageData& hit) const override;

 protected:
  void EveryFrame() override;
  void Destroyed() override { ReleaseEffect(); }

 private:
  void DealTick(const PoisonContext& context);
  float GetPoisonDamageMultiplier() const;
  void PlayPoisonEffect();
  void ReleaseEffect();

  Ref<BaseEnemy> _baseEnemy;
  InjectIfBound<IPickedBuffs> _buffService;
  Inject<IEffectsService> _effectsService;
  Ref<EffectPlayer> _effectPlayer;
  std::vector<PoisonContext> _contexts;
  std::vector<float> _tickTimers;  // seconds to the next tick, for each context
};

}  // namespace Game::inline Buffs
