/*
 * Checks the draws of the chance games: shares over many draws, the pull that past results have on
 * the next one, and the scripted, refused and paired cases. The generators get their table,
 * statistics and dice as arguments, so a test can set a history and read what was counted. Where a
 * history counts, an option drawn more often than its weight says loses weight, and one that lags
 * behind gains.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Features/Stops/Abandoned/AbandonedChests.hpp"
#include "Features/Stops/FlipCoin/FlipCoinStageController.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelRewards.hpp"
#include "Features/Stops/NewsStand/NewsStandOutcomeGenerator.hpp"
#include "Features/Stops/Passengers/PassengerUnlockLevelsData.hpp"
#include "Features/Stops/SlotMachine/SlotMachineOutcomeGenerator.hpp"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::FloatNear;
using Reels3 = SlotMachineOutcomeGenerator;

// At even chances 4000 draws scatter by about 0.008, so the tolerance of 0.025 is three times
// that. The dice have a fixed seed, and the result is the same at each run.
constexpr int ManyDraws = 4000;

RewardDataConfig Cells(std::string name, std::string text) { return {{{std::move(name), std::move(text)}}}; }

// The part of the draws that gives each number from 0.
std::vector<float> SharesOf(size_t options, const std::function<int()>& draw) {
  // A draw outside the options throws at shares.at and isn't lost silently.
  std::vector<float> shares(options);
  for (int i = 0; i < ManyDraws; ++i) shares.at(size_t(draw())) += 1.0f / ManyDraws;
  return shares;
}
auto AreAbout(std::vector<float> shares) { return testing::Pointwise(FloatNear(0.025f), shares); }

struct ChanceGamesTest : testing::Test {
  ConsoleRecorder console;
  Random dice{7};
  // An outcome names a reward, how many reels show it, its weight and a prior count: 5, 3 and 2
  // give shares of 0.5, 0.3 and 0.2. The last number of a reward multiplies three alike, where 0
  // means no multiplier.
  SlotMachineBalanceConfig reels{
      .outcomes = {{"SoftCurrency", 1, 5, 0}, {"Gem", 2, 3, 0}, {"Gears", 3, 2, 0}},
      .rewards = {{Cells("SoftCurrency", "10"), 1, 2.5f},
                  {Cells("Gem", "1"), 1, 0},
                  {Cells("Gears", "5"), 0, 0.5f}},
      .outcomeK = 0.5f,
      .rewardM = 0.5f};
  SlotMachineStatsData reelStats;
  NewsStandBalanceConfig news{.rewards = {{{}, 6, 1}, {{}, 3, 0}, {{}, 1, 1}},
                              .rewardsK = 0.5f,
                              .scratchCounts = {{1, 1}, {6, 1}, {9, 1}}};
  // Each bar names a reward and the scratches that fill it; then come the cells of the card and
  // the number of sprites.
  NewsStandBoard board{{{0, 3}, {1, 3}, {2, 3}}, 9, 3};
  NewsStandStatsData newsStats;
};

TEST_F(ChanceGamesTest, APickSkipsWhatHasNoWeightAlsoAtBothEnds) {
  // The weights add up to 10, the negative one counting as none. Index 1 covers rolls below 5 and
  // index 3 the rest, including 10 itself, which must not slip on to the empty last place.
  const float weights[] = {0, 5, -1, 5, 0};
  for (auto [roll, index] : {std::pair(0.0f, 1), {4.9f, 1}, {5.0f, 3}, {10.0f, 3}})
    EXPECT_EQ(GameplayTools::Pick(weights, [roll](float) { return roll; }), index) << roll;
  EXPECT_EQ(GameplayTools::Pick(std::span(weights, 1), {}), -1);
}

TEST_F(ChanceGamesTest, EachGameKeepsTheSharesOfItsTable) {
  // Only the third outcome shows three reels alike of index 2, with weight 2 of 10.
  EXPECT_THAT(
      SharesOf(2, [&] { return std::ranges::count(Reels3::RollGame(reels, reelStats, {}, dice), 2) == 3; }),
      AreAbout({0.8f, 0.2f}));
  EXPECT_NEAR(reelStats.outcomeDrops["SoftCurrency_1"], 0.5 * ManyDraws, 0.025 * ManyDraws);
  EXPECT_NEAR(reelStats.outcomeDrops["Gem_2"], 0.3 * ManyDraws, 0.025 * ManyDraws);

  EXPECT_THAT(
      SharesOf(3, [&] { return NewsStandOutcomeGenerator::DrawCard(news, board, newsStats, dice).back(); }),
      AreAbout({0.6f, 0.3f, 0.1f}));

  CardsGiveOutStatistic tosses;
  const FlipCoinBalanceConfig coin{.coef = 0.5f,
                                   .results = {{FlipCoinResult::loss, 70}, {FlipCoinResult::win, 30}}};
  EXPECT_THAT(SharesOf(2, [&] { return FlipCoinPanelController::RollWin(coin, tosses, dice); }),
              AreAbout({0.7f, 0.3f}));
  EXPECT_THAT(SharesOf(2, [&] { return FlipCoinPanelController::RollWin({}, tosses, dice); }),
              AreAbout({0.5f, 0.5f}));

  FortuneWheelWinnerSelector wheel;
  FortuneWheelRewards segments;
  for (float weight : {50, 0, 30, 20}) segments.push_back({.Weight = weight, .IsGrantable = true});
  EXPECT_THAT(SharesOf(4, [&] { return wheel.Pick(segments, 0.5f, dice); }), AreAbout({0.5f, 0, 0.3f, 0.2f}));
  // Its 50 leaves the sum, so 30 and 20 of 50 become 0.6 and 0.4.
  segments[0].IsGrantable = false;
  EXPECT_THAT(SharesOf(4, [&] { return wheel.Pick(segments, 0, dice); }), AreAbout({0, 0, 0.6f, 0.4f}));

  AbandonedChestLuckSelector chests;
  const AbandonedChestsBalanceConfig table{0.5f, {{1, 1, 65}}};
  EXPECT_THAT(SharesOf(2, [&] { return chests.RollLuck(1, table, dice); }), AreAbout({0.35f, 0.65f}));
  // Rarity 4 has no row in the table, so there is no luck at all.
  EXPECT_THAT(SharesOf(2, [&] { return chests.RollLuck(4, table, dice); }), AreAbout({1, 0}));
}

TEST_F(ChanceGamesTest, AHistoryMovesTheWeights) {
  // Three wins and a loss at even chances.
  CardsGiveOutStatistic lucky;
  // Wins are 3 of 4, so their weight goes from 50 to 50 + (50 - 75) = 25 and that of the loss to
  // 75.
  lucky.RestoreCounts({{0, 1}, {1, 3}});
  EXPECT_THAT(SharesOf(2,
                       [&] {
                         // A copy for each draw: the draws are counted too and would soon even out
                         // the history under test.
                         CardsGiveOutStatistic stats = lucky;
                         return FlipCoinPanelController::RollWin(
                             {.coef = 1, .results = {{FlipCoinResult::loss, 50}, {FlipCoinResult::win, 50}}},
                             stats, dice);
                       }),
              AreAbout({0.75f, 0.25f}));
  EXPECT_THAT(SharesOf(2,
                       [&] {
                         AbandonedChestLuckSelector chests;
                         chests.GetStats(0) = lucky;
                         return chests.RollLuck(0, {1, {{0, 0, 50}}}, dice);
                       }),
              AreAbout({0.75f, 0.25f}));
  // The weights are brought to a sum of 100 first: 2 and 2 become 50 and 50, and the counts 3 and
  // 1 turn them into 25 and 75.
  EXPECT_THAT(NewsStandOutcomeGenerator::ApplyPity(std::array{2.0f, 2.0f}, std::array{3, 1}, 1),
              ElementsAre(25, 75));

  // The wheel counts places: what has won the only spin so far can't win the next.
  const FortuneWheelRewards halves(2, {.Weight = 50, .IsGrantable = true});
  for (int i = 0; i < 20; ++i) {
    FortuneWheelWinnerSelector wheel;
    int first = wheel.Pick(halves, 1, dice);
    EXPECT_EQ(wheel.Pick(halves, 1, dice), 1 - first);
  }

  // The reels divide by games, count priors, and keep a tenth for every filler.
  reels.outcomes[1].countParam = 2, reels.gameCountParam = 6;
  reelStats = {{{"SoftCurrency_1", 4}}, {{"SoftCurrency=10", 6}, {"Gem=1", 1}}};
  // The 4 games and the prior 6 make 10. SoftCurrency had 4 of 10 where 5 were due, so it gets 5 +
  // 0.5 * (5 - 4) = 5.5. Gem counts its prior 2: 3 + 0.5 * (3 - 2) = 3.5. Gears had none: 2 + 0.5
  // * 2 = 3.
  EXPECT_THAT(Reels3::ApplyOutcomePity(reels, reelStats, 4), AreAbout({5.5f, 3.5f, 3}));
  // Here the drops are divided by the 4 games alone. Gem: 1 + 0.5 * (1 - 2 * 1/4) = 1.25.
  // SoftCurrency, with 6 drops, falls to 0, and Gears starts there; both are lifted to a tenth of
  // the weight sum 2, which is 0.2.
  EXPECT_THAT(Reels3::ApplyRewardPity(reels, reelStats, 4), AreAbout({0.2f, 1.25f, 0.2f}));
}

TEST_F(ChanceGamesTest, EveryReelPaysAndThreeAlikeAreMultiplied) {
  using Sums = OrderedMap<CurrencyType, int>;
  using enum CurrencyType;
  reels.rewards[0].reward.Rewards["Oiler"] = "2";
  // Three alike pay three times the reward times its multiplier: 10 * 3 * 2.5 = 75, and the Oiler
  // beside it 2 * 3 * 2.5 = 15. Gears give 7.5, rounded to 8. Two alike are simply paid twice.
  for (const auto& [prizes, sums] :
       {std::pair<Reels3::Prizes, Sums>{{1, 0, 1}, {{Gem, 2}, {SoftCurrency, 10}, {Oiler, 2}}},
        {{0, 0, 0}, {{SoftCurrency, 75}, {Oiler, 15}}},
        {{1, 1, 1}, {{Gem, 3}}},
        {{2, 2, 2}, {{Gears, 8}}}})
    EXPECT_EQ(Reels3::HandleResult(reels, prizes).GroupCurrency(), sums) << testing::PrintToString(prizes);
}

TEST_F(ChanceGamesTest, AScriptedSpinIsCountedAndABadOneIsRolled) {
  reels.scriptedSpins = {{2, 6, 1, {"Gem", "Gears", "Gem"}},
                         {3, 6, 1, {"Gears", "Gears", "Gears"}},
                         {4, 6, 1, {"Gem", "Pearl", "Gem"}},
                         {5, 6, 1, {"Gem"}}};
  EXPECT_THAT(Reels3::RollGame(reels, reelStats, {2, 6, 1}, dice), ElementsAre(1, 2, 1));
  EXPECT_THAT(Reels3::RollGame(reels, reelStats, {3, 6, 1}, dice), ElementsAre(2, 2, 2));
  using Drops = OrderedMap<std::string, int>;
  // Counted as if rolled: Gem twice in one spin is Gem_2, and Gears come once there and three
  // times in the next, 4 in all. The check stands before the random spins, which would add to it.
  EXPECT_EQ(reelStats.outcomeDrops, (Drops{{"Gem_2", 1}, {"Gears_3", 1}}));
  EXPECT_EQ(reelStats.rewardDrops, (Drops{{"Gem=1", 2}, {"Gears=5", 4}}));

  for (int level : {4, 5}) Reels3::RollGame(reels, reelStats, {level, 6, 1}, dice);
  EXPECT_TRUE(console.Has("unknown reward <Pearl>; rolling randomly"));
  EXPECT_TRUE(console.Has("expected 3 reels, found 1"));

  // With a single reward left all reels must show it, whichever outcome is drawn.
  reels.rewards.resize(1);
  EXPECT_THAT(Reels3::RollGame(reels, reelStats, {}, dice), ElementsAre(0, 0, 0));
}

TEST_F(ChanceGamesTest, OnlyTheLastScratchFillsABar) {
  // The bar that loses may get one scratch less than its target, here 2, 2 and 0. If bar 2 wins, a
  // card has 1 to 1 + 2 + 2 = 5 scratches; if bar 0 or 1 wins, 3 to 3 + 2 + 0 = 5. The wished 1, 6
  // and 9 are cut to these limits, hence 1, 3 and 5.
  board.bars[2].target = 1;
  std::set<size_t> lengths;
  for (int i = 0; i < 500; ++i) {
    std::vector<int> card = NewsStandOutcomeGenerator::DrawCard(news, board, newsStats, dice);
    lengths.insert(card.size());
    for (const NewsStandBoard::Bar& bar : board.bars)
      if (bar.rewardIndex == card.back())
        ASSERT_EQ(std::ranges::count(card, bar.rewardIndex), bar.target);
      else
        ASSERT_LT(std::ranges::count(card, bar.rewardIndex), bar.target);
  }
  EXPECT_THAT(lengths, ElementsAre(1, 3, 5));
}

TEST_F(ChanceGamesTest, ABoardThatCanNotBePlayedIsRefusedAndNotCounted) {
  // Each board breaks one rule and keeps the others, so the message shows which check spoke. Index
  // 3, for example, comes with 4 sprites, or the sprites might be blamed.
  for (const auto& [bad, told] : {std::pair<NewsStandBoard, const char*>{{{}, 9, 3}, "No progress bars"},
                                  {{{{3, 3}}, 9, 4}, "RewardIndex 3 is out of config rewards range (0..2)"},
                                  {{{{0, 0}}, 9, 3}, "has no slots"},
                                  {{{{0, 3}}, 0, 3}, "No cells"},
                                  {{{{2, 3}}, 9, 2}, "only 2 sprites"},
                                  {{{{0, 3}, {1, 5}}, 4, 3}, "Only 4 cells for a bar of 5"}}) {
    EXPECT_THAT(NewsStandOutcomeGenerator::DrawCard(news, bad, newsStats, dice), testing::IsEmpty()) << told;
    EXPECT_TRUE(console.Has(told)) << told;
  }
  EXPECT_TRUE(newsStats.rewardDrops.empty());
}

TEST_F(ChanceGamesTest, EachSearcherGetsTheNearestFreeChest) {
  using Pairs = std::vector<std::pair<size_t, int>>;
  auto pair = [](std::vector<int> chestIndexes, std::vector<int> rarities) {
    AbandonedChestsBalanceConfig config;
    for (int rarity : rarities) config.rarities.push_back({rarity, 0, 50});
    Pairs pairs;
    for (const ChestSearcher& one : PairWithChests(chestIndexes, config))
      pairs.emplace_back(one.passenger, one.chest.chestRarity);
    return pairs;
  };
  // All three want rarity 2. The first gets it, the second the lower neighbour 1 and the third 3;
  // the result is ordered by chest, not by passenger.
  EXPECT_EQ(pair({2, 2, 2}, {3, 1, 2}), (Pairs{{1, 1}, {0, 2}, {2, 3}}));
  // Passenger 2 goes without: chests 0 and 1 are taken, and the next free one is two away, which
  // is too far.
  EXPECT_EQ(pair({0, 0, 0, 4}, {0, 1, 2, 3, 4}), (Pairs{{0, 0}, {1, 1}, {3, 4}}));
  EXPECT_EQ(pair({0, 0}, {5}), Pairs());
  EXPECT_EQ(pair({0}, {}), Pairs());
}

TEST_F(ChanceGamesTest, ThePassengerWhoIsDueLongestComesFirst) {
  using enum PassengerType;
  const PassengerUnlockLevelsData table{
      {{angel, 0}, {none, 1}, {thor, 5}, {ninja, 3}, {diver, 3}, {barman, 1}}};
  auto isBarman = [](PassengerType type) { return type == barman; };
  // Thor is due at 5, ninja and diver at 3, and the earlier row wins the tie. Barman is ruled out
  // by the function, none and the angel with level 0 by the table itself, so at level 2 nobody is
  // left.
  EXPECT_EQ(table.FirstSkipped(9, isBarman), ninja);
  EXPECT_EQ(table.FirstSkipped(2, isBarman), std::nullopt);
}

}  // namespace
}  // namespace Game
