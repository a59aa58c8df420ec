/*
 * Builds the stop of a stage by its kind: a boss through the boss factory, a battle through the
 * tower factory if it has a barricade, and the others from a station template. Null is a normal
 * result and means that the stage has no stop object yet. CreateStageData then ties the stop to
 * its config.
 */
#include "Features/Stops/Stage/StagesFactory.hpp"

#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/Stops/StopStageConfigs.hpp"

namespace Game::inline Stops {

Task<StopComponent*> StagesFactory::CreateStage(LevelData& levelData, int stageIndex, int showNumber,
                                                const IStageConfig& config) {
  if (config.StageType() == StageType::boss) {
    const BossViewConfig& row = _bossFactory->ViewConfigs().Get(_levelContext->Location->Boss);
    const BattleModel& battle = _battleProgress->Model();
    // Only the boss whose stage was saved counts as continued: with 7 saved as the true index, the
    // one at stage 7 does and one at stage 12 doesn't.
    const bool isContinued = battle.SavedCurrentStageIndex > 0 && battle.SavedTrueStageIndex == stageIndex;
    BaseBoss* boss = co_await _bossFactory->CreateBoss(levelData, showNumber, row, isContinued);
    co_return &boss->Object().Get<StopComponent>();
  }
  if (config.StageType() == StageType::enemy) {
    // A battle's config must derive from IEnemyStageConfig, or this cast throws.
    const Template* barricade = _stopStagesViewConfig->ResolveBarricade(
        dynamic_cast<const IEnemyStageConfig&>(config).BarricadeType());
    if (!barricade) co_return nullptr;
    co_return &_enemyTowerFactory->CreateTower(levelData, *barricade, stageIndex, showNumber)
        .Object()
        .Get<StopComponent>();
  }
  const Template* station = nullptr;
  if (auto* passengers = dynamic_cast<const PassengersStopStageConfig*>(&config))
    station = passengers->IsChosenOnArrival()
                  ? nullptr
                  : _stopStagesViewConfig->ResolvePassenger(passengers->passengerType);
  else
    station = _stopStagesViewConfig->ResolveDefault(config.StageType());
  co_return station ? &_stopFactory->Create(levelData, *station) : nullptr;
}

std::shared_ptr<StageData> StagesFactory::CreateStageData(StopComponent* stop,
                                                          std::shared_ptr<const IStageConfig> config) {
  // The other fields keep their defaults, so the caller has to set isFirstStage and the like.
  return std::make_shared<StageData>(StageData{.stageStopObject = stop, .stageConfig = std::move(config)});
}

}  // namespace Game::inline Stops
