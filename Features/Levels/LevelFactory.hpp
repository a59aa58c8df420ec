#pragma once
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Levels/Factories/TowerFactory.hpp"
#include "Features/Levels/ICleanUpService.hpp"
#include "Features/Levels/ILevelAudioContext.hpp"
#include "Features/Levels/ILevelContext.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Scripts/Infrastructure/Scene/GameSceneComponentsProvider.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"

namespace Game::inline Levels {

class LevelFactory final : public ILevelFactory {
 public:
  LevelFactory();
  Task<LevelData*> CreateLevel(int levelShowNumber) override;

 private:
  const LocationConfig& GetLocation(int levelShowNumber) const;
  LevelData& SpawnLevel(const LocationConfig& location);
  void InitializeLevel(LevelData& level, const LocationConfig& location);
  void CreateNewTower(Tower& tower);

  const LocationsConfig _locations;
  Inject<ISceneService<KestrowGameSceneComponentsProvider>> _sceneService;
  Inject<ICleanUpService> _cleanUpService;
  Inject<ILevelContext> _levelContext;
  Inject<ILevelAudioContext> _levelAudioContext;
  Inject<ITowerHolder> _towerHolder;
  Inject<TowerFactory> _towerFactory;
  Inject<TowerBuilderService> _towerBuilderService;
  Inject<ITowerPersistentDataService> _towerPersistentDataService;
  Inject<IBlockConfigService> _blockConfigService;
  Inject<CameraFollowService> _cameraFollowService;
};

}  // namespace Game::inline Levels
