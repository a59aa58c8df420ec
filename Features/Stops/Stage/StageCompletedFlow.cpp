#include "Features/Stops/Stage/StageCompletedFlow.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Stops/StageKinds.hpp"

namespace Game::inline Stops {
namespace {

constexpr float RewardPause = 0.7f;  // seconds

}  // namespace

Task<> StageCompletedFlow::OnStageCompleted(StageType stageType) {
  ILevelRewardService* rewards = _levelRewardService.Get();
  if (const StageKind* kind = FindStageKind(stageType); kind && kind->pause > 0)
    co_await Seconds(kind->pause);
  if (stageType == StageType::boss && rewards && rewards->GiveOutBossGems()) co_await Seconds(RewardPause);
  if (stageType == StageType::final && rewards) {
    rewards->GiveOutFinalRewards();
    if (rewards->GiveOutCoins()) co_await Seconds(RewardPause);
  }
  // The final stop is next.
  bool isLastButOne =
      _levelProgressService->LastStageIndex() == _levelProgressService->CurrentStageIndex() + 1;
  if (stageType != StageType::final && isLastButOne && rewards && rewards->GiveOutGems())
    co_await Seconds(RewardPause);
}

}  // namespace Game::inline Stops
