/*
 * Rolls the prizes for one filling of the machine, ball after ball. Each ball's priority picks a
 * list from the config; prizes that the train has no room for lose their weight, and kinds already
 * drawn are balanced against the others. The chosen prize is then settled and taken off the room.
 * Room and counts carry over from ball to ball, so the order of the priorities affects the result.
 */
#include "Features/GrabMachine/GrabMachineRewardsService.hpp"

#include <numeric>

#include "Engine/World/World.hpp"
#include "Features/Cards/Random/RandomCards.hpp"
#include "Features/Stops/StopPrizes.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "packages/logging/Log.hpp"

namespace Game::inline GrabMachine {
namespace {

using BallKind = GrabMachineRewardsService::Kind;

// The kind is the unit of balancing: a currency type or a card type, with currency looked at
// first. Prizes with neither share the default kind.
BallKind KindOfPrize(const RewardData& prize) {
  if (!prize.CurrencyRewards.empty()) return {prize.CurrencyRewards[0].CurrencyType, {}};
  if (!prize.CardsRewards.empty()) return {CurrencyType::None, prize.CardsRewards[0]->cardType()};
  return {};
}

// Empty for a row that is of no use.
std::vector<RewardData> BuildPriorityRewards(const GrabMachinePriorityBalance& list) {
  if (list.rewards.empty()) Log::Rewards::Error("GrabMachine: empty rewards for priority {0}", list.priority);
  std::vector<RewardData> prizes;
  for (const GrabMachineRewardWeight& row : list.rewards) {
    RewardData prize = RewardCellParser::Parse(row.reward);
    prize.SkinIds.clear();
    if (row.reward.Rewards.empty()) {
      Log::Rewards::Error("GrabMachine: missing reward at priority {0}, row {1}, row skipped", list.priority,
                          prizes.size());
    } else if (prize.CurrencyRewards.size() + prize.CardsRewards.size() + prize.PassengerCardRewards.size() !=
               1) {
      Log::Rewards::Error("GrabMachine: expected one reward at priority {0}, row {1}, row skipped",
                          list.priority, prizes.size());
      // An emptied prize gets no room in RoomForPrizes, so its weight becomes 0.
      prize = {};
    } else if (KindOfPrize(prize).second == CardType::BlockWeapon &&
               dynamic_cast<const BlockWeaponCardData&>(*prize.CardsRewards[0]).Count > 1) {
      Log::Rewards::Warn("GrabMachine: weapon reward count above 1 at priority {0}, row {1}, granted as 1",
                         list.priority, prizes.size());
    }
    // Bad rows are pushed too, as empty prizes, because RollBallRewards uses one index for this
    // list and for the config's rows.
    prizes.push_back(std::move(prize));
  }
  return prizes;
}

// What the train can still take when it gets all the balls so far.
class RoomForPrizes {
 public:
  bool Has(const RewardData& prize) const {
    // Prizes without cards, such as currency, need no room. An empty one never fits.
    if (prize.CardsRewards.empty()) return !prize.IsEmpty();
    const CardData& card = *prize.CardsRewards[0];
    if (card.cardType() == CardType::BlockWeapon) return TargetOf(card) != _targets.end();
    // A card that is neither block nor passenger needs 0 of both.
    return BlocksOf(card) <= _blocks && SeatsOf(card) <= _seats;
  }

  // The prize with all decided that it leaves open; empty if that fails.
  RewardData Take(RewardData prize) {
    if (KindOfPrize(prize).second == CardType::BlockWeapon) {
      // Has must have accepted this prize against the same targets, since the target is used
      // without a check.
      auto target = TargetOf(*prize.CardsRewards[0]);
      prize.CardsRewards = {
          CardDataFactory::CreateCard(CardType::BlockWeapon, int(target->type), target->level)};
      // Each target serves one ball, so two balls of a filling cannot hold the same upgrade. It is
      // erased only after its type and level are read.
      _targets.erase(target);
      return prize;
    }
    prize = InGame<StopPrizes>()->Settle(std::move(prize));
    // Counted after settling, when the cards are decided. With 3 blocks free, a card of 2 leaves
    // 1, and another card of 2 no longer fits.
    for (const CardPtr& card : prize.CardsRewards) _blocks -= BlocksOf(*card), _seats -= SeatsOf(*card);
    return prize;
  }

 private:
  using Targets = std::vector<WeaponRewardTargetService::Target>;

  static int BlocksOf(const CardData& card) {
    auto* block = dynamic_cast<const BlockCardData*>(&card);
    // A count of 0 still takes one place.
    return block ? std::max(1, block->Count) : 0;
  }
  static int SeatsOf(const CardData& card) {
    auto* passenger = dynamic_cast<const PassengerCardData*>(&card);
    return passenger ? std::max(1, passenger->Count) : 0;
  }
  Targets::const_iterator TargetOf(const CardData& card) const {
    const auto type = BlockWeaponType(card.inTypeIndex);
    const bool isAny =
        dynamic_cast<const RandomEvoluteWeaponCardData*>(&card) || type == BlockWeaponType::Random;
    // The first match wins. An open card takes any target, EvolveInstalled one with a level above
    // 0, and a definite weapon needs its own type and a level equal to its rarityIndex.
    return std::ranges::find_if(_targets, [&](auto& target) {
      return isAny || (type == BlockWeaponType::EvolveInstalled
                           ? target.level > 0
                           : target.type == type && target.level == card.rarityIndex);
    });
  }

