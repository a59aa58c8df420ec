/*
 * Declares the state in which a run is played, from the preparation of the tower to the event that
 * ends it. Enter switches the gameplay services on and connects to the possible ends; each end
 * leads to the defeat or the victory state, and Exit undoes the switching and the connections. A
 * new and a continued run share this path and differ where the revive service is asked.
 */
#pragma once
#include "Features/Aim/TapAimService.hpp"
#include "Features/BoosterButton/IBoostersPanelController.hpp"
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/EnemyDrops/IEnemyDropService.hpp"
#include "Features/Experience/IEnemyDropCurrency.hpp"
#include "Features/Experience/IExpViewController.hpp"
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/ILevelSessionState.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingStatsApplier.hpp"
#include "Features/Rewards/ILevelRewardService.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Tutorial/ITutorialService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdateRunnerService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game {

// The run. Whatever ends it first decides between victory and defeat.
class GameLoopState final : public State {
 public:
  Task<> Enter() override;
  void Exit() override;

 private:
  // Makes a hero only for a new run. Stats are applied before the saved health is restored.
  void PrepareTower();
  void PlayMusic();
  // Pauses the theme only if the run wasn't won.
  void StopMusic();
  void InitializeUI();
  void EnableGameplay();
  void DisableGameplay();
  // Connects to the health of the tower that is in the holder now, so the tower must exist by
  // then.
  void Subscribe();
  void Unsubscribe();
  // Called for a new run only; a continued one keeps its currency progress and its rewards.
  void ResetRunProgress();

  void LevelLost();
  // Does nothing once the victory is paid. Otherwise it raises IsForceExit, by which
  // GameDefeatState knows that the player left, and then goes the way of a defeat.
  void EndAttempt();
  void LevelWon();

  Inject<IBoostersPanelController> _boostersPanelController;
  Inject<ITowerHolder> _towerHolder;
  Inject<IAudioService> _audioService;
  Inject<ITutorialService> _tutorialService;
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<TapAimService> _tapAimService;
  Inject<ILevelRewardService> _levelRewardService;
  Inject<IReviveService> _reviveService;
  Inject<IEnemyDropService> _enemyDropService;
  Inject<ILevelSessionState> _levelSessionState;
  Inject<IEnemyDropCurrency> _enemyDropCurrency;
  Inject<IEndAttemptService> _endAttemptService;
  Inject<IExpViewController> _expViewController;
  Inject<IUpdateRunnerService> _updateRunnerService;
  Inject<IPlayerOnTowerService> _playerOnTowerService;
  Inject<ILevelStagesController> _levelStagesController;
  Inject<LevelRunRewardsService> _levelRunRewardsService;
  Inject<LevelInfoPanelController> _levelInfoPanelController;
  Inject<TowerLevelingStatsApplier> _towerLevelingStatsApplier;
  Inject<ICardChoicePanelController> _cardChoicePanelController;
  Inject<IPlayerDeathPendingService> _playerDeathPendingService;
  Inject<IGameContextService> _gameContextService;
  // Cleared as a whole in Unsubscribe, so an end that is reported late can't change the state
  // again.
  Connections _ends;  // of the run
  // Set before the victory state is entered, because StopMusic reads it in Exit; Enter puts it
  // back to false.
  bool _isLevelWon = false;
};

}  // namespace Game
