/*
 * Checks the passengers that the game's holder lists, and the names and balance rows used for
 * social passengers. The fixture asks the game's own holder, so those cases look up its configs by
 * id and by type, change them and reset them. The names and the balance table are built on the
 * spot and need no holder.
 */
#include <set>

#include "Engine/Graphics/Figures.hpp"
#include "Features/Passengers/Balance/SocialPassengersBalanceConfig.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/SocialPassengerNames.hpp"
#include "Features/Passengers/Views/PassengerViewConfig.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

using testing::HasSubstr;

struct PassengerHolderTest : TrainTest {
  IPassengerHolder& Passengers() { return Get<IPassengerHolder>(); }
};

TEST_F(PassengerHolderTest, EverybodyHasNumbersATextAndAFigure) {
  std::vector all{Passengers().MainHeroConfig()};
  for (auto& entry : Passengers().GetAllCommons()) all.push_back(entry);
  for (auto& entry : Passengers().GetAllSpecials()) all.push_back(entry);
  // The hero plus all commons and specials, so a new passenger in either list changes this number.
  EXPECT_EQ(all.size(), 17u);
  for (auto& entry : all) {
    SCOPED_TRACE(entry->Id);
    const PassengerConfigData& data = *entry->ConfigData;
    EXPECT_GE(data.values.size(), data.ValuesCount());
    EXPECT_FALSE(data.description.empty());
    // A brace left over would mean that the text asks for a number its kind does not supply.
    EXPECT_THAT(data.GetDescription(Get<ILocalizationService>()), testing::Not(HasSubstr("{")));
    EXPECT_TRUE(Figures::Find(entry->viewConfig->figure).Find("legs"));
    EXPECT_EQ(Passengers().GetById(entry->Id), entry);
    EXPECT_EQ(Passengers().GetByType(data.passengerType), entry);
  }
  EXPECT_EQ(all[0]->Id, "main/hero");
  EXPECT_EQ(Passengers().GetById("special/angel")->ConfigData->passengerType, PassengerType::angel);
  EXPECT_EQ(Passengers().GetById("common/nobody"), nullptr);
}

TEST_F(PassengerHolderTest, TheEndOfARunTakesItsBonuses) {
  auto medic = Passengers().GetCommon(PassengerType::medic);
  // Set by hand so that the sums do not depend on the balance: 10 is doubled by the 100 percent
  // and then multiplied by 1.5, which gives 30.
  medic->ConfigData->values = {10};
  bool isTold = false;
  Connection reset = Passengers().OnPassengersReset.Connect([&] { isTold = true; });
  Passengers().UpdatePassengerUpgrade(PassengerType::medic, {.StatPercent = 100});
  medic->ConfigData->AddUpgradePercent(50);
  EXPECT_EQ(medic->ConfigData->Power(), 30);
  Passengers().ResetPassengers();
  EXPECT_EQ(medic->ConfigData->Power(), 10);
  EXPECT_TRUE(isTold);
}

TEST_F(PassengerHolderTest, AHundredNamesComeBeforeOneComesAgain) {
  SocialPassengerNames names;
  std::vector<std::string> drawn;
  for (int i = 0; i < 200; ++i) drawn.push_back(names.GetRandomName());
  EXPECT_EQ(std::set(drawn.begin(), drawn.begin() + 100).size(), 100u);
  // The second hundred repeats the first in the same order, so nothing is shuffled in between.
  EXPECT_TRUE(std::equal(drawn.begin(), drawn.begin() + 100, drawn.begin() + 100));
}

TEST(SocialPassengersBalanceTest, TheNearestLowerRowCounts) {
  // The rows are unsorted and level 10 appears twice, where the first one wins. Level 0 lies below
  // all rows and gets the lowest, 7 falls back to 5, and 99 falls back to 10.
  SocialPassengersBalanceConfig table{{{10, 2, 0}, {5, 1, 0}, {10, 3, 0}}};
  for (auto [level, row] : {std::pair(0, 1), std::pair(7, 1), std::pair(10, 2), std::pair(99, 2)})
    EXPECT_EQ(table.GetDataForLevel(level)->K1, row);
  EXPECT_EQ(SocialPassengersBalanceConfig().GetDataForLevel(1), nullptr);
}

}  // namespace
}  // namespace Game
