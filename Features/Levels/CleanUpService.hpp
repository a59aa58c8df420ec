/*
 * Takes a run apart by calling the services that hold its pieces. CleanUp is the whole way down
 * and uses DestroyLevel as one of its steps. DestroyLevel alone stops the game logic and removes
 * the tower view and the current level, but empties no pool. ReturnPooled runs within it, while
 * the level object still stands.
 */
#pragma once
#include "Features/Aim/TapAimService.hpp"
#include "Features/BoosterButton/EnergyGenerationService.hpp"
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Enemies/Attack/EnemyBulletsPoolService.hpp"
#include "Features/Enemies/Factory/LevelAreaService.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/Levels/ICleanUpService.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/Passengers/Effects/IPassengerResolver.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IViewTemplatesPool.hpp"

namespace Game::inline Levels {

class CleanUpService final : public ICleanUpService {
 public:
  void CleanUp() override;
  // Can be called with no current level: the logic is still stopped and the tower view destroyed,
  // and the rest is skipped.
  void DestroyLevel() override;

 private:
  // Must come before the level is destroyed, since borrowed objects still below it would go with
  // it.
  void ReturnPooled();

  InGame<TapAimService> _tapAimService;
  InGame<IGameUIHolder> _gameUIHolder;
  InGame<ILevelFinishProgressHandler> _levelFinishProgressHandler;
  InGame<ITowerViewService> _towerViewService;
  InGame<ILevelContext> _levelContext;
  InGame<ILevelStagesController> _levelStagesController;
  InGame<ILevelProgressService> _levelProgressService;
  InGame<EnergyGenerationService> _energyGenerationService;
  InGame<IEnemyBulletsPoolService> _enemyBulletsPoolService;
  InGame<IPassengerResolver> _passengerResolver;
  InGame<ICardsRuntimeShowFlow> _cardsRuntimeShowFlow;
  InGame<ICardChoicePanelController> _cardChoicePanelController;
  Inject<IAttackPoolService> _attackPoolService;
  Inject<IViewTemplatesPool> _viewTemplatesPool;
  Inject<IBulletsService> _bulletsService;
  Inject<IEnemyRuntimeRegistry> _enemyRuntimeRegistry;
  Inject<LevelAreaService> _levelAreaService;
};

}  // namespace Game::inline Levels