  // Read once when the filling starts; from then on only Take changes these numbers.
  int _blocks = MaxBlocksCount - InGame<ITowerPersistentDataService>()->BlocksCount();
  int _seats = InGame<ITowerPersistentDataService>()->PassengerSlotsCount();
  Targets _targets = InGame<WeaponRewardTargetService>()->GetAvailableTargets();
};

}  // namespace

std::vector<RewardData> GrabMachineRewardsService::RollBallRewards(std::span<const int> priorities) const {
  const auto& table = _configService->Get<GrabMachineBalanceConfig>();
  // One reward per priority, in the same order. Those left empty count as trash for
  // GrabMachineBall.
  std::vector<RewardData> balls(priorities.size());
  if (table.priorities.empty()) {
    Log::Rewards::Error("[GrabMachine] balance config is missing — cannot roll ball rewards.");
    return balls;
  }

  std::map<int, std::vector<RewardData>> lists;  // by priority
  RoomForPrizes room;
  KindCounts counts;
  for (size_t ball = 0; ball < balls.size(); ++ball) {
    auto list = std::ranges::find(table.priorities, priorities[ball], &GrabMachinePriorityBalance::priority);
    if (list == table.priorities.end()) {
      Log::Rewards::Warn("GrabMachine: no balance row for priority {0}, falling back to first row",
                         priorities[ball]);
      list = table.priorities.begin();
    }
    // Keyed by the list's own priority, so balls that fell back to the first row share its parsed
    // prizes.
    if (!lists.contains(list->priority)) lists[list->priority] = BuildPriorityRewards(*list);
    const std::vector<RewardData>& prizes = lists[list->priority];

    std::vector<Kind> kinds;
    std::vector<float> weights;
    for (size_t i = 0; i < prizes.size(); ++i) {
      kinds.push_back(KindOfPrize(prizes[i]));
      // A weight of 0 keeps the row in place but out of the draw. Negative weights from the config
      // count as 0.
      weights.push_back(room.Has(prizes[i]) ? std::max(0.0f, list->rewards[i].weight) : 0);
    }
    // Read anew, since deciding a card changes it.
    if (int row = PickRewardIndex(kinds, weights, table.k, counts, RollWith(World::Current().Dice()));
        row >= 0)
      balls[ball] = room.Take(RewardCellParser::Parse(list->rewards[size_t(row)].reward));

    // Reached when no row could be drawn or when settling failed. Coins of the same list step in,
    // even if their own weight is 0.
    if (balls[ball].IsEmpty()) {
      auto coins = std::ranges::find(kinds, Kind{CurrencyType::SoftCurrency, {}});
      if (coins == kinds.end()) {
        Log::Rewards::Error("GrabMachine: no available rewards for priority {0}, ball left empty",
                            priorities[ball]);
        continue;
      }
      balls[ball] = prizes[size_t(coins - kinds.begin())];
    }
    // Counts what the ball really holds, coins that stepped in included. Balls left empty do not
    // get here.
    ++counts[KindOfPrize(balls[ball])];
  }
  return balls;
}

int GrabMachineRewardsService::PickRewardIndex(std::span<const Kind> kinds, std::span<const float> weights,
                                               float k, const KindCounts& counts, const RollFn& roll) {
  const float whole = std::accumulate(weights.begin(), weights.end(), 0.0f);
  float total = 0;
  // The total spans the kinds of all lists so far, not just those of this one.
  for (const auto& [kind, count] : counts) total += float(count);
  std::map<Kind, float> kindWeights;
  for (size_t i = 0; i < kinds.size(); ++i) kindWeights[kinds[i]] += weights[i];

  // Each prize has its part of its kind's balanced weight, so one roll draws both.
  std::vector<float> balanced(weights.size());
  for (size_t i = 0; i < kinds.size(); ++i) {
    // Also keeps the division below from meeting a kind that weighs 0.
    if (weights[i] <= 0) continue;
    const float ofKind = kindWeights[kinds[i]],
                drawn = counts.contains(kinds[i]) ? float(counts.at(kinds[i])) : 0;
    // Say coins have rows of 3 and 1, so their kind weighs 4. If history lowers that to 2, the
    // rows get 2 * 3 / 4 = 1.5 and 0.5.
    balanced[i] = GameplayTools::BalanceWeightByHistory(ofKind, drawn, total, k, whole) * weights[i] / ofKind;
  }
  const int index = GameplayTools::Pick(balanced, roll);
  // When balancing leaves nothing to draw, the plain weights decide. A result below 0 means that
  // no row was picked.
  return index >= 0 ? index : GameplayTools::Pick(weights, roll);
}

}  // namespace Game::inline GrabMachine
