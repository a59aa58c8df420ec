#pragma once
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline Stops {

struct NewsStandRewardWeight {
  RewardDataConfig reward;
  float weight = 0;         // of winning
  float scratchWeight = 0;  // of being under a cell that doesn't decide the card
};
BOOST_DESCRIBE_STRUCT(NewsStandRewardWeight, (), (reward, weight, scratchWeight))

struct NewsStandScratchCountWeight {
  int count = 0;  // of the scratches that a card takes
  float weight = 0;
};
BOOST_DESCRIBE_STRUCT(NewsStandScratchCountWeight, (), (count, weight))

// Each K says how much earlier cards count in that draw.
struct NewsStandBalanceConfig {
  std::vector<NewsStandRewardWeight> rewards;  // a bar of the card names one by its index
  float rewardsK = 0;
  std::vector<NewsStandScratchCountWeight> scratchCounts;
  float scratchCountsK = 0;
};
BOOST_DESCRIBE_STRUCT(NewsStandBalanceConfig, (), (rewards, rewardsK, scratchCounts, scratchCountsK))

}  // namespace Game::inline Stops
