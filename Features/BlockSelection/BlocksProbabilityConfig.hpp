#pragma once
#include "Features/BlockSelection/BlockSlotLayout.hpp"

namespace Game::inline BlockSelection {

// How much what was drawn too seldom catches up: 0 is not at all.
struct BlocksProbabilityParams {
  float KCoef = 0;
  float PremiumKCoef = 0;
  float SlotTypeKCoef = 0;
};
BOOST_DESCRIBE_STRUCT(BlocksProbabilityParams, (), (KCoef, PremiumKCoef, SlotTypeKCoef))

// How likely a card shows a block of each kind, in percent.
struct BlocksProbabilityConfig {
  using Row = OrderedMap<BlockRarityType, float>;

  struct BlocksProbabilityParams BlocksProbabilityParams;
  // By the number of blocks on the train, the main one included. Each row names the rarities that can come.
  OrderedMap<int, Row> BaseWeights, PremiumBaseWeights;
  OrderedMap<BlockSlotLayoutType, float> SlotTypeWeights;
};
BOOST_DESCRIBE_STRUCT(BlocksProbabilityConfig, (),
                      (BlocksProbabilityParams, BaseWeights, PremiumBaseWeights, SlotTypeWeights))

}  // namespace Game::inline BlockSelection
