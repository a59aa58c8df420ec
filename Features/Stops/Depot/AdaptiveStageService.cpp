/*
 * Turns an adaptive stop into a real one, either the coin or the abandoned place, and has its
 * station and stage record built. The number of passengers decides which kind is preferred, and
 * the config's list supplies the stage; the other kind steps in when the preferred one is not
 * listed.
 */
#include "Features/Stops/Depot/AdaptiveStageService.hpp"

#include "Features/Stops/StopStageConfigs.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Stops {
namespace {

constexpr int PassengersForAbandonedPlace = 2;

}  // namespace

Task<std::shared_ptr<StageData>> AdaptiveStageService::CreateAdaptiveStage(
    std::shared_ptr<StageData> adaptive) {
  const auto& config = dynamic_cast<const AdaptiveStageConfig&>(*adaptive->stageConfig);
  if (config.AdaptiveStageType != AdaptiveStageType::abandonedPlace_or_flipCoin) {
    Log::Gameplay::Error("Unknown adaptive stage type: {0}", int(config.AdaptiveStageType));
    co_return nullptr;
  }
  // Gives the first listed stage of a type, or null.
  auto first = [&config](StageType type) {
    auto found = std::ranges::find(config.Stages, type, [](auto& stage) { return stage->StageType(); });
    return found != config.Stages.end() ? *found : nullptr;
  };
  // With one passenger the coin stays the first choice; two or more, or a running fight, swap the
  // pair.
  auto chosen = first(StageType::flipCoinStop), other = first(StageType::abandonedPlace);
  // A fight that was interrupted goes on, also if it has cost a passenger.
  if (_battleProgress->Model().AbandonedFightInProgress ||
      _train->PassengersCount() >= PassengersForAbandonedPlace)
    std::swap(chosen, other);
  if (!chosen) chosen = other;
  if (!chosen) {
    Log::Gameplay::Error("An adaptive stop has no stop to become");
    co_return nullptr;
  }

  StopComponent* stop = co_await _stagesFactory->CreateStage(
      *_levelContext->CurrentLevel, _levelProgressService->CurrentStageIndex(),
      _generalProgressService->LevelShowNumber(), *chosen);
  std::shared_ptr<StageData> stage = _stagesFactory->CreateStageData(stop, chosen);
  // CreateStageData is not given the adaptive record, so what was set there for the drive and the
  // first stage is carried over by hand.
  stage->overridenMovingDistance = adaptive->overridenMovingDistance;
  stage->isFirstStage = adaptive->isFirstStage;
  co_return stage;
}

}  // namespace Game::inline Stops
