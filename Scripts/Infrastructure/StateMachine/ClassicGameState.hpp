/*
 * Declares the state that owns a scene for as long as it runs. The load is a task held as a
 * member, next to a flag for the scene, so both outlast the single call that touches them.
 */
#pragma once
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameModesService.hpp"
#include "Scripts/Infrastructure/Scene/ISceneLoader.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game {

// The game itself: keeps its scene loaded and its machine running.
class ClassicGameState final : public State {
 public:
  Task<> Enter() override;
  void Exit() override;

 private:
  Task<> Load();
  void ClosePanels();
  void TryToUnloadLoadingScene();

  Inject<ISceneLoader> _sceneLoader;
  Inject<IViewService> _iViewService;
  Inject<IAudioService> _audioService;
  Inject<IGameModesService> _gameModesService;
  Inject<IWindowRegistry> _windowRegistry;
  Task<> _loading;
  // Starts false, so a freshly made state counts as one without a scene.
  bool _hasScene = false;
};

}  // namespace Game
