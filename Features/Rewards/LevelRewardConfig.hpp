#pragma once
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline Rewards {

struct LevelRewardData {
  int Level = 0;  // as the player sees it
  bool IsCycled = false;
  struct RewardDataConfig RewardConfig;
};
BOOST_DESCRIBE_STRUCT(LevelRewardData, (), (Level, IsCycled, RewardConfig))

// What a won level gives.
struct LevelRewardConfig {
  std::vector<LevelRewardData> Rewards;

  // Beyond the last level of the table its cycled rows come over and over. Nothing for a level without one.
  const LevelRewardData* GetReward(int level) const;
};
BOOST_DESCRIBE_STRUCT(LevelRewardConfig, (), (Rewards))

}  // namespace Game::inline Rewards
