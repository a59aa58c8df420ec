/*
 * Draws passenger cards and settles what they cost. A summon first checks that cards can be
 * granted and that the price or the daily allowance permits it, then takes the payment or counts
 * the use, and at last rolls the kinds and grants them as one reward. Each roll picks a rarity by
 * weight and then a kind within it. The saved progress model holds both the roll histories and the
 * daily count, so rolling changes later odds.
 */
#include "Features/Passengers/Collection/PassengerSummon.hpp"

#include "Features/Infrastructure/GameplayTools.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Passengers {

// ---- PassengerRarityRollService

int PassengerRarityRollService::RollRarity(RarityRollPool pool, std::span<const int> allowedRarities) {
  if (allowedRarities.empty()) return -1;
  const bool isSummon = pool == RarityRollPool::Summon;
  std::vector<int>& counts =
      isSummon ? _progress->Model().SummonRarityCounts : _progress->Model().InGameRarityCounts;
  // A rarity that the history has no entry for counts as 0. A negative one turns into a huge index
  // and ends up there too.
  auto countOf = [&](int rarity) {
    return size_t(rarity) < counts.size() ? float(counts[size_t(rarity)]) : 0.0f;
  };

  float rolls = 0, total = 0;
  // Rolls of rarities that aren't allowed now stay out of the sum, so the history is compared
  // within the present choice.
  for (int rarity : allowedRarities) rolls += countOf(rarity);
  std::vector<float> weights;
  for (int rarity : allowedRarities) {
    int weight = isSummon ? _balance->GetSummonWeight(rarity) : _balance->GetInGameWeight(rarity);
    total += weights.emplace_back(GameplayTools::BalanceWeightByHistory(
        float(weight), countOf(rarity), std::max(rolls, 1.0f), _balance->GetProbabilityK()));
  }
  // When the weights sum to nothing, the draw falls back to equal chances.
  const int index =
      total > 0 ? GameplayTools::GetRandomWeightedIndex(weights) : GetRandom(0, int(weights.size()) - 1);
  const int chosen = allowedRarities[size_t(index)];

  if (chosen < 0) return chosen;  // of a damaged table: it has no place in the history
  // Grows the history but never shrinks it. Choosing rarity 3 with two counts stored gives max(2,
  // 4) = 4 entries, the new ones at 0.
  counts.resize(std::max(counts.size(), size_t(chosen) + 1));
  ++counts[size_t(chosen)];
  _progress->SaveData();
  return chosen;
}

PassengerType PassengerRarityRollService::RollKind(RarityRollPool pool,
                                                   const std::vector<PassengerType>& kinds) {
  // Grouping keeps the number of kinds out of the rarity odds: three kinds of one rarity share its
  // chance and don't triple it. Without kinds the roll gives -1, and the lookup then adds an empty
  // group.
  std::map<int, std::vector<PassengerType>> byRarity;
  for (PassengerType kind : kinds) byRarity[_balance->GetRarityIndex(kind)].push_back(kind);
  std::vector<int> rarities;
  for (auto& [rarity, group] : byRarity) rarities.push_back(rarity);
  return GetRandom(byRarity[RollRarity(pool, rarities)]);
}

// ---- PassengerSummonService

// A stored day in the future holds on, so a clock that is set back gains nothing.
int PassengerSummonService::RewardSummonsUsed() const {
  const PassengerUpgradeModel& saved = _progress->Model();
  return saved.LastRewardSummonDayUtcTicks < _dateTime->UtcToday()
             ? 0
             : std::max(saved.RewardSummonsUsedToday, 0);
}

int PassengerSummonService::RewardSummonsLeft() const {
  // If the allowance is lowered to 3 after 5 were used today, this gives 0 and not -2.
  return std::max(RewardSummonsPerDay() - RewardSummonsUsed(), 0);
}

PassengerSummonService::Kinds PassengerSummonService::SummonForReward() {
  if (!CanSummonForReward()) return {};
  // The count must be read before the day is overwritten. With 3 used yesterday it reads 0 and
  // stores 1; the other way round it would store 4.
  _progress->Model().RewardSummonsUsedToday = RewardSummonsUsed() + 1;
  _progress->Model().LastRewardSummonDayUtcTicks = _dateTime->UtcToday();
  _progress->SaveData();
  return Roll(1);
}

CurrencyType PassengerSummonService::GetPaymentCurrency(int summonCount) const {
  const int64_t tokens = _balance->GetSummonPrice(summonCount);
  // A token price below 1 counts as no token price, and the payment goes over to gems.
  const bool hasTokens =
      tokens >= 1 && _wallet->TryGet(CurrencyType::PassengerTokens)->HasEnoughCurrency(tokens);
  return hasTokens ? CurrencyType::PassengerTokens : CurrencyType::Gem;
}

int64_t PassengerSummonService::GetPrice(int summonCount) const {
  return GetPaymentCurrency(summonCount) == CurrencyType::PassengerTokens
             ? _balance->GetSummonPrice(summonCount)
             : _balance->GetSummonGemsPrice(summonCount);
}

bool PassengerSummonService::CanAfford(int summonCount) const {
  const int64_t price = GetPrice(summonCount);
  // A price below 1 is never affordable, so a missing price doesn't turn into a free summon.
  return price >= 1 && _wallet->TryGet(GetPaymentCurrency(summonCount))->HasEnoughCurrency(price);
}

PassengerSummonService::Kinds PassengerSummonService::Summon(int summonCount) {
  if (!CanSummon(summonCount)) return {};
  // Currency and price are both worked out before Spend runs. With 10 tokens and a price of 10,
  // asking for the currency afterwards would already give gems.
  _wallet->TryGet(GetPaymentCurrency(summonCount))->Spend(GetPrice(summonCount));
  return Roll(summonCount);
}

// At the highest level cards are worth nothing, and so are those of kinds that only an old save knows.
PassengerSummonService::Kinds PassengerSummonService::KindsToRaise() const {
  Kinds kinds = _collection->GetUnlockedTypes();
  std::erase_if(kinds, [this](PassengerType kind) { return _collection->IsMaxLevel(kind); });
  return kinds;
}

PassengerSummonService::Kinds PassengerSummonService::Roll(int count) {
  // The choice of kinds is fixed before the first draw, and the cards are granted together after
  // the last. Callers have checked that it isn't empty and that the rewards service is there.
  // Kinds may repeat: ten cards give ten entries of one card each.
  const Kinds kinds = KindsToRaise();
  Kinds summoned;
  RewardData reward;
  for (int i = 0; i < count; ++i) {
    summoned.push_back(_rarityRoll->RollKind(RarityRollPool::Summon, kinds));
    reward.PassengerCardRewards.push_back({summoned.back(), 1});
  }
  _rewards->ApplyReward(reward, RewardFlightData::None());
  return summoned;
}

}  // namespace Game::inline Passengers
