/*
 * Builds a level from its number and leaves it in the level context and the tower holder, where
 * other services find it. The one public call runs the three private steps: scenery first, then
 * stages, then tower and pools. They aren't independent, since the stages need the final place of
 * the spawned variant and the tower needs the spawned level.
 */
#pragma once
#include "Features/Enemies/Attack/EnemyBulletsPoolService.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Levels/ICleanUpService.hpp"
#include "Features/Levels/ILevelAudioContext.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/Loading/ILevelLoadingService.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/Levels/TowerFactory.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Features/Stops/Stage/IStagesFactory.hpp"
#include "Scripts/Infrastructure/Scene/GameSceneComponentsProvider.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IViewTemplatesPool.hpp"

namespace Game::inline Levels {

class LevelFactory final : public ILevelFactory {
 public:
  // Destroys the current level, if there is one, before it loads, so a failed load leaves the old
  // level gone. The returned pointer is to the same level that the context holds.
  Task<LevelData*> CreateLevel(int levelShowNumber) override;

 private:
  LevelData& SpawnLevel(const LocationConfig& location);
  // Empties the context's stage list first and closes it with the final place, so it has one entry
  // more than there are configs.
  Task<> BuildStages(LevelData& level, const LevelSequenceService::Stages& configs);
  void InitializeLevel(LevelData& level, const LocationConfig& location);

  Inject<ISceneService<KestrowGameSceneComponentsProvider>> _sceneService;
  Inject<ICleanUpService> _cleanUpService;
  Inject<ILevelLoadingService> _levelLoadingService;
  Inject<LevelSequenceService> _levelSequenceService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<IStagesFactory> _stagesFactory;
  Inject<ILevelContext> _levelContext;
  Inject<ILevelAudioContext> _levelAudioContext;
  Inject<ITowerHolder> _towerHolder;
  Inject<TowerFactory> _towerFactory;
  Inject<CameraFollowService> _cameraFollowService;
  Inject<IAttackPoolService> _attackPoolService;
  Inject<IViewTemplatesPool> _viewTemplatesPool;
  Inject<IEnemyBulletsPoolService> _enemyBulletsPoolService;
  Inject<IReviveService> _reviveService;
};

}  // namespace Game::inline Levels
