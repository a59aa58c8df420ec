/*
 * Checks the blocks that are offered to the player: their rarities, slots and repetition, the
 * premium block and the effect of the train's length. Chances are tested by drawing many times,
 * with seeded dice where the result is compared with shares or repeated. The last test puts its
 * own weights into the table, so that the probabilities can be calculated exactly.
 */
#include "Features/BlockSelection/BlockProbabilityHandler.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

struct BlockOffersTest : TrainTest {
  const BlockDataConfig& Block(int id) {
    return Get<IBlockConfigService>().GetBlockConfigByID(id)->BlockDataConfig;
  }
  // BlockSlotType::None asks for no particular slot.
  std::vector<int> Offer(BlockSlotType slot = BlockSlotType::None) {
    return Get<BlockProbabilityHandler>().GetBlockIDs(slot);
  }
};

TEST_F(BlockOffersTest, StayNearTheirSharesAndNeverShowABlockTwice) {
  constexpr int Offers = 10000;
  std::map<BlockRarityType, int> drawn;
  std::vector<std::vector<int>> first, again;
  world.Dice().Seed(7);
  for (int i = 0; i < Offers; ++i) {
    first.push_back(Offer());
    // Has to hold for every offer, so the first repeated block ends the test.
    ASSERT_NE(first.back()[0], first.back()[1]);
    for (int id : first.back()) ++drawn[Block(id).RarityType];
  }
  auto& table = Get<IConfigService>().Get<BlocksProbabilityConfig>();
  float sum = 0;
  // The weights need not add up to 100, so they are divided by their sum. Each offer counts two
  // blocks, hence 2 * Offers, and a share may be off by one percentage point.
  for (auto& [rarity, weight] : table.BaseWeights.at(1)) sum += weight;
  for (auto& [rarity, weight] : table.BaseWeights.at(1))
    EXPECT_NEAR(100.0 * drawn[rarity] / (2 * Offers), 100 * weight / sum, 1) << EnumName(rarity);

  // A fresh start with the same seed must repeat the whole sequence, so nothing but the dice may
  // decide an offer.
  Restart();
  world.Dice().Seed(7);
  for (int i = 0; i < Offers; ++i) again.push_back(Offer());
  EXPECT_EQ(first, again);
}

TEST_F(BlockOffersTest, HaveTheSlotThatIsAskedForWhereThereIsOne) {
  for (int i = 0; i < 1000; ++i)
    for (int id : Offer(BlockSlotType::Weapon))
      EXPECT_TRUE(std::ranges::count(Block(id).SlotType, BlockSlotType::Weapon) ||
                  Block(id).RarityType == BlockRarityType::Legendary)
          << id;  // the second of two legendary blocks may have only seats
}

TEST_F(BlockOffersTest, ThePremiumBlockIsNoLessRareThanTheOthers) {
  auto& handler = Get<BlockProbabilityHandler>();
  std::set<int> seen;
  for (int i = 0; i < 300; ++i) seen.insert(handler.GetPremiumBlockID({2, 3}));
  // The set is sorted, so the order is fixed, and 300 draws are enough to meet all three blocks.
  EXPECT_THAT(seen, testing::ElementsAre(24, 32, 33));
  for (int i = 0; i < 300; ++i) {
    // The comparison relies on the enum's values rising with rarity.
    EXPECT_GE(Block(handler.GetPremiumBlockID({2, 9})).RarityType, BlockRarityType::Epic);
    EXPECT_EQ(handler.GetPremiumBlockID({2, 12}), 33);
  }
}

TEST_F(BlockOffersTest, LongerTrainsGetRarerBlocks) {
  using enum BlockRarityType;
  auto& table = EditTable<BlocksProbabilityConfig>(*container);
  table.BlocksProbabilityParams.KCoef = 0.5f;
  table.BaseWeights = {{1, {{Common, 62}, {Rare, 38}}}, {2, {{Common, 34}, {Rare, 66}}}};
  auto& train = Get<ITowerPersistentDataService>();
  auto& truck = *Get<IBlockConfigService>().GetBlockConfigByID(4);
  auto common = [&] { return Get<BlockProbabilityService>().GetProbability().at(Common); };
  // The result follows (share + K * (share - dropped)) * 100. Before any drop, dropped is 0, so
  // 0.62 becomes 0.93, or 62 * 1.5 = 93.
  EXPECT_FLOAT_EQ(common(), 62 * 1.5f);
  train.SaveBlockData(train.CreateBlockData(truck, true));
  EXPECT_FLOAT_EQ(common(), 62 * 1.5f);
  // One saved block still uses the first row of weights. Seven more bring the second, with 34 *
  // 1.5 = 51.
  for (int i = 0; i < 7; ++i) train.SaveBlockData(train.CreateBlockData(truck, false));
  EXPECT_FLOAT_EQ(common(), 34 * 1.5f);
  Get<BlockProbabilityService>().RecordDrop(Common);
  // The recorded drop was common, so dropped is 1: 0.34 - 0.33 = 0.01, which makes another common
  // block very unlikely.
  EXPECT_FLOAT_EQ(common(), (0.34f + 0.5f * (0.34f - 1)) * 100);
}

}  // namespace
}  // namespace Game
