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
  OrderedMap<CurrencyType, int> all, sums;
  for (const CurrencyReward& reward : CurrencyRewards) all[reward.CurrencyType] += reward.Count;
  for (const auto& [type, sum] : all)
    if (sum != 0) sums[type] = sum;
  return sums;
}

RewardData& RewardData::GroupCurrencyData() {
  OrderedMap<CurrencyType, int> sums = GroupCurrency();
  CurrencyRewards.clear();
  for (const auto& [type, sum] : sums) CurrencyRewards.push_back({type, sum});
  return *this;
}

RewardData& RewardData::GroupCurrencyData(CurrencyType type) {
  OrderedMap<CurrencyType, int> sums = GroupCurrency();
  std::erase_if(CurrencyRewards, [type](auto& reward) { return reward.CurrencyType == type; });
  if (const int* sum = sums.Find(type)) CurrencyRewards.push_back({type, *sum});
  return *this;
}

}  // namespace Game::inline RewardSystem
