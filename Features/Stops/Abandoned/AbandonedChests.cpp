/*
 * Picks who may search an abandoned place and for which chest, and decides whether a search
 * succeeds. PairWithChests works only from the passengers' chest indexes and the table. RollLuck
 * weighs the table's chance against the earlier outcomes for the same rarity and then records the
 * new one, so its result depends on the calls before it.
 */
#include "Features/Stops/Abandoned/AbandonedChests.hpp"

#include <set>

#include "Features/Infrastructure/GameplayTools.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Stops {
namespace {

constexpr size_t MostSearchers = 3;

const ChestRarityWeight* FindChest(int chestRarity, const AbandonedChestsBalanceConfig& config) {
  // With two rows for one rarity, the first counts. The pointer leads into the config and is valid
  // only as long as its rows are.
  auto row = std::ranges::find(config.rarities, chestRarity, &ChestRarityWeight::chestRarity);
  return row != config.rarities.end() ? &*row : nullptr;
}

// No further from `natural` than the valid ones lie apart. Of two that are equally near, the lower.
std::optional<int> FindNearestFreeRarity(int natural, const std::set<int>& used, const std::set<int>& valid) {
  std::optional<int> nearest;
  auto distance = [natural](int rarity) { return std::abs(int64_t(rarity) - natural); };
  // With rarities 0 to 3 the limit is 3: a natural 6 can still take 3, but a 7 finds nothing. The
  // 64-bit distance avoids overflow for extreme values.
  for (int rarity : valid)
    if (!used.contains(rarity) && distance(rarity) <= int64_t(*valid.rbegin()) - *valid.begin() &&
        (!nearest || distance(rarity) < distance(*nearest)))
      nearest = rarity;
  return nearest;
}

}  // namespace

float AbandonedChestLuckSelector::GetChance(int chestRarity, const AbandonedChestsBalanceConfig& config) {
  const ChestRarityWeight* row = FindChest(chestRarity, config);
  return row ? row->chance : 0;
}

bool AbandonedChestLuckSelector::RollLuck(int chestRarity, const AbandonedChestsBalanceConfig& config,
                                          Random& dice) {
  CardsGiveOutStatistic& stats = GetStats(chestRarity);
  float chance = GetChance(chestRarity, config);
  int total = stats.TotalCount();
  auto balanced = [&](float weight, int index) {
    return GameplayTools::BalanceWeightByHistory(weight, float(stats.Count(index)), float(total),
                                                 config.coef);
  };
  // The outcome is a position in this array, so the order must follow LoseIndex and WinIndex. A
  // chance of 30 starts as 70 against 30; a rarity without a row starts as 100 against 0.
  const float weights[] = {balanced(100 - chance, LoseIndex), balanced(chance, WinIndex)};
  int outcome = GameplayTools::GetRandomWeightedIndex(weights, RollWith(dice));
  stats.PlusCountForIndex(outcome);
  Log::Gameplay::Debug(
      "[AbandonedChest] rarity {0}: chance {1}, won {2}/{3}, weights [lose {4:F2}, win {5:F2}] -> {6}",
      chestRarity, chance, stats.Count(WinIndex), total, weights[LoseIndex], weights[WinIndex],
      outcome == WinIndex ? "LUCK" : "miss");
  return outcome == WinIndex;
}

std::vector<ChestSearcher> PairWithChests(std::span<const int> chestIndexes,
                                          const AbandonedChestsBalanceConfig& config) {
  std::vector<size_t> candidates, others;
  std::set<int> seen;
  // The first passenger with each index goes ahead of the repeats, so the cut to three favours
  // variety.
  for (size_t i = 0; i < chestIndexes.size(); ++i)
    (seen.insert(chestIndexes[i]).second ? candidates : others).push_back(i);
  candidates.insert(candidates.end(), others.begin(), others.end());
  candidates.resize(std::min(candidates.size(), MostSearchers));
  std::ranges::stable_sort(candidates, std::greater(), [&](size_t i) { return chestIndexes[i]; });

  std::set<int> valid, used;
  for (const ChestRarityWeight& row : config.rarities) valid.insert(row.chestRarity);
  std::vector<ChestSearcher> pairs;
  // Higher indexes choose first. For indexes 2, 2, 2 and rarities 0 to 3, the first passenger
  // takes 2, the second takes 1 (as near as 3, but lower) and the third takes 3.
  for (size_t i : candidates) {
    int rarity = FindNearestFreeRarity(chestIndexes[i], used, valid).value_or(chestIndexes[i]);
    used.insert(rarity);
    if (const ChestRarityWeight* row = FindChest(rarity, config)) pairs.push_back({i, *row});
  }
  std::ranges::stable_sort(pairs, {}, [](auto& pair) { return pair.chest.chestRarity; });
  return pairs;
}

}  // namespace Game::inline Stops
