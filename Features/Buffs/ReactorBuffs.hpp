#pragma once
#include "Scripts/Modules/Kinds/BoosterType.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"

namespace Game::inline Buffs {

// Which booster a buff of the train helps.
struct ReactorCooldownBuffs {
  static std::optional<BoosterType> TryGetBooster(AllTowerBuffType type);
};

// So many percent more damage of the boosters. Like the holder below it keeps nothing, so a continued run
// can't count a pick twice.
class ReactorAbilityDamageHolder {
 public:
  float AdditionalPercent() const;              // of every booster
  float GetPercent(BoosterType booster) const;  // that and the booster's own

 private:
  Inject<IPickedBuffs> _buffs;
};

// So many percent less cooldown. It may be above 100.
class ReactorAbilityCooldownHolder {
 public:
  float GetPercent(BoosterType booster) const;

 private:
  Inject<IPickedBuffs> _buffs;
};

}  // namespace Game::inline Buffs
