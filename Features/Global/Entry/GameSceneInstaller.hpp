#pragma once
#include "Scripts/Infrastructure/Scene/ISceneLoader.hpp"

namespace Game::inline Global {

// The scene in which all levels are played, and the services that end with it.
struct GameSceneInstaller {
  static SceneDefinition Scene() { return {.Install = Install, .Build = Build}; }

  static void Install(Container& container);
  static void Build(Engine::Scene& scene);
};

}  // namespace Game::inline Global
