/*
 * Draws a rarity from the weight row for the player's level, after adjusting each weight by how
 * often that rarity came before. The counts belong to one row at a time and are saved after each
 * draw, so the balancing carries on in the next session. Without usable weights the fallback
 * rarity is returned and the history stays untouched.
 */
#include "Features/PlayerWeapon/PlayerWeaponPartRarityRollService.hpp"

#include <numeric>

#include "Features/Infrastructure/DropTable.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Features/PlayerWeapon/PlayerWeaponPartRarity.hpp"

namespace Game::inline PlayerWeapon {
namespace {

float Sum(const std::vector<float>& numbers) { return std::accumulate(numbers.begin(), numbers.end(), 0.0f); }

}  // namespace

int PlayerWeaponPartRarityRollService::RollRarity() {
  const auto& config = _configService->Get<PlayerWeaponBalanceConfig>();
  int level = _generalProgressService->LevelShowNumber();
  const auto* row = config.GetPartRarityWeights(level);
  if (!row || row->Weights.empty()) {
    Log::Gameplay::Error(
        "[PlayerWeaponPartRarityRollService] No rarity weights in balance, fallback to common");
    return FallbackRarity;
  }
  if (Sum(row->Weights) <= 0) {
    Log::Gameplay::Error(
        "[PlayerWeaponPartRarityRollService] All rarity weights are 0 for level row {0}, fallback to common",
        row->Level);
    return FallbackRarity;
  }

  PlayerWeaponPartRarityRollData& history = _progress->Model().partRarityRollData;
  // Counts made under another row's weights say nothing about this one, so they start over. The
  // row's level is compared, not the player's: levels that share a row share its history.
  if (history.WeightsLevel != row->Level) history = {.WeightsLevel = row->Level};
  int total = 0;
  for (auto& [rarity, count] : history.RarityCounts) total += count;

  std::vector<float> balanced;
  std::vector<DropLine> lines;
  for (float weight : row->Weights) {
    // The size before the push is the index of this weight, and that index is the rarity: the
    // first weight belongs to rarity 0.
    int rarity = int(balanced.size());
    const int* drops = history.RarityCounts.Find(rarity);
    // A rarity not drawn yet under this row has no entry and counts as 0.
    int count = drops ? *drops : 0;
    balanced.push_back(GameplayTools::BalanceWeightByHistory(weight, float(count), float(total),
                                                             config.PartRarityWeightsCoef));
    lines.push_back({PlayerWeaponPartRarity::Name(rarity), weight, count, balanced.back()});
  }
  LogDropTable("PlayerWeaponPartRarity",
               FillText("  Level: {0}  →  row: {1}  |  coef: {2:F2}  |  Total drops: {3}", level, row->Level,
                        config.PartRarityWeightsCoef, total),
               lines, total);
  int picked = GameplayTools::GetRandomWeightedIndex(balanced);
  Log::Gameplay::Debug("  => PICKED: {0}", PlayerWeaponPartRarity::Name(picked));
  // The history is a reference into the progress model, so the count has to rise before SaveData
  // to be stored.
  ++history.RarityCounts[picked];
  _progress->SaveData();
  return picked;
}

}  // namespace Game::inline PlayerWeapon
