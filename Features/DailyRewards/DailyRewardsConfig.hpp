#pragma once

#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline DailyRewards {

struct DailyRewardDayConfig {
  int Day = 0;  // only for the reader: its place in the list counts
  RewardDataConfig Rewards;
};
BOOST_DESCRIBE_STRUCT(DailyRewardDayConfig, (), (Day, Rewards))

struct DailyRewardsConfig {
  int UnlockLevel = 0;
  std::vector<DailyRewardDayConfig> Days;
};
BOOST_DESCRIBE_STRUCT(DailyRewardsConfig, (), (UnlockLevel, Days))

}  // namespace Game::inline DailyRewards
