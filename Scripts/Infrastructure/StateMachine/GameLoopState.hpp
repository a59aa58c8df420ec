#pragma once
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/IGameUIHolder.hpp"
#include "Features/Levels/ILevelSessionState.hpp"
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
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

  Task<> Drive();

  void LevelLost();
  void EndAttempt();
  void LevelWon();

  Inject<IAudioService> _audioService;
  Inject<ITowerHolder> _towerHolder;
  Inject<IPlayerOnTowerService> _playerOnTowerService;
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<LevelInfoPanelController> _levelInfoPanelController;
  Inject<ILevelSessionState> _levelSessionState;
  Inject<IEndAttemptService> _endAttemptService;
  Inject<IGameContextService> _gameContextService;
  Connections _ends;  // of the run
  bool _isLevelWon = false;
};

}  // namespace Game
