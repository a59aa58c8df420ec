#pragma once
#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Infrastructure/Scene/SceneNames.hpp"

namespace Game {

// What a scene consists of. A scene that installs services has a container of its own, below the program's;
// it ends with the scene.
struct SceneDefinition {
  std::function<void(Container& services)> Install;
  std::function<void(Scene& scene)> Build;  // makes its objects; the eager services are made after it
};

// Opens and closes scenes by name.
class ISceneLoader {
 public:
  virtual ~ISceneLoader() = default;

  Event<const std::string&> OnSceneLoaded;  // with its name, when all of it stands

  // Says how to make a scene; before it is loaded.
  virtual void Define(const std::string& name, SceneDefinition definition) = 0;

  virtual Task<> LoadSceneFromAssets(std::string name) = 0;
  // Of several with this name the one that was loaded first. Over when all of it is gone.
  virtual Task<> UnloadSceneFromCached(std::string name) = 0;

  // A component on one of the scene's roots, through which others reach what the scene has.
  template <class T>
  T* GetSceneComponentsProvider(std::string_view name) const {
    if (Scene* scene = World::Current().Scenes().Find(name))
      for (auto& root : scene->Roots())
        if (T* provider = root->Find<T>()) return provider;
    Console::Error("No exist component in scene");
    return nullptr;
  }

  virtual bool HasActiveScene(std::string_view name) const = 0;
  // The same, for those who don't wait.
  virtual void UnloadScene(std::string_view name) = 0;
};

}  // namespace Game
