/*
 * Exercises the buying of upgrades for the train's three stats, with expected values taken from
 * the shipped levelling table or from fifteen levels to a rank. Purchases go through the levelling
 * service, while coins and the saved model are set directly to bring about each situation. The
 * service's signals are noted down in one list, since their order matters as much as their number.
 * A restart then shows what the save kept.
 */
#include "Features/PlayerTower/TowerLeveling/TowerLevelingConfig.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/TowerModel.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

using enum TowerStatType;
using testing::ElementsAre;

struct TowerLevelingTest : TrainTest {
  ITowerLevelingService& Leveling() { return Get<ITowerLevelingService>(); }
  SoftCurrencyService& Coins() { return Get<SoftCurrencyService>(); }
};

TEST_F(TowerLevelingTest, APurchaseIsPricedPaidSavedAndAnnounced) {
  const auto& bands = Get<IConfigService>().Get<TowerLevelingConfig>().levels;
  // A band takes five upgrades of each stat, and filling it adds the final bonus on top: hpFinal
  // here, atkFinal in the rank line below.
  const int price = bands[0].price, full = 5 * bands[0].atk;  // of one upgrade, and percent
  const float fullHealth = 5 * bands[0].hp + bands[0].hpFinal;
  std::vector<std::string> story;
  auto note = [&](std::string what) { story.push_back(what); };
  Connections connections;
  connections += Leveling().OnTowerLevelingUpgraded.Connect([&] { note("upgraded"); });
  connections += Leveling().OnMilestoneReached.Connect(
      [&](auto& reward) { note("milestone " + std::to_string(reward.Coins)); });
  connections += Leveling().OnRankUp.Connect([&](auto& rank) {
    note("rank " + std::to_string(rank.NewRank) + ", attack " +
         std::to_string(int(rank.AttackPercentBefore)) + " to " +
         std::to_string(int(rank.AttackPercentAfter)));
  });
  connections += Get<ITowerProgress>().OnDataUpdated.Connect([&] { note("saved"); });

  EXPECT_EQ(Leveling().Upgrade(Attack, 5), 0);
  Coins().SetAmount(3 * price + 50);
  // Nine are asked for, but the price stops at the five that the band still allows.
  EXPECT_EQ(Leveling().GetUpgradePrice(Attack, 9), 5 * price);
  EXPECT_EQ(Leveling().GetAffordableUpgrades(Attack, 5), 3);
  EXPECT_EQ(Leveling().Upgrade(Attack, 5), 3);
  EXPECT_EQ(Coins().Amount(), 50);
  // Three upgrades bought together give one save and one announcement, and the attempt without
  // coins gave neither.
  EXPECT_THAT(story, ElementsAre("saved", "upgraded"));

  story.clear();
  Coins().SetAmount(100000);
  EXPECT_EQ(Leveling().Upgrade(Attack, 99), 2);
  EXPECT_EQ(Leveling().Upgrade(Defense, 99), 5);
  // Attack brings the band from 3 upgrades to 5 and Defense from 5 to 10, and each crosses a
  // milestone. The reward is told before the save, the upgrade after it.
  EXPECT_THAT(story, ElementsAre("milestone 0", "saved", "upgraded",
                                 FillText("milestone {0}", bands[0].secondMilestoneRewardCoins), "saved",
                                 "upgraded"));
  EXPECT_TRUE(Leveling().IsStatMaxed(Attack));

  // The last one of the band opens the next, whose price counts from there on.
  story.clear();
  EXPECT_EQ(Leveling().Upgrade(Health, 4), 4);
  // 99 are asked for again: one is left in this band at the old price, then five of the next band
  // at the new one.
  EXPECT_EQ(Leveling().GetUpgradePrice(Health, 99), price + 5 * bands[1].price);
  EXPECT_EQ(Leveling().Upgrade(Health, 1), 1);
  EXPECT_THAT(story, ElementsAre("saved", "upgraded", "saved", "upgraded",
                                 FillText("rank 2, attack {0} to {1}", full, full + bands[0].atkFinal)));
  EXPECT_EQ(Leveling().CurrentLevel(), 16);
  EXPECT_EQ(Leveling().UpgradesInBand(), 0);
  EXPECT_EQ(Leveling().GetReachedMilestoneRewards().size(), 2u);

  Restart();
  EXPECT_EQ(Leveling().CurrentRank(), 2);
  EXPECT_EQ(Leveling().GetStatTotalPercent(Health), fullHealth);
  EXPECT_EQ(Leveling().GetRankTitle(2), "Stoker-2");
}

TEST_F(TowerLevelingTest, UpgradesBoughtForLessAreWorthAsMuchAsNewOnes) {
  TowerLevelingData& saved = Get<ITowerProgress>().Model().TowerLevelingData;
  const int lastBand = Get<IConfigService>().Get<TowerLevelingConfig>().levels.back().level;
  // A stat already full in its band buys fewer than two or none, so the loop watches the level and
  // not the number of turns.
  for (int turn = 0; Leveling().CurrentLevel() < lastBand + 20; ++turn) {
    Coins().SetAmount(1000000);
    Leveling().Upgrade(TowerStatType(turn % 3), 2);
  }
  // The loop must end inside a band, or the share of a half-filled one would go unchecked.
  ASSERT_GT(Leveling().UpgradesInBand(), 0);
  const TowerLevelingData bought = saved;
  // One percent is wiped, one halved and one set too high: the first two must rise again, the
  // third must stay.
  saved.AttackPercent = 0, saved.DefensePercent /= 2, saved.HealthPercent += 7;
  Get<TowerLevelingService>().RaiseBoughtPercents();
  EXPECT_FLOAT_EQ(saved.AttackPercent, bought.AttackPercent);
  EXPECT_FLOAT_EQ(saved.DefensePercent, bought.DefensePercent);
  EXPECT_FLOAT_EQ(saved.HealthPercent, bought.HealthPercent + 7) << "nobody loses what he has";
}

TEST_F(TowerLevelingTest, RanksGoOnBeyondTheLastBandUntilTheirTitlesEnd) {
  const auto titles = int(Get<IConfigService>().Get<TowerLevelingConfig>().ranks.size());
  // The rank is (level - 1) / 15 + 1 in whole numbers, so 75 gives 5 and 76 gives 6. It is kept
  // between 1 and the number of titles.
  struct {
    int level, rank;
  } cases[] = {{-3, 1}, {1, 1}, {15, 1}, {16, 2}, {61, 5}, {75, 5}, {76, 6}, {166, 12}, {1000000, titles}};
  for (auto& [level, rank] : cases) {
    Get<ITowerProgress>().Model().TowerLevelingData.Level = level;
    EXPECT_EQ(Leveling().CurrentRank(), rank) << level;
  }
}

}  // namespace
}  // namespace Game
