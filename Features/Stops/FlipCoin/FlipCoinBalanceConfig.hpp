#pragma once
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline Stops {

enum class FlipCoinResult { none = 0, win = 1, loss = 2 };

struct FlipCoinResultWeight {
  FlipCoinResult result = FlipCoinResult::none;
  float weight = 0;  // percent
};
BOOST_DESCRIBE_STRUCT(FlipCoinResultWeight, (), (result, weight))

struct FlipCoinBalanceConfig {
  float coef = 0;           // how much earlier tosses count
  RewardDataConfig reward;  // of a won toss
  std::vector<FlipCoinResultWeight> results;
};
BOOST_DESCRIBE_STRUCT(FlipCoinBalanceConfig, (), (coef, reward, results))

}  // namespace Game::inline Stops
