#include "Features/Stops/Stage/StageCompletedFlow.hpp"

#include "Engine/World/Waits.hpp"

namespace Game::inline Stops {
namespace {

constexpr float StopPause = 0.5f, RewardPause = 0.7f;

}  // namespace

Task<> StageCompletedFlow::OnStageCompleted(StageType stageType) {
  ILevelRewardService* rewards = _levelRewardService.Get();
  switch (stageType) {
    case StageType::passengersStop:
    case StageType::fortuneWheel:
    case StageType::abandonedPlace:
      co_await Seconds(StopPause);
      break;
    case StageType::final:
      if (!rewards) break;
      rewards->GiveOutFinalRewards();
      if (rewards->GiveOutCoins()) co_await Seconds(RewardPause);
      break;
    default:
      break;
  }
  // The final stop is next.
  bool isLastButOne =
      _levelProgressService->LastStageIndex() == _levelProgressService->CurrentStageIndex() + 1;
  if (stageType != StageType::final && isLastButOne && rewards && rewards->GiveOutGems())
    co_await Seconds(RewardPause);
}

}  // namespace Game::inline Stops
