#pragma once
#include "Features/Aim/TapAimService.hpp"
#include "Features/Experience/IEnemyDropCurrency.hpp"
#include "Features/Experience/IExpViewController.hpp"
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/IGameUIHolder.hpp"
#include "Features/Levels/ILevelSessionState.hpp"
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Features/Stops/ILevelStagesController.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingStatsApplier.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdateRunnerService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"

namespace Game {

// The run. Whatever ends it first decides between victory and defeat.
class GameLoopState final : public State {
 public:
  Task<> Enter() override;
  void Exit() override;

 private:
  void PrepareTower();
  void InitializeUI();
  void PlayMusic();
  void StopMusic();
  void Subscribe();

  void LevelLost();
  void EndAttempt();
  void LevelWon();

  Inject<IAudioService> _audioService;
  Inject<ITowerHolder> _towerHolder;
  Inject<IPlayerOnTowerService> _playerOnTowerService;
  Inject<IBlockWeaponService> _blockWeaponService;
  Inject<ILevelStagesController> _levelStagesController;
  Inject<IUpdateRunnerService> _updateRunnerService;
  Inject<TapAimService> _tapAimService;
  Inject<IExpViewController> _expViewController;
  Inject<IEnemyDropCurrency> _enemyDropCurrency;
  Inject<TowerLevelingStatsApplier> _towerLevelingStatsApplier;
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<LevelInfoPanelController> _levelInfoPanelController;
  Inject<ILevelSessionState> _levelSessionState;
  Inject<IEndAttemptService> _endAttemptService;
  Inject<IGameContextService> _gameContextService;
  Connections _ends;  // of the run
  bool _isLevelWon = false;
};

}  // namespace Game
