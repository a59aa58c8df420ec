#pragma once
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline Stops {

struct AdBreakBalanceConfig {
  RewardDataConfig Reward;
  int showOnlyAfterStage = 0;  // the first stage, from 1, that a break may follow
};
BOOST_DESCRIBE_STRUCT(AdBreakBalanceConfig, (), (Reward, showOnlyAfterStage))

}  // namespace Game::inline Stops
