#include "Scripts/Modules/RewardSystem/RewardData.hpp"

#include <gtest/gtest.h>

namespace Game {
namespace {

TEST(RewardDataTest, OnlyWhatABundleHoldsCanBeTakenFromIt) {
  constexpr auto Gem = CurrencyType::Gem;
  RewardData bundle{.CurrencyRewards = {{Gem, 5}, {Gem, 2}, {Gem, 5}},
                    .PassengerCardRewards = {{PassengerType::Random, 3}}};
  bundle -= {.CurrencyRewards = {{Gem, 5}}, .PassengerCardRewards = {{PassengerType::Random, 1}}};
  const RewardData tooMuch{.CurrencyRewards = {{Gem, 2}, {Gem, 1}}};
  EXPECT_THROW(bundle -= tooMuch, std::invalid_argument);
  EXPECT_EQ(bundle.ToString(), "Currency: Gem: 2\nCurrency: Gem: 5\n");
}

}  // namespace
}  // namespace Game
