/*
 * Prices and buys slot levels and ranks, works out a gun's damage and keeps its dirt. A buying
 * method checks the gun, the limit and the purse, then spends, raises the number in the gun's data
 * and saves, so a refusal changes nothing. The rank sets how far slots can rise, and full slots
 * under the parts in use are what the next rank asks for. Damage is the base damage times a
 * percentage, the rank's share plus one share for each part on the gun; dirt is a factor put on
 * afterwards.
 */
#include <cmath>

#include "Engine/Data/Enum.hpp"
#include "Features/PlayerWeapon/PlayerWeaponService.hpp"

namespace Game::inline PlayerWeapon {
namespace {

// Halves go to the even neighbour.
int64_t Round(float value) { return std::llrint(double(value)); }

}  // namespace

// ---- slots

int PlayerWeaponService::GetSlotLevel(PlayerWeaponType type, PlayerWeaponPartType slot) const {
  const PlayerWeaponData* weapon = Find(type);
  const int* level = weapon ? weapon->SlotLevels.Find(slot) : nullptr;
  return level ? *level : 0;
}

// The rank's limit, but never less than the level the slot has: with a limit of 10 a slot at level
// 12 has a maximum of 12 and counts as full.
int PlayerWeaponService::GetSlotMaxLevel(PlayerWeaponType type, PlayerWeaponPartType slot) const {
  const PlayerWeaponData* weapon = Find(type);
  // Levels that were bought under a more generous table stay.
  return weapon ? std::max(_balanceService->GetMaxSlot(weapon->Rank), GetSlotLevel(type, slot)) : 0;
}

bool PlayerWeaponService::IsSlotMaxLevel(PlayerWeaponType type, PlayerWeaponPartType slot) const {
  return GetSlotLevel(type, slot) >= GetSlotMaxLevel(type, slot);
}

int64_t PlayerWeaponService::GetSlotUpgradeCost(PlayerWeaponType type, PlayerWeaponPartType slot) const {
  return GetSlotUpgradeCost(GetSlotLevel(type, slot));
}

int64_t PlayerWeaponService::GetSlotUpgradeCost(int level) const {
  if (level < 1) return 0;
  const PlayerWeaponRankParams& params = _balanceService->GetRankParams();
  // Say the base is 100, each level adds 10 percent and each 5 levels add 50. Level 4 gives 30 + 0
  // and a cost of 130; level 5 gives 40 + 50 and a cost of 190.
  float step = params.PercentPerLevelCost * float(level - 1);
  float bonus =
      params.FactorLevel > 0 ? std::floor(float(level) / params.FactorLevel) * params.FactorPercent : 0;
  return Round(params.BaseCostValue * ((step + bonus) / 100 + 1));
}

bool PlayerWeaponService::TryLevelUpSlot(PlayerWeaponType type, PlayerWeaponPartType slot) {
  PlayerWeaponData* weapon = FindOwned(type);
  if (!weapon) return false;
  int* level = weapon->SlotLevels.Find(slot);
  if (!level) {
    Log::Gameplay::Error("[PlayerWeaponService] Slot with part type: {0} not found for weapon: {1}",
                         EnumName(slot), EnumName(type));
    return false;
  }
  if (IsSlotMaxLevel(type, slot)) {
    Log::Gameplay::Info("[PlayerWeaponService] Slot {0} for weapon {1} is already at max level",
                        EnumName(slot), EnumName(type));
    return false;
  }
  int64_t cost = GetSlotUpgradeCost(*level);
  if (!_gears->HasEnoughCurrency(cost)) {
    Log::Gameplay::Info("[PlayerWeaponService] Not enough gears to upgrade slot {0}: need {1}, have {2}",
                        EnumName(slot), cost, _gears->Amount());
    return false;
  }
  _gears->Spend(cost);
  ++*level;
  _progress->SaveData();
  return true;
}

std::optional<PlayerWeaponPartType> PlayerWeaponService::GetPriorityUpgradeSlot(PlayerWeaponType type) const {
  std::optional<std::pair<int, PlayerWeaponPartType>> lowest;
  if (!IsWeaponOpen(type)) return std::nullopt;
  for (const auto* part : GetAppliedWeaponParts(type)) {
    // Pairs compare the level first and the slot second, so of equal levels the lower slot wins:
    // levels 3, 2, 2, 5 give Part2.
    std::pair slot(GetSlotLevel(type, part->PartType), part->PartType);
    if (!IsSlotMaxLevel(type, part->PartType) && (!lowest || slot < *lowest)) lowest = slot;
  }
  return lowest ? std::optional(lowest->second) : std::nullopt;
}

bool PlayerWeaponService::CanMaxEnhance(PlayerWeaponType type) const {
  auto slot = GetPriorityUpgradeSlot(type);
  return slot && _gears->HasEnoughCurrency(GetSlotUpgradeCost(type, *slot));
}

int64_t PlayerWeaponService::GetMaxEnhanceStepCost(PlayerWeaponType type) const {
  auto slot = GetPriorityUpgradeSlot(type);
  return slot ? GetSlotUpgradeCost(type, *slot) : 0;
}

// One payment and one save for all levels.
void PlayerWeaponService::MaxEnhanceSlots(PlayerWeaponType type) {
  PlayerWeaponData* weapon = FindOwned(type);
  if (!weapon) return;
  if (_balanceService->GetMaxSlot(weapon->Rank) <= 0) {
    Log::Gameplay::Error("[PlayerWeaponService] Max slot level for rank: {0} not found for weapon: {1}",
                         weapon->Rank, EnumName(type));
    return;
  }
  const int64_t budget = _gears->Amount();
  int64_t total = 0;
  bool hasRisen = false;
  // Each raise is made in the data at once, so the next turn picks the slot that is lowest then.
  // Take slots at 4 and 5, steps of 130 and 190 from those levels, and 500 gears: 130 makes both
  // 5, 190 takes one to 6, and the next 190 would make 510, so 320 is spent.
  while (auto slot = GetPriorityUpgradeSlot(type)) {
    int64_t cost = GetSlotUpgradeCost(type, *slot);
    if (total + cost > budget) break;
    total += cost;
    ++weapon->SlotLevels[*slot];
    // Kept apart from total, because a level below 1 is raised for nothing and still has to be
    // saved.
    hasRisen = true;
  }
  if (!hasRisen) return;
  _gears->Spend(total);
  _progress->SaveData();
}

// ---- rank

int PlayerWeaponService::GetWeaponRank(PlayerWeaponType type) const {
  const PlayerWeaponData* weapon = Find(type);
  return weapon ? weapon->Rank : 0;
}

bool PlayerWeaponService::HasRank(int rank) const {
  return _balanceService->HasRankCycle() || _balanceService->GetRakBalanceConfig(rank);
}

bool PlayerWeaponService::IsMaxRank(PlayerWeaponType type) const { return !HasRank(GetWeaponRank(type) + 1); }

bool PlayerWeaponService::AreAllSlotsMaxLevel(PlayerWeaponType type) const {
  if (!IsWeaponOpen(type)) return false;
  PlayerWeaponParts parts = GetAppliedWeaponParts(type);
  // Slots without a part are not looked at. A gun with no parts at all gives false, though all_of
  // would call an empty list true.
  return !parts.empty() &&
         std::ranges::all_of(parts, [&](auto* part) { return IsSlotMaxLevel(type, part->PartType); });
}

int64_t PlayerWeaponService::GetRankUpgradeCost(PlayerWeaponType type) const {
  const auto* row = _balanceService->GetRakBalanceConfig(GetWeaponRank(type) + 1);
  // Past the end of the table each rank costs what the repeating row says; without that row the
  // cost is 0.
  if (!row) row = _balanceService->GetRakBalanceConfig(IPlayerWeaponBalanceService::RepeatingRank);
  return row ? row->Cost : 0;
}

// Makes the same checks as TryUpgradeRank, without the log; a new condition belongs in both.
bool PlayerWeaponService::CanUpgradeRank(PlayerWeaponType type) const {
  return !IsMaxRank(type) && AreAllSlotsMaxLevel(type) &&
         _blueprints->HasEnoughCurrency(GetRankUpgradeCost(type));
}

bool PlayerWeaponService::TryUpgradeRank(PlayerWeaponType type) {
  PlayerWeaponData* weapon = FindOwned(type);
  if (!weapon) return false;
  if (IsMaxRank(type)) {
    Log::Gameplay::Info("[PlayerWeaponService] Weapon {0} is already at max rank", EnumName(type));
    return false;
  }
  if (!AreAllSlotsMaxLevel(type)) {
    Log::Gameplay::Info("[PlayerWeaponService] Cannot upgrade rank for {0}: not all slots are at max level",
                        EnumName(type));
    return false;
  }
  int64_t cost = GetRankUpgradeCost(type);
  if (!_blueprints->HasEnoughCurrency(cost)) {
    Log::Gameplay::Info("[PlayerWeaponService] Not enough blueprints to upgrade rank: need {0}, have {1}",
                        cost, _blueprints->Amount());
    return false;
  }
  _blueprints->Spend(cost);
  ++weapon->Rank;
  _progress->SaveData();
  return true;
}

bool PlayerWeaponService::IsAnyUpgradeAvailable(PlayerWeaponType type) const {
  if (!IsWeaponOpen(type)) return false;
  if (CanUpgradeRank(type)) return true;
  return std::ranges::any_of(GetAppliedWeaponParts(type), [&](auto* part) {
    PlayerWeaponPartType slot = part->PartType;
    return HasBetterPartOfType(type, slot) ||
           (!IsSlotMaxLevel(type, slot) && _gears->HasEnoughCurrency(GetSlotUpgradeCost(type, slot)));
  });
}

// ---- damage. The order of the operations decides the last digits.

float PlayerWeaponService::SlotPercent(const PlayerWeaponPartBalanceConfig& part) const {
  const auto* rarity = _balanceService->GetRarityBalanceConfig(part.Rarity);
  if (!rarity) return 0;
  // The level is that of the slot on the part's own gun, whether or not the part is on it. A
  // coefficient of 2, a rarity of 1.5 and level 4 give 2 * (1.5 * 4) = 12 percent.
  float level = float(GetSlotLevel(part.WeaponType, part.PartType));
  return _balanceService->GetSlotLevelCoef(part.WeaponType) * (rarity->RarityCoef * level);
}

float PlayerWeaponService::DamageAtRank(PlayerWeaponType type, int rank) const {
  // Without this BaseOf would lend its defaults to a gun that has no row, and the result would
  // look like real damage.
  if (!_balanceService->GetWeaponBaseConfig(type) || !HasRank(rank)) return 0;
  float sum = 0;
  if (IsWeaponOpen(type))
    for (const auto* part : GetAppliedWeaponParts(type)) sum += SlotPercent(*part);
  // Percentages are added before the base is applied: parts of 12 and 8, a rank of 100 and a base
  // of 50 give (20 + 100) * 50 / 100 = 60.
  return (sum + float(_balanceService->GetRankMultiplier(rank))) * BaseOf(type).Damage / 100;
}

float PlayerWeaponService::GetFinalDamage(PlayerWeaponType type) const {
  float damage = DamageAtRank(type, GetWeaponRank(type));
  if (damage > 0 && Log::Gameplay::IsEnabled(LogLevel::Info)) LogDamage(type, damage);
  return damage;
}

void PlayerWeaponService::LogDamage(PlayerWeaponType type, float damage) const {
  float sum = 0;
  if (IsWeaponOpen(type)) {
    for (const auto* part : GetAppliedWeaponParts(type)) {
      const auto* rarity = _balanceService->GetRarityBalanceConfig(part->Rarity);
      sum += SlotPercent(*part);
      Log::Gameplay::Info(
          "[Damage] part {0} (id={1}, rarity={2}, rarity_coef={3}): level={4}, contribution={5}",
          EnumName(part->PartType), part->ID, part->Rarity, rarity ? rarity->RarityCoef : -1.0f,
          GetSlotLevel(type, part->PartType), SlotPercent(*part));
    }
  }
  Log::Gameplay::Info("[Damage] base={0}, rank_coef={1}, slot_level_coef={2}, slot_sum={3}, final={4}",
                      BaseOf(type).Damage, _balanceService->GetRankMultiplier(GetWeaponRank(type)),
                      _balanceService->GetSlotLevelCoef(type), sum, damage);
}

float PlayerWeaponService::GetFinalDamageAtNextRank(PlayerWeaponType type) const {
  return IsMaxRank(type) ? GetFinalDamage(type) : DamageAtRank(type, GetWeaponRank(type) + 1);
}

float PlayerWeaponService::GetFinalDamageWithDirtiness(PlayerWeaponType type) const {
  return GetFinalDamage(type) * GetDirtinessDamageMultiplier(type);
}

float PlayerWeaponService::GetSlotDamageContributionForConfig(
    const PlayerWeaponPartBalanceConfig* part) const {
  if (!part) return 0;
  // The part's share alone, without the rank's: 12 percent of a base of 50 is 6, then times the
  // dirt factor.
  return BaseOf(part->WeaponType).Damage * SlotPercent(*part) / 100 *
         GetDirtinessDamageMultiplier(part->WeaponType);
}

float PlayerWeaponService::GetAppliedBuffSum(PlayerWeaponType type, PlayerWeaponPartBufType buff) const {
  // Only the first number of a buff counts; a part without the buff, or with an empty list for it,
  // adds nothing.
  float sum = 0;
  for (const auto* part : GetAppliedWeaponParts(type))
    if (const auto* values = part->Bufs.Find(buff); values && !values->empty()) sum += values->front();
  return sum;
}

// This and the getters below give the gun's own numbers; what the parts add is asked from
// GetAppliedBuffSum.
float PlayerWeaponService::GetBaseReloadTime(PlayerWeaponType type) const {
  return BaseOf(type).BaseReloadTime;
}
float PlayerWeaponService::GetBaseTimeBetweenBullets(PlayerWeaponType type) const {
  return BaseOf(type).BaseTimeBetweenBullets;
}
int PlayerWeaponService::GetBaseMagazineSize(PlayerWeaponType type) const {
  return BaseOf(type).BaseBulletCount;
}
float PlayerWeaponService::GetBaseCritChance(PlayerWeaponType type) const {
  return BaseOf(type).BaseCritChance;
}
float PlayerWeaponService::GetBaseCritMultiplier(PlayerWeaponType type) const {
  return BaseOf(type).BaseCritMultiplier;
}

// ---- dirt

float PlayerWeaponService::GetWeaponDirtiness(PlayerWeaponType type) const {
  // Switched off, dirt is answered as clean here, so IsWeaponDirty is false and the damage factor
  // is the one of a clean gun, whatever the save holds.
  if (!IsDirtinessEnabled()) return PlayerWeaponDataFactory::MaxDirtiness;
  const PlayerWeaponData* weapon = Find(type);
  return weapon ? weapon->Dirtiness : 0;
}

bool PlayerWeaponService::IsWeaponDirty(PlayerWeaponType type) const {
  return GetWeaponDirtiness(type) < PlayerWeaponDataFactory::MaxDirtiness;
}

float PlayerWeaponService::GetDirtinessDamageMultiplier(PlayerWeaponType type) const {
  // The table's percentage is added, so a penalty has to be negative: -20 gives a factor of 0.8.
  return 1 + _balanceService->GetDirtinessDebuffPercent(GetWeaponDirtiness(type)) / 100;
}

float PlayerWeaponService::GetBattlePollutionPercent(PlayerWeaponType type) const {
  if (!IsDirtinessEnabled()) return 0;
  const auto* rank = _balanceService->GetEffectiveRankBalanceConfig(GetWeaponRank(type));
  // Without a row nothing is taken off. A reduction of 25 turns a base pollution of 10 into 75 *
  // 10 / 100 = 7.5.
  int reduction = rank ? rank->DirtinessReduction : 0;
  return float(100 - reduction) * BaseOf(type).BasePollutionPercent / 100;
}

void PlayerWeaponService::ApplyBattlePollution() {
  if (!IsDirtinessEnabled()) return;
  PlayerWeaponData* weapon = FindOwned(CurrentWeaponType());
  if (!weapon) return;
  // Dirt lowers the number, and it stops at 0: 5 left and a pollution of 7.5 give 0, not -2.5.
  weapon->Dirtiness = std::max(0.0f, weapon->Dirtiness - GetBattlePollutionPercent(CurrentWeaponType()));
  _progress->SaveData();
}

int64_t PlayerWeaponService::GetCleanCost(PlayerWeaponType type) const {
  if (!IsDirtinessEnabled()) return 0;
  // Priced by what is missing to clean: a base cost of 200 and 30 missing give 200 * 30 / 100 =
  // 60.
  return Round(BaseOf(type).BaseCleanCost *
               (PlayerWeaponDataFactory::MaxDirtiness - GetWeaponDirtiness(type)) / 100);
}

// Spends nothing. A caller that charges for it has to ask GetCleanCost before, as the answer is 0
// afterwards.
void PlayerWeaponService::CleanWeapon(PlayerWeaponType type) {
  if (!IsDirtinessEnabled()) return;
  PlayerWeaponData* weapon = FindOwned(type);
  if (!weapon) return;
  weapon->Dirtiness = PlayerWeaponDataFactory::MaxDirtiness;
  _progress->SaveData();
}

}  // namespace Game::inline PlayerWeapon
