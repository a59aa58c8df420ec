#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.hpp"

namespace Engine {

// A set of root objects that end together. Several scenes stand beside each other.
class Scene final : public Living {
 public:
  Scene(std::string name, Container* services) : Name(std::move(name)), Services(services) {}

  const std::string Name;
  Container* const Services;               // where its objects get their services from; may be none
  std::unique_ptr<Container> OwnServices;  // end when the last of its objects is gone

  SceneObject& AddRoot(std::string name);
  const std::vector<std::unique_ptr<SceneObject>>& Roots() const { return _roots; }
  bool IsBeingUnloaded() const { return _unloaded; }

 private:
  friend class Scenes;
  friend class SceneObject;
  std::vector<std::unique_ptr<SceneObject>> _roots;
  bool _unloaded = false;
};

// All open scenes, and the hooks of their components.
class Scenes {
 public:
  Scenes();

  Scene& Open(std::string name, Container* services = nullptr);
  // Its objects are taken out at once and freed when the frame ends; no others are touched.
  void Unload(Scene& scene);
  // The newest scene of this name that isn't being unloaded.
  Scene* Find(std::string_view name) const;
  // The scene that is never unloaded.
  Scene& Permanent() { return *_scenes.front(); }
  const std::vector<std::unique_ptr<Scene>>& All() const { return _scenes; }

  // ---- called by the world, in this order
  void StartNew();
  void PhysicsStep();
  void EveryFrame();
  void LateFrame();
  void FreeDestroyed();
  void Close();  // the end of all scenes

  int ObjectCount() const;

 private:
  friend class SceneObject;
  friend class Component;
  void Add(Component& component);
  void Remove(Component& component);
  void RunHooks(Component::Hook hook, void (Component::*call)());
  static void TellDestroyed(Component& component);

  std::vector<std::unique_ptr<Scene>> _scenes;
  std::vector<Component*> _hooks[Component::HookCount];
  std::vector<Ref<Component>> _new;
  std::vector<Ref<SceneObject>> _destroyed;
  std::vector<Ref<Component>> _removed;
};

}  // namespace Engine
