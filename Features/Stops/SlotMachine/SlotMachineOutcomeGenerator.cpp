/*
 * Picks the reward rows at which three reels stop and works out what they pay. RollGame takes a
 * scripted spin if the table has a usable one, and otherwise rolls an outcome first and fills the
 * remaining reels afterwards. Both ways add to the drop counts in the statistics, from which later
 * random rolls derive their weights. HandleResult and IsJackpot only read the finished prizes, so
 * calling them again doesn't change the odds. Prizes are indexes into config.rewards and therefore
 * valid only with the table they were rolled from.
 */
#include "Features/Stops/SlotMachine/SlotMachineOutcomeGenerator.hpp"

#include <fmt/ranges.h>

#include <cmath>
#include <map>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

namespace Game::inline Stops {
namespace {

using Slots = SlotMachineOutcomeGenerator;

constexpr float LeastFillerShare = 0.1f;  // also of a row without weight

int DropsOf(const OrderedMap<std::string, int>& drops, const std::string& key) {
  const int* count = drops.Find(key);
  return count ? *count : 0;
}

// Negative weights count as 0, as they do in both pity methods, so the sum fits the single weights
// that are passed along with it.
template <class Row>
float SumOfWeights(const std::vector<Row>& rows) {
  float sum = 0;
  for (const Row& row : rows) sum += std::max(0.0f, row.weight);
  return sum;
}

// The first reward row with such a cell, or -1.
int FindRewardRow(const SlotMachineBalanceConfig& config, const std::string& name) {
  auto row =
      std::ranges::find_if(config.rewards, [&](auto& row) { return row.reward.Rewards.contains(name); });
  return row != config.rewards.end() ? int(row - config.rewards.begin()) : -1;
}

// How many reels show each row, in the order in which the rows appear.
OrderedMap<int, int> GroupReels(const Slots::Prizes& prizes) {
  OrderedMap<int, int> groups;
  for (int prize : prizes) ++groups[prize];
  return groups;
}

// Three alike count in step with their larger payout: a jackpotMult of 5 adds 15 drops, while 0
// adds the plain 3. One or two reels add 1 or 2.
void CountReels(const SlotMachineRewardWeight& row, int reels, SlotMachineStatsData& stats) {
  stats.rewardDrops[Slots::RewardKey(row)] +=
      reels < Slots::SlotsCount ? reels
                                : int(std::lrint(std::max(row.jackpotMult, 1.0f) * Slots::SlotsCount));
}

Slots::Prizes RollRandomPrizes(const SlotMachineBalanceConfig& config, SlotMachineStatsData& stats,
                               Random& dice) {
  // A random game adds one outcome drop, so the sum of the drops stands for the games so far. This
  // game isn't in it yet.
  int games = 0;
  for (const auto& row : config.outcomes) games += DropsOf(stats.outcomeDrops, Slots::OutcomeKey(row));
  std::vector<float> weights = Slots::ApplyOutcomePity(config, stats, games);
  int picked = GameplayTools::Pick(weights, RollWith(dice));
  // A negative pick means that the weights gave no choice; the dice then choose an index without
  // them.
  const auto& outcome = config.outcomes[size_t(picked >= 0 ? picked : dice.Index(weights.size()))];
  for (size_t i = 0; i < weights.size(); ++i) {
    std::string key = Slots::OutcomeKey(config.outcomes[i]);
    Console::Message("[SlotMachine] outcome {}: pity weight {:.2f}, drops {}", key, weights[i],
                     DropsOf(stats.outcomeDrops, key));
  }
  Console::Message("[SlotMachine] rolled outcome -> {} (games {})", Slots::OutcomeKey(outcome), games);

  // A reward name that fits no row falls back to row 0, and the match count is forced into 1 to 3,
  // so the indexes and the span below stay valid.
  int winner = std::max(0, FindRewardRow(config, outcome.reward));
  int matches = std::clamp(outcome.matchCount, 1, Slots::SlotsCount);
  ++stats.outcomeDrops[Slots::OutcomeKey(outcome)];
  CountReels(config.rewards[size_t(winner)], matches, stats);

  // All reels start as the winner, and those after the first `matches` are replaced: with 2
  // matches only the last one is rolled, with 3 none is.
  Slots::Prizes prizes{winner, winner, winner};
  weights = Slots::ApplyRewardPity(config, stats, games);
  // A filler equal to the winner would show more matches than the outcome says. This has to follow
  // ApplyRewardPity, which builds the weights anew.
  weights[size_t(winner)] = 0;
  for (int& filler : std::span(prizes).subspan(size_t(matches))) {
    filler = GameplayTools::Pick(weights, RollWith(dice));
    // Without a pick the next row is taken, wrapping round at the end: with 4 rows, winner 3 gives
    // filler 0.
    if (filler < 0) filler = (winner + 1) % int(config.rewards.size());
    CountReels(config.rewards[size_t(filler)], 1, stats);
    Console::Message("[SlotMachine] extra reel -> {} (weights [{:.2f}])",
                     Slots::RewardKey(config.rewards[size_t(filler)]), fmt::join(weights, ", "));
  }
  // Until here the matches fill the first places, so the reels are mixed. Drops are counted by row
  // and not by place, so the statistics stay right.
  for (int& prize : prizes) std::swap(prize, dice.Pick(prizes));
  return prizes;
}

// Finds the outcome that a scripted result amounts to, so that it weighs on later rolls like a
// rolled one. Reels 2, 2, 0 give main row 2 with size 2: the first outcome with matchCount 2 and a
// cell of row 2 gets a drop, then row 2 counts two reels and row 0 one. If no outcome fits, only
// the reels are counted.
void RecordScriptedDrops(const SlotMachineBalanceConfig& config, const Slots::Prizes& prizes,
                         SlotMachineStatsData& stats) {
  OrderedMap<int, int> groups = GroupReels(prizes);
  auto [main, size] = *std::ranges::max_element(groups, {}, &std::pair<int, int>::second);
  for (const auto& outcome : config.outcomes)
    if (outcome.matchCount == size && config.rewards[size_t(main)].reward.Rewards.contains(outcome.reward)) {
      ++stats.outcomeDrops[Slots::OutcomeKey(outcome)];
      break;
    }
  for (auto [prize, reels] : groups) CountReels(config.rewards[size_t(prize)], reels, stats);
}

// Level, stage and spin must all match, and the first such row is used. A script with a wrong
// number of reels or an unknown name is logged and dropped as a whole, which makes RollGame roll
// at random.
std::optional<Slots::Prizes> TryGetScriptedPrizes(const SlotMachineBalanceConfig& config, Slots::Spin spin) {
  auto script = std::ranges::find_if(config.scriptedSpins, [&](auto& row) {
    return row.level == spin.level && row.stage == spin.stage && row.spin == spin.number;
  });
  if (script == config.scriptedSpins.end()) return std::nullopt;
  std::string name =
      fmt::format("Slot machine: scripted level {} stage {} spin {}", spin.level, spin.stage, spin.number);
  Slots::Prizes prizes;
  if (script->reels.size() != prizes.size()) {
    Log::Gameplay::Error("{0}: expected {1} reels, found {2}; rolling randomly", name, Slots::SlotsCount,
                         int(script->reels.size()));
    return std::nullopt;
  }
  for (size_t i = 0; i < prizes.size(); ++i) {
    prizes[i] = FindRewardRow(config, script->reels[i]);
    if (prizes[i] >= 0) continue;
    Log::Gameplay::Error("{0}: unknown reward <{1}>; rolling randomly", name, script->reels[i]);
    return std::nullopt;
  }
  Log::Gameplay::Debug("{0} -> {1}", name, fmt::to_string(fmt::join(script->reels, ", ")));
  return prizes;
}

}  // namespace

std::string SlotMachineOutcomeGenerator::OutcomeKey(const SlotMachineOutcomeWeight& outcome) {
  return fmt::format("{}_{}", outcome.reward, outcome.matchCount);
}

// Sorting through std::map makes the key independent of the order of the cells: Gem 2 and
// SoftCurrency 150 give "Gem=2;SoftCurrency=150". The amounts are part of the key, so a row whose
// amount is changed in the table starts again with no drops.
std::string SlotMachineOutcomeGenerator::RewardKey(const SlotMachineRewardWeight& row) {
  std::string key;
  for (const auto& [name, value] : std::map(row.reward.Rewards.begin(), row.reward.Rewards.end()))
    key += (key.empty() ? "" : ";") + name + "=" + value;
  return key;
}

// Weight i belongs to config.outcomes[i]. The table's two parameters act as an invented history: 3
// drops with a countParam of 2, in 10 games with a gameCountParam of 5, are passed on as 5 drops
// in 15 games.
std::vector<float> SlotMachineOutcomeGenerator::ApplyOutcomePity(const SlotMachineBalanceConfig& config,
                                                                 const SlotMachineStatsData& stats,
                                                                 int gameCount) {
  std::vector<float> weights;
  for (const auto& row : config.outcomes)
    weights.push_back(GameplayTools::BalanceWeightByHistory(
        std::max(0.0f, row.weight), float(DropsOf(stats.outcomeDrops, OutcomeKey(row)) + row.countParam),
        float(gameCount + config.gameCountParam), config.outcomeK, SumOfWeights(config.outcomes)));
  return weights;
}

// Uses the real history only, without invented drops or games. One game can add several drops to a
// row, so there may be more drops than games.
std::vector<float> SlotMachineOutcomeGenerator::ApplyRewardPity(const SlotMachineBalanceConfig& config,
                                                                const SlotMachineStatsData& stats,
                                                                int gameCount) {
  std::vector<float> weights;
  for (const auto& row : config.rewards)
    weights.push_back(GameplayTools::BalanceWeightByHistory(
        std::max(0.0f, row.weight), float(DropsOf(stats.rewardDrops, RewardKey(row))), float(gameCount),
        config.rewardM, SumOfWeights(config.rewards), LeastFillerShare));
  return weights;
}

Slots::Prizes SlotMachineOutcomeGenerator::RollGame(const SlotMachineBalanceConfig& config,
                                                    SlotMachineStatsData& stats, Spin spin, Random& dice) {
  std::optional<Prizes> scripted = TryGetScriptedPrizes(config, spin);
  if (!scripted) return RollRandomPrizes(config, stats, dice);
  RecordScriptedDrops(config, *scripted, stats);
  return *scripted;
}

// Three alike in a row whose jackpotMult is 0 are no jackpot; HandleResult then pays them as three
// single reels.
bool SlotMachineOutcomeGenerator::IsJackpot(const SlotMachineBalanceConfig& config, const Prizes& prizes) {
  return GroupReels(prizes).size() == 1 && config.rewards[size_t(prizes[0])].jackpotMult > 0;
}

RewardData SlotMachineOutcomeGenerator::HandleResult(const SlotMachineBalanceConfig& config,
                                                     const Prizes& prizes) {
  RewardData total;
  bool isJackpot = IsJackpot(config, prizes);
  for (auto [prize, reels] : GroupReels(prizes)) {
    const SlotMachineRewardWeight& row = config.rewards[size_t(prize)];
    if (row.reward.Rewards.empty()) {
      Console::Error("[SlotMachine] reward config is missing for prize index {}.", prize);
      continue;
    }
    RewardData reward = RewardCellParser::Parse(row.reward);
    // With 150 in the cell, two reels pay 300, and a jackpot with a multiplier of 5 pays 3 * 150 *
    // 5 = 2250. The product is capped as a double, before the conversion, because a larger value
    // wouldn't fit into the int.
    for (CurrencyReward& currency : reward.CurrencyRewards)
      currency.Count = int(std::llrint(
          std::min(double(reels) * currency.Count * (isJackpot ? row.jackpotMult : 1), double(INT32_MAX))));
    Console::Message("[SlotMachine] {}: matched {}/{}{} -> x{}", RewardKey(row), reels, SlotsCount,
                     isJackpot ? " JACKPOT" : "",
                     reward.CurrencyRewards.empty() ? 0 : reward.CurrencyRewards.front().Count);
    total += reward;
  }
  std::vector<std::string> amounts;
  for (const CurrencyReward& currency : total.CurrencyRewards)
    amounts.push_back(fmt::format("{} x{}", EnumName(currency.CurrencyType), currency.Count));
  Console::Message("[SlotMachine] total rewards -> {}", fmt::join(amounts, ", "));
  return total;
}

}  // namespace Game::inline Stops
