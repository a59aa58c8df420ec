#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline RewardSystem {
namespace {

template <class T>
void Append(std::vector<T>& to, const std::vector<T>& more) {
  to.insert(to.end(), more.begin(), more.end());
}

}  // namespace

RewardData& RewardData::operator+=(const RewardData& more) {
  Append(CurrencyRewards, more.CurrencyRewards);
  Append(CardsRewards, more.CardsRewards);
  Append(PassengerCardRewards, more.PassengerCardRewards);
  Append(SkinIds, more.SkinIds);
  return *this;
}

OrderedMap<CurrencyType, int> RewardData::GroupCurrency() const {
  OrderedMap<CurrencyType, int> sums;
  for (const CurrencyReward& reward : CurrencyRewards)
    if (reward.Count != 0) sums[reward.CurrencyType] += reward.Count;
  return sums;
}

}  // namespace Game::inline RewardSystem
