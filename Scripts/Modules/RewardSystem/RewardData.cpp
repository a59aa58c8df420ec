/*
 * Adds and subtracts bundles of rewards, writes them as text and merges their currencies. Adding
 * joins the lists, so a currency may stand in several entries until GroupCurrencyData merges them.
 * Subtracting matches entries and not sums, so it can throw when just one side has been grouped.
 * Copied bundles point to the same card objects.
 */
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

#include "Engine/Data/Enum.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline RewardSystem {
namespace {

template <class T>
void Append(std::vector<T>& to, const std::vector<T>& more) {
  to.insert(to.end(), more.begin(), more.end());
}

template <class T, class Key>
void Subtract(std::vector<T>& from, const std::vector<T>& less, Key key) {
  for (const T& part : less) {
    // Takes out the first match for each part, so equal parts need as many matches: two entries of
    // 5 Gem less one leave one.
    auto found = std::ranges::find(from, key(part), key);
    if (found == from.end()) throw std::invalid_argument("a reward lacks what is taken from it");
    from.erase(found);
  }
}

}  // namespace

RewardData& RewardData::operator+=(const RewardData& more) {
  Append(CurrencyRewards, more.CurrencyRewards);
  Append(CardsRewards, more.CardsRewards);
  Append(PassengerCardRewards, more.PassengerCardRewards);
  Append(SkinIds, more.SkinIds);
  return *this;
}

RewardData& RewardData::operator-=(const RewardData& less) {
  // Parts are taken from a copy, so a throw halfway leaves this bundle whole.
  RewardData rest = *this;
  // An entry of 8 doesn't yield 5, as amounts must be equal. The rarity isn't compared.
  Subtract(rest.CurrencyRewards, less.CurrencyRewards,
           [](auto& part) { return std::pair(part.CurrencyType, part.Count); });
  Subtract(rest.PassengerCardRewards, less.PassengerCardRewards,
           [](auto& part) { return part.PassengerType; });
  Subtract(rest.CardsRewards, less.CardsRewards, [](auto& card) { return card->cardType(); });
  return *this = std::move(rest);
}

std::string RewardData::ToString() const {
  std::string text;
  for (auto& part : CurrencyRewards)
    text += "Currency: " + EnumName(part.CurrencyType) + ": " + std::to_string(part.Count) + "\n";
  for (auto& part : PassengerCardRewards) text += "Passenger: " + EnumName(part.PassengerType) + "\n";
  for (auto& card : CardsRewards) text += "Card: " + EnumName(card->cardType()) + "\n";
  return text;
}

OrderedMap<CurrencyType, int> RewardData::GroupCurrency() const {
  OrderedMap<CurrencyType, int> all, sums;
  for (const CurrencyReward& reward : CurrencyRewards) all[reward.CurrencyType] += reward.Count;
  // Zeros can go only after the whole sum is known: 5, -5 and 3 pass through 0 and end at 3.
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
  // Nothing is found if the currency is absent or its sum is 0; its entries are then just gone.
  if (const int* sum = sums.Find(type)) CurrencyRewards.push_back({type, *sum});
  return *this;
}

}  // namespace Game::inline RewardSystem
