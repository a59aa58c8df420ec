#pragma once
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Stops/Stage/IStagesFactory.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Stops {

// Decides what an adaptive stop point becomes when the train gets there: a train with few passengers finds
// the coin, any other the abandoned place.
class AdaptiveStageService final {
 public:
  // A record with its own station. Nothing, and a line in the log, for a config that allows no stop.
  Task<std::shared_ptr<StageData>> CreateAdaptiveStage(std::shared_ptr<StageData> adaptive);

 private:
  Inject<ITowerPersistentDataService> _train;
  Inject<IStagesFactory> _stagesFactory;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<ILevelContext> _levelContext;
  Inject<IBattleProgress> _battleProgress;
};

}  // namespace Game::inline Stops
