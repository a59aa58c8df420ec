#pragma once
#include <map>
#include <span>

#include "Engine/Core/Random.hpp"
#include "Features/Cards/GiveOut/CardsGiveOutStatistic.hpp"
#include "Features/Stops/Abandoned/AbandonedChestsBalanceConfig.hpp"

namespace Game::inline Stops {

// Decides whether a search finds its chest. It lives as long as the program, since earlier searches count.
class AbandonedChestLuckSelector final {
 public:
  static constexpr int LoseIndex = 0, WinIndex = 1;

  bool RollLuck(int chestRarity, const AbandonedChestsBalanceConfig& config, Random& dice);
  // Percent. 0 for a rarity without a row.
  static float GetChance(int chestRarity, const AbandonedChestsBalanceConfig& config);
  CardsGiveOutStatistic& GetStats(int chestRarity) { return _statsByRarity[chestRarity]; }
  void Reset() { _statsByRarity.clear(); }

 private:
  std::map<int, CardsGiveOutStatistic> _statsByRarity;
};

struct ChestSearcher {
  size_t passenger = 0;  // in the list of chest indexes
  ChestRarityWeight chest;
};

// Pairs up to three passengers, by their chest indexes, each with a chest of another rarity: the lowest chest
// first. Somebody for whom the table has no row is left out.
std::vector<ChestSearcher> PairWithChests(std::span<const int> chestIndexes,
                                          const AbandonedChestsBalanceConfig& config);

}  // namespace Game::inline Stops
