#pragma once
#include "Scripts/Infrastructure/Scene/ISceneLoader.hpp"

namespace Game {

// The components provider T of the scene that is called T::SceneName.
template <class T>
class ISceneService {
 public:
  virtual ~ISceneService() = default;
  virtual T* ComponentsProvider() = 0;
};

template <class T>
class SceneService final : public ISceneService<T> {
 public:
  T* ComponentsProvider() override {
    if (!_componentsProvider)
      _componentsProvider = _sceneLoader->template GetSceneComponentsProvider<T>(T::SceneName);
    return _componentsProvider.Get();
  }

 private:
  Inject<ISceneLoader> _sceneLoader;
  Ref<T> _componentsProvider;
};

}  // namespace Game
