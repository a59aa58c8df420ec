#pragma once
#include "Features/Energy/IEnergyService.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelController.hpp"
#include "Features/Levels/IGameUIHolder.hpp"
#include "Features/Levels/ILevelAudioContext.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game {

// The lobby: shows the next level until the player starts it.
class GamePreLevelState final : public State {
 public:
  Task<> Enter() override;
  void Exit() override;

 private:
  void PlayAmbient();
  void InitializePreLevelPanel();
  Task<> ShowPreLevelPopups();
  void Subscribe();
  void UnSubscribe();
  Task<> StartLevel();

  Inject<IAudioService> _audioService;
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<CameraFollowService> _cameraFollowService;
  Inject<LevelScrollPanelController> _levelScrollPanelController;
  Inject<ILevelFactory> _levelFactory;
  Inject<ILevelAudioContext> _levelAudioContext;
  Inject<IGameContextService> _gameContextService;
  Inject<ILocalizationService> _localizationService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<IEnergyService> _energyService;
  Ref<KestrowPreLevelPanel> _preLevelPanel;
};

}  // namespace Game
