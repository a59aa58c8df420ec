#pragma once
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline Stops {

struct SlotMachineOutcomeWeight {
  std::string reward;  // the name of a cell of a reward row
  int matchCount = 0;  // so many reels show that row
  float weight = 0;
  int countParam = 0;  // as if it had dropped so often already
};
BOOST_DESCRIBE_STRUCT(SlotMachineOutcomeWeight, (), (reward, matchCount, weight, countParam))

struct SlotMachineRewardWeight {
  RewardDataConfig reward;  // what one reel pays
  float weight = 0;         // on the reels that the outcome leaves free
  float jackpotMult = 0;    // when all three show it
};
BOOST_DESCRIBE_STRUCT(SlotMachineRewardWeight, (), (reward, weight, jackpotMult))

// All three numbers count from 1.
struct SlotMachineScriptedSpin {
  int level = 0, stage = 0, spin = 0;
  std::vector<std::string> reels;  // three names of cells
};
BOOST_DESCRIBE_STRUCT(SlotMachineScriptedSpin, (), (level, stage, spin, reels))

struct SlotMachineBalanceConfig {
  std::vector<SlotMachineOutcomeWeight> outcomes;
  std::vector<SlotMachineRewardWeight> rewards;
  std::vector<SlotMachineScriptedSpin> scriptedSpins;
  float outcomeK = 0, rewardM = 0;  // how much earlier drops count
  int gameCountParam = 0;           // as if so many games had been played already
};
BOOST_DESCRIBE_STRUCT(SlotMachineBalanceConfig, (),
                      (outcomes, rewards, scriptedSpins, outcomeK, rewardM, gameCountParam))

}  // namespace Game::inline Stops
