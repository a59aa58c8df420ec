#pragma once
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline Stops {

struct FortuneWheelRewardWeight {
  RewardDataConfig Reward;  // exactly one
  float weight = 0;         // percent
};
BOOST_DESCRIBE_STRUCT(FortuneWheelRewardWeight, (), (Reward, weight))

struct FortuneWheelBalanceConfig {
  float coef = 0;                                 // how much earlier wins count
  std::vector<FortuneWheelRewardWeight> rewards;  // six, in the order of the segments
};
BOOST_DESCRIBE_STRUCT(FortuneWheelBalanceConfig, (), (coef, rewards))

}  // namespace Game::inline Stops
