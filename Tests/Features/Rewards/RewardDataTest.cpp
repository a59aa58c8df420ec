/*
 * Takes one reward bundle from another and reads what is left from its text.
 */
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

#include <gtest/gtest.h>

#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game {
namespace {

TEST(RewardDataTest, OnlyWhatABundleHoldsCanBeTakenFromIt) {
  constexpr auto Gem = CurrencyType::Gem;
  RewardData bundle{
      .CurrencyRewards = {{Gem, 5}, {Gem, 2}, {Gem, 5}},
      .CardsRewards = {std::make_shared<RandomBlockCardData>(), std::make_shared<BoosterCardData>()},
      .PassengerCardRewards = {{PassengerType::Random, 3}}};
  // Takes the first of the two equal gem rewards, and lets a plain block card match the random
  // one.
  bundle -= {.CurrencyRewards = {{Gem, 5}},
             .CardsRewards = {std::make_shared<BlockCardData>()},
             .PassengerCardRewards = {{PassengerType::Random, 1}}};
  const RewardData tooMuch{.CurrencyRewards = {{Gem, 2}, {Gem, 1}}};
  // The 2 is there but the 1 isn't, and the failed call takes neither.
  EXPECT_THROW(bundle -= tooMuch, std::invalid_argument);
  EXPECT_EQ(bundle.ToString(), "Currency: Gem: 2\nCurrency: Gem: 5\nCard: Booster\n");
}

}  // namespace
}  // namespace Game
