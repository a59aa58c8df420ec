#pragma once
#include "Scripts/GeneralServices/UpdateRunner/IUpdateRunnerService.hpp"
#include "Scripts/Infrastructure/Scene/ISceneLoader.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game {

// The developers' sandbox in place of the game. It has the game's scene to itself: that scene's machine is
// never started.
class GymGameState final : public State {
 public:
  Task<> Enter() override;
  void Exit() override;

 private:
  Task<> Load();
  void ShowTapArea(Container& scene);
  void StartSession(Container& scene);

  Inject<ISceneLoader> _sceneLoader;
  Inject<IViewService> _viewService;
  Inject<IWindowRegistry> _windowRegistry;
  Inject<IUpdateRunnerService> _updateRunnerService;
  Task<> _loading;
  bool _hasScene = false;
};

}  // namespace Game
