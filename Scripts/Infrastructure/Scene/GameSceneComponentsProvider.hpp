#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Infrastructure/Scene/SceneNames.hpp"

namespace Game {

// Stands on the root of the game's scene.
class GameSceneComponentsProvider : public Engine::Component {
 public:
  static constexpr const char* SceneName = SceneNames::GameScene;

  void EnableScene() { Object().SetActive(true); }
  void DisableScene() { Object().SetActive(false); }
};

class KestrowGameSceneComponentsProvider final : public GameSceneComponentsProvider {
 public:
  Engine::Ref<Engine::SceneObject> Root;  // levels are made below it
};

}  // namespace Game
