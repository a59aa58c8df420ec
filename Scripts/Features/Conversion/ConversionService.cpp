/*
 * Works out amounts and costs of an exchange in whole numbers, and carries it out. Rows of the
 * config are checked once, on the first request, and become pairs found by target currency. The
 * pair turns balances and requests into step indices; TryConvert checks an amount again before it
 * spends and grants.
 */
#include "Scripts/Features/Conversion/ConversionService.hpp"

namespace Game::inline Conversion {
namespace {

constexpr int64_t LargestReward = std::numeric_limits<int>::max();

}  // namespace

ConversionPairService::ConversionPairService(const ConversionPairConfig& row)
    : TargetCurrency(row.TargetCurrency),
      SourceCurrency(row.SourceCurrency),
      Minimum(row.Minimum),
      Step(row.Step),
      _price(Decimal::FromFloat(row.Price)) {}

// With a minimum of 10 and a step of 5 this is 429496727, whose amount 2147483645 still fits an
// int.
int ConversionPairService::LastStepIndex() const { return int((LargestReward - Minimum) / Step); }

int64_t ConversionPairService::GetCost(int64_t amount) const {
  // Multiplied before it is divided, so the fraction is lost just once: with digits 25 and divisor
  // 100, 7 units cost 175 / 100 = 1.
  return int64_t(amount * _price.Digits / _price.Divisor());
}

int ConversionPairService::GetStepIndexCovering(int64_t amount) const {
  if (amount <= Minimum) return 0;
  // Rounds up to a whole step. With a minimum of 10 and a step of 5, both 11 and 15 give step 1,
  // and 16 gives step 2.
  return int(std::min<int64_t>((amount - Minimum - 1) / Step + 1, LastStepIndex()));
}

std::optional<int> ConversionPairService::TryGetMaxStepIndex(int64_t sourceBalance) const {
  // Asked first, so that the subtraction below can't go under 0.
  if (sourceBalance < GetCost(Minimum)) return std::nullopt;
  // A cost that is rounded down can be paid while it is below the balance plus one.
  Int128 mostAmount = ((Int128(sourceBalance) + 1) * _price.Divisor() - 1) / _price.Digits;
  return int(std::min<Int128>((mostAmount - Minimum) / Step, LastStepIndex()));
}

bool ConversionService::IsUsable(const ConversionPairConfig& row) const {
  auto ignore = [&](std::string_view why) {
    Log::Config::Error("[Conversion] {0} -> {1}: {2}, pair ignored.", row.SourceCurrency, row.TargetCurrency,
                       why);
    return false;
  };
  if (!_wallet->TryGet(row.TargetCurrency) || !_wallet->TryGet(row.SourceCurrency))
    return ignore("currency is not in the wallet");
  // Must hold before a pair is made, since its methods divide by the step and the price.
  if (!row.IsPositive()) return ignore("minimum, step and price must be above 0");
  if (!row.IsPriceInRange()) return ignore("the price is out of range");
  return true;
}

const ConversionPairService* ConversionService::TryGetPair(CurrencyType target) {
  if (!_pairs) {
    _pairs.emplace();
    // Of several usable rows for one target the last wins.
    for (const ConversionPairConfig& row : _configs->Get<ConversionConfig>().Pairs)
      if (IsUsable(row)) _pairs->insert_or_assign(row.TargetCurrency, ConversionPairService(row));
  }
  auto found = _pairs->find(target);
  return found != _pairs->end() ? &found->second : nullptr;
}

bool ConversionService::TryConvert(const ConversionPairService& pair, int64_t amount) {
  // The amount must lie on a step: with a minimum of 10 and a step of 5, 15 passes and 17 doesn't.
  if (amount < pair.Minimum || amount > LargestReward || (amount - pair.Minimum) % pair.Step != 0)
    return false;
  BaseCurrencyService* source = _wallet->TryGet(pair.SourceCurrency);
  int64_t cost = pair.GetCost(amount);
  if (!source || !source->HasEnoughCurrency(cost)) return false;

  // Fetched before the cost is spent; were that to fail afterwards, the player would have paid for
  // nothing.
  IGlobalRewardsService& rewards = *_rewards;
  source->Spend(cost);
  rewards.ApplyReward(
      {.CurrencyRewards = {{pair.TargetCurrency, int(amount)}}},
      _flights->CanFly(pair.TargetCurrency) ? RewardFlightData::Deferred() : RewardFlightData::None());
  return true;
}

}  // namespace Game::inline Conversion
