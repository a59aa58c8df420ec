/*
 * Answers what an upgrade, a summon or a rarity costs and weighs by reading the config tables anew
 * at each call, so it keeps no results of its own. Questions about levels go through `FindRow`,
 * which joins the fixed rows with the repeated ones; questions about prices pass `IsOffered` first
 * and then fall from a fixed price to a derived one. A row that can't be found ends as 0 or an
 * empty state.
 */
#include "Features/Passengers/Balance/PassengerUpgradeBalanceService.hpp"

#include "Features/Infrastructure/CycledLevels.hpp"
#include "Features/Passengers/Balance/PassengerBalanceConfig.hpp"
#include "Scripts/Features/Conversion/ConversionConfig.hpp"

namespace Game::inline Passengers {
namespace {

// Handed to `CycledLevelRow` as its way of adding. Cards, coins and percents all grow linearly: a
// step of 5 cards taken 3 times adds 15. The row's own `level` isn't summed.
void AddCycleRow(PassengerLevelData& sum, const PassengerLevelData& step, int times) {
  sum.cards += step.cards * times;
  sum.coins += step.coins * times;
  sum.cooldownPercent += step.cooldownPercent * float(times);
  sum.towerLevel += step.towerLevel * times;
  for (auto& [type, percent] : step.statPercents) sum.statPercents[type] += percent * float(times);
}

// A negative index turns into a huge `size_t`, so the one comparison rejects both ends.
int WeightOf(const std::vector<int>& weights, int rarityIndex) {
  return size_t(rarityIndex) < weights.size() ? weights[size_t(rarityIndex)] : 0;
}

}  // namespace

// A kind without a row gets 0, just like one whose row says 0.
int PassengerUpgradeBalanceService::GetRarityIndex(PassengerType type) const {
  const PassengerBalanceData* row = _configs->Get<PassengerBalanceConfig>().gamePassengers.Find(type);
  return row ? row->rarity : 0;
}

// ---- levels

std::optional<PassengerLevelData> PassengerUpgradeBalanceService::FindRow(int level) const {
  return CycledLevelRow(Table().levels, Table().cycleRows, level, AddCycleRow);
}

// Index 0 reads row 1: the row of the present level holds the price of leaving it.
int PassengerUpgradeBalanceService::GetCardsToUpgrade(PassengerType, int levelIndex) const {
  auto row = FindRow(levelIndex + 1);
  return row ? row->cards : 0;
}

int64_t PassengerUpgradeBalanceService::GetCoinsToUpgrade(PassengerType, int levelIndex) const {
  auto row = FindRow(levelIndex + 1);
  return row ? row->coins : 0;
}

// A row names the train level that it takes to reach it, but the price of leaving it.
int PassengerUpgradeBalanceService::GetTowerLevelToUpgrade(PassengerType, int levelIndex) const {
  // At index 0 this reads row 2, while cards and coins come from row 1.
  auto row = FindRow(levelIndex + 2);
  return row ? row->towerLevel : 0;
}

PassengerUpgradeState PassengerUpgradeBalanceService::GetUpgradeState(PassengerType type,
                                                                      int levelIndex) const {
  // The bonuses in force now, so again the row of the present level. The cooldown is the same for
  // every kind; a kind missing from `statPercents` gets 0 percent.
  auto row = FindRow(levelIndex + 1);
  if (!row) return {};
  const float* percent = row->statPercents.Find(type);
  return {levelIndex, percent ? *percent : 0, row->cooldownPercent};
}

// ---- summons

// A table that has a price but lacks its count would sell no cards for it.
bool PassengerUpgradeBalanceService::IsOffered(int summonCount) const {
  return summonCount > 0 && (summonCount == GetSummonX1Count() || summonCount == GetSummonX10Count());
}

int64_t PassengerUpgradeBalanceService::GetSummonPrice(int summonCount) const {
  if (!IsOffered(summonCount)) return 0;
  // Should both counts be equal, the X10 price wins.
  int64_t fixed = summonCount == GetSummonX10Count() ? Params().summonX10Price : Params().summonX1Price;
  if (fixed >= 1) return fixed;
  // With no fixed price, the first option with exactly this count decides.
  auto option = std::ranges::find(Table().summonOptions, summonCount, &PassengerSummonOption::count);
  return option != Table().summonOptions.end() ? option->price : 0;
}

int64_t PassengerUpgradeBalanceService::GetSummonGemsPrice(int summonCount) const {
  if (!IsOffered(summonCount)) return 0;
  // The fallback below rounds up: 25 tokens at 0.5 gems each cost 13 gems. The first pair from
  // gems to tokens settles it, even when its price is 0.
  int64_t fixed =
      summonCount == GetSummonX10Count() ? Params().summonX10PriceGems : Params().summonX1PriceGems;
  if (fixed > 0) return fixed;
  // Otherwise what its tokens cost in the exchange.
  for (const ConversionPairConfig& pair : _configs->Get<ConversionConfig>().Pairs)
    if (pair.SourceCurrency == CurrencyType::Gem && pair.TargetCurrency == CurrencyType::PassengerTokens)
      return pair.Price > 0 ? int64_t(std::ceil(double(GetSummonPrice(summonCount)) * pair.Price)) : 0;
  return 0;
}

int PassengerUpgradeBalanceService::GetSummonWeight(int rarityIndex) const {
  return WeightOf(Table().rarityWeights.summon, rarityIndex);
}

int PassengerUpgradeBalanceService::GetInGameWeight(int rarityIndex) const {
  return WeightOf(Table().rarityWeights.inGame, rarityIndex);
}

}  // namespace Game::inline Passengers
