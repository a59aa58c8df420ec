/*
 * Turns the wheel's reward table into segments and draws the winning one. The factory parses each
 * row, adapts it to the train and the passenger at the stop, and marks whether the train can take
 * it; a table that doesn't fit is replaced as a whole. The selector then draws among the marked
 * segments, with weights adjusted by earlier wins. A segment's index is its place on the wheel and
 * also its key in the statistic, so the order has to be kept all the way through.
 */
#include "Features/Stops/FortuneWheel/FortuneWheelRewards.hpp"

#include <fmt/ranges.h>

#include "Engine/Data/Enum.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

namespace Game::inline Stops {
namespace {

// Serves the log alone. Passengers, weapons and buffs name their exact kind, and other cards fall
// back to the card type.
std::string CardLabel(const CardData& card) {
  if (auto* passenger = dynamic_cast<const PassengerCardData*>(&card))
    return fmt::format("BoardingPassenger:{} x{}", EnumName(passenger->passengerType()), passenger->Count);
  if (auto* weapon = dynamic_cast<const BlockWeaponCardData*>(&card))
    return "BlockWeapon:" + EnumName(weapon->blockWeaponType());
  if (auto* buff = dynamic_cast<const AllTowerBuffCardData*>(&card))
    return "AllTowerBuff:" + EnumName(buff->buffType());
  return EnumName(card.cardType());
}

std::string RewardLabel(const RewardData& reward) {
  std::vector<std::string> parts;
  for (const CurrencyReward& part : reward.CurrencyRewards)
    parts.push_back(fmt::format("Currency:{} x{}", EnumName(part.CurrencyType), part.Count));
  for (const PassengerCardReward& part : reward.PassengerCardRewards)
    parts.push_back(fmt::format("PassengerCollection:{} x{}", EnumName(part.PassengerType), part.Count));
  for (const CardPtr& card : reward.CardsRewards) parts.push_back(CardLabel(*card));
  if (!reward.SkinIds.empty()) parts.push_back(fmt::format("Skin:{}", fmt::join(reward.SkinIds, ",")));
  return parts.empty() ? "Empty" : fmt::to_string(fmt::join(parts, ", "));
}

}  // namespace

// Counts passengers who board the train at once, which are cards in CardsRewards. Those in
// PassengerCardRewards go to the collection and are left out: a card with Count 2 beside a
// collection reward of 5 gives 2.
int FortuneWheelReward::BoardingPassengersCount() const {
  int count = 0;
  for (const CardPtr& card : Data.CardsRewards)
    if (auto* passenger = dynamic_cast<const PassengerCardData*>(card.get())) count += passenger->Count;
  return count;
}

// ---- the segments

FortuneWheelRewards FortuneWheelRewardFactory::Create(const FortuneWheelBalanceConfig& config,
                                                      PassengerType selectedPassenger) {
  // The count must match exactly, because the wheel addresses its segments by index. An empty
  // table takes the fallback without a log entry, while a wrong number of rows is reported.
  if (int rows = int(config.rewards.size()); rows != SEGMENTS_COUNT) {
    if (rows > 0)
      Log::Gameplay::Error(
          "Fortune wheel: expected {0} configured segments, found {1}; using fallback layout", SEGMENTS_COUNT,
          rows);
    return CreateFallback(selectedPassenger);
  }
  FortuneWheelRewards segments;
  for (const FortuneWheelRewardWeight& row : config.rewards) {
    segments.push_back(CreateSegment(row.Reward, row.weight, selectedPassenger));
    // One row without a reward discards the segments built so far too. The segment has already
    // been added here, so its index is the size minus one.
    if (!segments.back().Data.IsEmpty()) continue;
    Log::Gameplay::Error("Fortune wheel: reward config at segment {0} {1}; using fallback layout",
                         int(segments.size()) - 1,
                         row.Reward.Rewards.empty() ? "is null" : "produced no rewards");
    return CreateFallback(selectedPassenger);
  }
  return segments;
}

// The order matters: Fix may change the reward for this passenger, and CanGrant has to judge the
// reward as it will be paid.
FortuneWheelReward FortuneWheelRewardFactory::CreateSegment(const RewardDataConfig& cells, float weight,
                                                            PassengerType passenger) {
  // The type comes from the table's cells rather than from the parsed reward; the wheel uses it to
  // choose the segment's icon.
  FortuneWheelReward segment{RewardCellParser::Parse(cells), weight, GetRewardDataType(cells)};
  _prizes->Fix(segment.Data, passenger);
  segment.IsGrantable = CanGrant(segment);
  return segment;
}

// The two segments without coins only fill the wheel.
FortuneWheelRewards FortuneWheelRewardFactory::CreateFallback(PassengerType selectedPassenger) {
  auto segment = [&](const char* name, const char* text) {
    return CreateSegment({{{name, text}}}, 1, selectedPassenger);
  };
  // Made without CreateSegment, so IsGrantable keeps its default of false and the pointer can't be
  // sent here. CanGrant would agree, since it asks for a count of at least 1, which keeps
  // IsUpToDate from seeing a difference.
  const FortuneWheelReward noCoins{
      {.CurrencyRewards = {{CurrencyType::SoftCurrency, 0}}}, 1, RewardDataType::SoftCurrency};
  return {segment("Random_PassengerCard", "1"),  segment("EvolveInstalled_BlockWeaponCard", "next"),
          segment("heal_AllTowerBuffCard", "0"), noCoins,
          segment("heal_AllTowerBuffCard", "0"), noCoins};
}

// Also used by IsUpToDate to compare the present answer with the stored one, so it must depend on
// nothing but the segment and the train's state.
bool FortuneWheelRewardFactory::CanGrant(const FortuneWheelReward& segment) const {
  const RewardData& reward = segment.Data;
  if (!_prizes->CanGrant(reward)) return false;
  // All passengers of the prize need a slot: two of them on a train with one slot make the segment
  // ineligible.
  if (segment.BoardingPassengersCount() > _train->PassengerSlotsCount()) return false;
  // A collection passenger settles the answer here, and whatever else the reward holds is no
  // longer looked at.
  if (!reward.PassengerCardRewards.empty()) return _train->HasPassengerSlots();
  return !reward.CardsRewards.empty() || !reward.SkinIds.empty() ||
         std::ranges::any_of(reward.CurrencyRewards, [](auto& currency) { return currency.Count >= 1; });
}

// ---- the winner

bool FortuneWheelWinnerSelector::HasCandidates(const FortuneWheelRewards& segments) {
  return std::ranges::any_of(segments, &FortuneWheelReward::IsGrantable);
}

// Returns -1 when nothing can be granted, and then counts nothing. Otherwise the win is recorded
// before the caller has paid it out.
int FortuneWheelWinnerSelector::Pick(const FortuneWheelRewards& segments, float coef, Random& dice) {
  // The two lists run in parallel. If segments 0, 2 and 4 are grantable, a draw of 1 from the
  // weights means candidates[1], which is segment 2.
  std::vector<int> candidates;
  std::vector<float> weights;
  for (int i = 0; i < int(segments.size()); ++i) {
    const FortuneWheelReward& segment = segments[size_t(i)];
    if (!segment.IsGrantable) continue;
    candidates.push_back(i);
    // The history is looked up by the place on the wheel, not by the position among the
    // candidates, which shifts as segments become ineligible. The total includes wins of segments
    // that are left out now.
    weights.push_back(GameplayTools::BalanceWeightByHistory(segment.Weight, float(_stats.Count(i)),
                                                            float(_stats.TotalCount()), coef));
    Log::Gameplay::Debug("Fortune wheel: segment {0} {1}: base {2}, dropped {3}/{4}, balanced {5:F2}", i,
                         RewardLabel(segment.Data), segment.Weight, _stats.Count(i), _stats.TotalCount(),
                         weights.back());
  }
  if (candidates.empty()) {
    Log::Gameplay::Warn("Fortune wheel: no eligible rewards for the current tower");
    return -1;
  }
  int winner = candidates[size_t(GameplayTools::GetRandomWeightedIndex(weights, RollWith(dice)))];
  _stats.PlusCountForIndex(winner);
  Log::Gameplay::Debug("Fortune wheel: winner -> segment {0} {1} (total drops {2})", winner,
                       RewardLabel(segments[size_t(winner)].Data), _stats.TotalCount());
  return winner;
}

}  // namespace Game::inline Stops
