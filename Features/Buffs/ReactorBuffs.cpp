/*
 * Sums the picked buffs that help a booster, asking IPickedBuffs anew at each call. One table ties
 * each booster to its cooldown and damage buffs, and all lookups go through it.
 */
#include "Features/Buffs/ReactorBuffs.hpp"

namespace Game::inline Buffs {
namespace {

constexpr struct BuffsOfBooster {
  BoosterType booster;
  AllTowerBuffType cooldown, damage;
} BuffsOfBoosters[] = {
    {BoosterType::drones, AllTowerBuffType::dronesCooldown, AllTowerBuffType::dronesDmg},
    {BoosterType::crystals, AllTowerBuffType::crystalsCooldown, AllTowerBuffType::crystalsDmg},
    {BoosterType::ghost, AllTowerBuffType::ghostCooldown, AllTowerBuffType::ghostDmg},
    {BoosterType::plasmaRain, AllTowerBuffType::plasmaRainCooldown, AllTowerBuffType::plasmaRainDmg},
};

}  // namespace

std::optional<BoosterType> ReactorCooldownBuffs::TryGetBooster(AllTowerBuffType type) {
  // A buff for all boosters, such as reactorDMGAbility, is in no row and gives nothing.
  for (const BuffsOfBooster& row : BuffsOfBoosters)
    if (row.cooldown == type || row.damage == type) return row.booster;
  return {};
}

float ReactorAbilityDamageHolder::AdditionalPercent() const {
  return _buffs->SumOf(AllTowerBuffType::reactorDMGAbility);
}

float ReactorAbilityDamageHolder::GetPercent(BoosterType booster) const {
  auto row = std::ranges::find(BuffsOfBoosters, booster, &BuffsOfBooster::booster);
  // With 20 picked for all boosters and 15 for drones, drones get 35. A booster without a row
  // still gets the 20.
  return AdditionalPercent() + (row != std::end(BuffsOfBoosters) ? _buffs->SumOf(row->damage) : 0);
}

float ReactorAbilityCooldownHolder::GetPercent(BoosterType booster) const {
  auto row = std::ranges::find(BuffsOfBoosters, booster, &BuffsOfBooster::booster);
  return row != std::end(BuffsOfBoosters) ? _buffs->SumOf(row->cooldown) : 0;
}

}  // namespace Game::inline Buffs
