/*
 * Hands out the rewards of a finished stage one after another, and waits after those that really
 * gave something. It must run while the index still names the finished stage, since both
 * BossesSoFar and the check for the last but one stage read it.
 */
#include "Features/Stops/Stage/StageCompletedFlow.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Stops/Stage/StageData.hpp"
#include "Features/Stops/StageKinds.hpp"

namespace Game::inline Stops {
namespace {

constexpr float RewardPause = 0.7f;  // seconds

}  // namespace

int StageCompletedFlow::BossesSoFar() const {
  const auto& stages = _levelContext->CurrentLevelStages;
  // The + 1 takes in the running stage: with bosses at 4 and 9, index 4 gives 1 and index 9 gives
  // 2.
  return int(std::count_if(stages.begin(), stages.begin() + _levelProgressService->CurrentStageIndex() + 1,
                           [](auto& stage) { return stage->stageConfig->StageType() == StageType::boss; }));
}

Task<> StageCompletedFlow::OnStageCompleted(StageType stageType) {
  ILevelRewardService* rewards = _levelRewardService.Get();
  if (const StageKind* kind = FindStageKind(stageType); kind && kind->pause > 0)
    co_await Seconds(kind->pause);
  if (stageType == StageType::boss && rewards && rewards->GiveOutBossGems(BossesSoFar()))
    co_await Seconds(RewardPause);
  if (stageType == StageType::final && rewards) {
    rewards->GiveOutFinalRewards();
    if (rewards->GiveOutCoins()) co_await Seconds(RewardPause);
  }
  // The final stop is next.
  bool isLastButOne =
      _levelProgressService->LastStageIndex() == _levelProgressService->CurrentStageIndex() + 1;
  // With ten stages this is index 8. A boss there pays twice, each time with its own pause.
  if (stageType != StageType::final && isLastButOne && rewards && rewards->GiveOutGems())
    co_await Seconds(RewardPause);
}

}  // namespace Game::inline Stops
