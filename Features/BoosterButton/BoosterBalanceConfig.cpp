/*
 * Answers questions about the booster rows of the balance config. The lookups by type go through
 * FindData, and a missing row or too short a list of numbers ends as null, 0 or an invalid record
 * rather than as an error. Firing takes the records, while cooldowns and descriptions take single
 * numbers.
 */
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline BoosterButton {

// The pointer leads into the vector itself, so it holds until boosters is changed.
const BoosterBalanceData* BoosterBalanceConfig::FindData(BoosterType type) const {
  auto row = std::ranges::find(boosters, type, &BoosterBalanceData::boosterType);
  return row != boosters.end() ? &*row : nullptr;
}

bool BoosterBalanceConfig::HasConfiguredBoosters() const {
  return std::ranges::any_of(boosters, [](auto& row) { return row.boosterType != BoosterType::none; });
}

float BoosterBalanceConfig::GetValue(BoosterType type) const {
  const BoosterBalanceData* row = FindData(type);
  return row ? row->value : 0;
}

float BoosterBalanceConfig::GetCooldown(BoosterType type) const {
  const BoosterBalanceData* row = FindData(type);
  return row ? std::max(row->cooldown, 0.0f) : 0;
}

const std::vector<float>* BoosterBalanceConfig::TryGetValues(BoosterType type, size_t requiredCount) const {
  const BoosterBalanceData* row = FindData(type);
  return row && row->values.size() >= requiredCount ? &row->values : nullptr;
}

CrystalsBoosterParams BoosterBalanceConfig::GetCrystalsParams() const {
  auto* values = TryGetValues(BoosterType::crystals, CrystalsBoosterParams::ValuesCount);
  if (!values) return {};
  return {(*values)[0], (*values)[1], (*values)[2], (*values)[3]};
}

PlasmaRainBoosterParams BoosterBalanceConfig::GetPlasmaRainParams() const {
  auto* values = TryGetValues(BoosterType::plasmaRain, PlasmaRainBoosterParams::ValuesCount);
  if (!values) return {};
  return {(*values)[0], (*values)[1], (*values)[2]};
}

// Damage comes from the row's main value and values[0] isn't read, unlike in the two records
// above. A value of 40 with values {0, 2.5, 3.6} gives damage 40, radius 2.5 and 4 drones. With
// fewer than three values the damage stays, but radius and count are 0 and IsValid fails.
DronesBoosterParams BoosterBalanceConfig::GetDronesParams() const {
  float damage = GetValue(BoosterType::drones);
  auto* values = TryGetValues(BoosterType::drones, DronesBoosterParams::ValuesCount);
  if (!values) return {damage};
  return {damage, (*values)[1], RoundToInt((*values)[2])};
}

// Keeps the order of the rows, which is then the order in which the unlocked boosters are listed.
std::vector<BoosterType> BoosterBalanceConfig::GetDefaultBoosters() const {
  std::vector<BoosterType> types;
  for (const BoosterBalanceData& row : boosters)
    if (row.unlockedByDefault && row.boosterType != BoosterType::none && !Contains(types, row.boosterType))
      types.push_back(row.boosterType);
  return types;
}

}  // namespace Game::inline BoosterButton
