/*
 * Declares the loader that keeps scene definitions by name and opens scenes from them.
 */
#pragma once
#include <map>

#include "Scripts/Infrastructure/Scene/ISceneLoader.hpp"

namespace Game {

class SceneLoader final : public ISceneLoader {
 public:
  void Define(const std::string& name, SceneDefinition definition) override;
  Task<> LoadSceneFromAssets(std::string name) override;
  Task<> UnloadSceneFromCached(std::string name) override;
  bool HasActiveScene(std::string_view name) const override;
  void UnloadScene(std::string_view name) override;

 private:
  // Whatever container is current when the loader is made; containers of scenes are put below it.
  Container* const _services = Container::Current();
  std::map<std::string, SceneDefinition> _definitions;
};

}  // namespace Game
