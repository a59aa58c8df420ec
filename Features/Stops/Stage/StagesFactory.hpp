/*
 * Declares the factory that picks the maker of a stop by the kind of its stage, with the services
 * it draws on.
 */
#pragma once
#include "Features/Bosses/BossFactory.hpp"
#include "Features/Stops/Stage/IStagesFactory.hpp"
#include "Features/Stops/Stage/IStopFactory.hpp"
#include "Features/Stops/StopStagesViewConfig.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"

namespace Game::inline Stops {

class StagesFactory final : public IStagesFactory {
 public:
  // A coroutine with reference parameters: levelData and config aren't copied, so both must live
  // until the task is over. The pointer it gives may be null and brings no ownership.
  Task<StopComponent*> CreateStage(LevelData& levelData, int stageIndex, int showNumber,
                                   const IStageConfig& config) override;
  std::shared_ptr<StageData> CreateStageData(StopComponent* stop,
                                             std::shared_ptr<const IStageConfig> config) override;

 private:
  Inject<StopStagesViewConfig> _stopStagesViewConfig;
  Inject<IStopFactory> _stopFactory;
  Inject<IEnemyTowerFactory> _enemyTowerFactory;
  Inject<IBossFactory> _bossFactory;
  Inject<ILevelContext> _levelContext;
  Inject<IBattleProgress> _battleProgress;
};

}  // namespace Game::inline Stops
