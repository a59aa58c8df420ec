#pragma once
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline Cards {

// What the reward slots of carriers hold.
struct EnemyDropBalanceConfig {
  std::vector<RewardDataConfig> Rewards;

  const RewardDataConfig* TryGetReward(int index) const {
    return index >= 0 && size_t(index) < Rewards.size() ? &Rewards[size_t(index)] : nullptr;
  }
};
BOOST_DESCRIBE_STRUCT(EnemyDropBalanceConfig, (), (Rewards))

}  // namespace Game::inline Cards
