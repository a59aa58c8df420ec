/*
 * Declares the state that GameLoopState enters when the run is lost or given up. Its helpers split
 * the work into steps that Enter calls in a fixed order, and they share no fields but the injected
 * services. What tells a leaving from a death comes in through the level session state.
 */
#pragma once
#include "Features/BoosterButton/IBoostersPanelController.hpp"
#include "Features/EnemyLoot/EnemyLootDropper.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/Levels/ILevelSessionState.hpp"
#include "Features/Levels/Loading/LobbyPictures.hpp"
#include "Features/Passengers/Effects/IPassengerResolver.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/Features/Panels/LevelResult/ILevelResultPanelProvider.hpp"
#include "Scripts/GeneralServices/Analytics/IAnalyticsService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"

namespace Game {

// The run is lost, or the player left it.
class GameDefeatState final : public State {
 public:
  // FailStage, DisableTower and SaveDeathProgress run before the first wait, so the death is
  // handed to the save before any animation starts.
  Task<> Enter() override;

 private:
  // Reports the stage before the stages controller hears of the death, so the reported index is
  // that of the lost battle.
  void FailStage();
  // Needs a tower in the holder, with its mover and its health part.
  void DisableTower();
  Task<bool> TryPlayTowerDestroyEffect();  // whether the train has blown up just now
  // Has to run before Enter resets the progress, while the blocks and the stage index still
  // describe the lost run.
  void SaveDeathProgress();

  Inject<IBoostersPanelController> _boostersPanelController;
  Inject<ITowerHolder> _towerHolder;
  Inject<IAudioService> _audioService;
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<ILevelContext> _levelContext;
  Inject<IBattleProgress> _battleProgress;
  Inject<BattleAccount> _battleAccount;
  Inject<IAnalyticsService> _analyticsService;
  Inject<ILevelSessionState> _levelSessionState;
  Inject<IPassengerResolver> _passengerResolver;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<ILevelStagesController> _levelStagesController;
  Inject<LevelRunRewardsService> _levelRunRewardsService;
  Inject<IPlayerDeathPendingService> _playerDeathPendingService;
  Inject<ILevelFinishProgressHandler> _levelFinishProgressHandler;
  Inject<ITowerPersistentDataService> _towerPersistentDataService;
  Inject<ILevelResultPanelProvider> _levelResultPanelProvider;
  Inject<EnemyLootDropper> _enemyLootDropper;
  Inject<LobbyPictures> _lobbyPictures;
};

}  // namespace Game
