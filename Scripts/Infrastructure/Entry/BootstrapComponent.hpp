#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Infrastructure/StateMachine/MainStateMachine.hpp"

namespace Game {

// Stands in the scene that the program opens first. Shows the loading screen and lets the start begin.
class BootstrapComponent final : public Component {
 protected:
  void Started() override;

 private:
  void SpawnEntryUi();
  Task<> ShowProgressWithItsPictures();

  Inject<MainStateMachine> _mainStateMachine;
};

}  // namespace Game
