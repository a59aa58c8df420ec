/*
 * Makes scenes from definitions stored by name and takes them down again. Loading waits for an
 * ending scene of the same name, opens the new one, installs its services, builds its objects,
 * starts the services and then reports it. If a step after the opening throws, the scene is
 * unloaded and the exception goes on to the caller.
 */
#include "Scripts/Infrastructure/Scene/SceneLoader.hpp"

#include "Engine/World/Waits.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"

namespace Game {
namespace {

Scene& Oldest(std::string_view name) {
  // Scenes that are already being unloaded are passed over, so a second unloading takes the next
  // of that name or throws.
  for (auto& scene : World::Current().Scenes().All())
    if (scene->Name == name && !scene->IsBeingUnloaded()) return *scene;
  throw std::invalid_argument("no scene is open that is called " + std::string(name));
}

bool IsEnding(std::string_view name) {
  return std::ranges::any_of(World::Current().Scenes().All(),
                             [&](auto& scene) { return scene->Name == name && scene->IsBeingUnloaded(); });
}

void Unload(Scene& scene) {
  // Container::Game() must not go on pointing to a container that ends with its scene.
  if (scene.OwnServices && Container::Game() == scene.OwnServices.get()) Container::SetGame(nullptr);
  World::Current().Scenes().Unload(scene);
}

}  // namespace

void SceneLoader::Define(const std::string& name, SceneDefinition definition) {
  _definitions[name] = std::move(definition);
}

Task<> SceneLoader::LoadSceneFromAssets(std::string name) {
  auto found = _definitions.find(name);
  if (found == _definitions.end()) throw std::invalid_argument("nobody says how to make the scene " + name);
  // The reference holds over the wait below, since entries of a map don't move. A Define of the
  // same name in the meantime changes what it refers to.
  const SceneDefinition& definition = found->second;
  // Or the new services would be handed the views of the old ones, which end with them.
  if (definition.Install) co_await Until([&] { return !IsEnding(name); });
  World::Current().Clock().ForgiveNextFrame();

  auto services = definition.Install ? std::make_unique<Container>(name, _services) : nullptr;
  // A scene that installs nothing works directly with the program's services.
  Scene& scene = World::Current().Scenes().Open(name, services ? services.get() : _services);
  scene.OwnServices = std::move(services);
  try {
    if (scene.OwnServices) {
      // Set before Install and Build, so that both can already reach the game's container.
      if (name == SceneNames::GameScene) Container::SetGame(scene.Services);
      definition.Install(*scene.Services);
    }
    if (definition.Build) definition.Build(scene);
    if (scene.OwnServices) {
      scene.Services->Start();
      for (IInitializable* service : scene.Services->All<IInitializable>()) service->Initialize();
    }
  } catch (...) {
    Unload(scene);
    throw;
  }
  OnSceneLoaded(name);
  co_return;
}

Task<> SceneLoader::UnloadSceneFromCached(std::string name) {
  Scene& scene = Oldest(name);
  // Fetched before the unloading, after which the scene's roots can't be counted on.
  Wait gone = scene.Roots().empty() ? Wait() : Wait(scene.Roots().front()->GetLife()->WhenOver());
  Unload(scene);
  co_await gone;
}

bool SceneLoader::HasActiveScene(std::string_view name) const {
  return World::Current().Scenes().Find(name) != nullptr;
}

void SceneLoader::UnloadScene(std::string_view name) { Unload(Oldest(name)); }

}  // namespace Game
