#pragma once
#include <array>
#include <span>

#include "Engine/Core/Random.hpp"
#include "Features/Stops/SlotMachine/SlotMachineBalanceConfig.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline Stops {

// What the reels stop at and what that pays. The table must have outcomes and reward rows.
struct SlotMachineOutcomeGenerator {
  static constexpr int SlotsCount = 3;
  using Prizes = std::array<int, SlotsCount>;  // indexes of reward rows, in the order of the reels

  struct Spin {
    int level = 0, stage = 0, number = 1;  // from 1
  };

  // The scripted result of this spin, else a random one. Either is counted in `stats`.
  static Prizes RollGame(const SlotMachineBalanceConfig& config, SlotMachineStatsData& stats, Spin spin,
                         Random& dice);
  // Every reel pays its row; three alike are multiplied.
  static RewardData HandleResult(const SlotMachineBalanceConfig& config, const Prizes& prizes);
  static bool IsJackpot(const SlotMachineBalanceConfig& config, const Prizes& prizes);

  // The weights after the drops so far. Both divide drops by games.
  static std::vector<float> ApplyOutcomePity(const SlotMachineBalanceConfig& config,
                                             const SlotMachineStatsData& stats, int gameCount);
  static std::vector<float> ApplyRewardPity(const SlotMachineBalanceConfig& config,
                                            const SlotMachineStatsData& stats, int gameCount);

  // The keys of the saved statistics: "Gem_2" and "SoftCurrency=150".
  static std::string OutcomeKey(const SlotMachineOutcomeWeight& outcome);
  static std::string RewardKey(const SlotMachineRewardWeight& row);
};

}  // namespace Game::inline Stops
