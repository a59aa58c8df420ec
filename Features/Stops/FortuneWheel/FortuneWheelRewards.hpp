#pragma once
#include "Engine/Core/Random.hpp"
#include "Features/Cards/GiveOut/CardsGiveOutStatistic.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelBalanceConfig.hpp"
#include "Features/Stops/StopPrizes.hpp"
#include "Scripts/Modules/RewardSystem/RewardDataType.hpp"

namespace Game::inline Stops {

// One segment of the wheel.
struct FortuneWheelReward {
  RewardData Data;
  float Weight = 0;  // percent
  RewardDataType Type = RewardDataType::None;
  bool IsGrantable = false;  // to the train as it was when the segments were built

  int BoardingPassengersCount() const;
};
using FortuneWheelRewards = std::vector<FortuneWheelReward>;

// Builds the segments for the train as it is. A service of the game's scene.
class FortuneWheelRewardFactory final {
 public:
  static constexpr int SEGMENTS_COUNT = 6;

  // All from the table, or all from the fallback. Without a passenger, a random one can't be won.
  FortuneWheelRewards Create(const FortuneWheelBalanceConfig& config, PassengerType selectedPassenger);
  // The train can still take all that was grantable when they were built.
  bool IsUpToDate(const FortuneWheelRewards& segments) const {
    return std::ranges::all_of(segments, [this](auto& one) { return one.IsGrantable == CanGrant(one); });
  }

 private:
  FortuneWheelReward CreateSegment(const RewardDataConfig& cells, float weight, PassengerType passenger);
  FortuneWheelRewards CreateFallback(PassengerType selectedPassenger);
  bool CanGrant(const FortuneWheelReward& segment) const;

  Inject<StopPrizes> _prizes;
  Inject<ITowerPersistentDataService> _train;
};

// Draws the winner. It lives as long as the program and counts wins by their place on the wheel.
class FortuneWheelWinnerSelector final {
 public:
  static bool HasCandidates(const FortuneWheelRewards& segments);
  // A grantable segment, or -1.
  int Pick(const FortuneWheelRewards& segments, float coef, Random& dice);
  void Reset() { _stats.Clear(); }

 private:
  CardsGiveOutStatistic _stats;
};

}  // namespace Game::inline Stops
