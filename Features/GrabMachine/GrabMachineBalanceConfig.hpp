#pragma once
#include <string>
#include <vector>

#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline GrabMachine {

struct GrabMachineSingleParams {
  int StartTokensGrant = 2;
  int RewardAdPlaysLimit = 1;  // so often an ad buys one more token at a stop
};
BOOST_DESCRIBE_STRUCT(GrabMachineSingleParams, (), (StartTokensGrant, RewardAdPlaysLimit))

struct GrabMachineRewardWeight {
  float weight = 0;
  RewardDataConfig reward;  // exactly one
};
BOOST_DESCRIBE_STRUCT(GrabMachineRewardWeight, (), (weight, reward))

// What the balls at the places of one priority can hold.
struct GrabMachinePriorityBalance {
  int priority = 0;
  std::vector<GrabMachineRewardWeight> rewards;
};
BOOST_DESCRIBE_STRUCT(GrabMachinePriorityBalance, (), (priority, rewards))

struct GrabMachineBalanceConfig {
  GrabMachineSingleParams singleParams;
  float k = 0;  // how much the earlier balls of a filling count
  std::vector<GrabMachinePriorityBalance> priorities;
};
BOOST_DESCRIBE_STRUCT(GrabMachineBalanceConfig, (), (singleParams, k, priorities))

struct GrabMachinePatternData {
  std::string Name;
  float weight = 0;
};
BOOST_DESCRIBE_STRUCT(GrabMachinePatternData, (), (Name, weight))

struct GrabMachinePatternBalanceConfig {
  std::vector<GrabMachinePatternData> patterns;
  float _k = 0;  // how much earlier sessions count
};
BOOST_DESCRIBE_STRUCT(GrabMachinePatternBalanceConfig, (), (patterns, _k))

}  // namespace Game::inline GrabMachine
