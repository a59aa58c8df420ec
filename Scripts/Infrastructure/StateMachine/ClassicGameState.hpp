#pragma once
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameModesService.hpp"
#include "Scripts/Infrastructure/Scene/ISceneLoader.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game {

// The game itself: keeps its scene loaded and its machine running.
class ClassicGameState final : public State {
 public:
  Task<> Enter() override;
  void Exit() override;

 private:
  void ClosePanels();
  void TryToUnloadLoadingScene();

  Inject<ISceneLoader> _sceneLoader;
  Inject<IViewService> _iViewService;
  Inject<IAudioService> _audioService;
  Inject<IGameModesService> _gameModesService;
};

}  // namespace Game
