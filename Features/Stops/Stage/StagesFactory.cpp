#include "Features/Stops/Stage/StagesFactory.hpp"

#include "Features/Stops/StopStageConfigs.hpp"

namespace Game::inline Stops {

Task<StopComponent*> StagesFactory::CreateStage(LevelData& levelData, int /*stageIndex*/, int /*showNumber*/,
                                                const IStageConfig& config) {
  const Template* station = nullptr;
  if (config.StageType() == StageType::enemy)
    station = _stopStagesViewConfig->ResolveBarricade(
        dynamic_cast<const IEnemyStageConfig&>(config).BarricadeType());
  else if (auto* passengers = dynamic_cast<const PassengersStopStageConfig*>(&config))
    station = passengers->IsChosenOnArrival()
                  ? nullptr
                  : _stopStagesViewConfig->ResolvePassenger(passengers->passengerType);
  else
    station = _stopStagesViewConfig->ResolveDefault(config.StageType());
  co_return station ? &_stopFactory->Create(levelData, *station) : nullptr;
}

std::shared_ptr<StageData> StagesFactory::CreateStageData(StopComponent* stop,
                                                          std::shared_ptr<const IStageConfig> config) {
  return std::make_shared<StageData>(StageData{.stageStopObject = stop, .stageConfig = std::move(config)});
}

}  // namespace Game::inline Stops
