/*
 * Keeps the open scenes and runs the hooks of their active components from flat lists, one for
 * each kind of hook. A component knows its index in each list, so leaving just blanks a slot, and
 * RunHooks closes the gaps after its round. Components that haven't started wait in a queue for
 * StartNew, which runs ahead of each round. Destroyed objects and removed components are queued as
 * well, until FreeDestroyed tells them and frees them.
 */
#include "Engine/Scene/Scene.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Core/Prefetch.hpp"

namespace Engine {
namespace {

constexpr size_t HooksAhead = 3;        // hooks that run while a component is fetched
constexpr size_t UsualComponent = 256;  // bytes

}  // namespace

SceneObject& Scene::AddRoot(std::string name) {
  _roots.push_back(std::unique_ptr<SceneObject>(new SceneObject(*this, nullptr, std::move(name))));
  SceneObject& root = *_roots.back();
  root.RefreshActive();
  return root;
}

Scenes::Scenes() { Open("Permanent"); }

void Scenes::Close() {
  for (auto& scene : _scenes) Unload(*scene);
  FreeDestroyed();
}

Scene& Scenes::Open(std::string name, Container* services) {
  _scenes.push_back(std::make_unique<Scene>(std::move(name), services));
  return *_scenes.back();
}

void Scenes::Unload(Scene& scene) {
  // Set first, so that Find passes over the scene while the hooks of its objects run.
  scene._unloaded = true;
  // Destroy queues a root without taking it from the list; hooks may add roots meanwhile, hence
  // the index.
  for (size_t i = 0; i < scene._roots.size(); ++i) scene._roots[i]->Destroy();
}

Scene* Scenes::Find(std::string_view name) const {
  for (size_t i = _scenes.size(); i-- > 0;)
    if (_scenes[i]->Name == name && !_scenes[i]->_unloaded) return _scenes[i].get();
  return nullptr;
}

void Scenes::Add(Component& component) {
  for (int hook = 0; hook < Component::HookCount; ++hook) {
    if (!component._wants[hook]) continue;
    component._place[hook] = int32_t(_hooks[hook].size());
    _hooks[hook].push_back(&component);
  }
  // A component switched off and on again before its start is queued twice; StartNew skips the
  // second entry.
  if (!component._started) _new.push_back(&component);
}

void Scenes::Remove(Component& component) {
  for (int hook = 0; hook < Component::HookCount; ++hook) {
    if (component._place[hook] >= 0) _hooks[hook][size_t(component._place[hook])] = nullptr;
    component._place[hook] = -1;
  }
}

void Scenes::StartNew() {
  for (size_t i = 0; i < _new.size(); ++i) {
    // A copy, since Started may add components and make the list move in memory.
    Ref<Component> component = _new[i];
    if (!component || !component->_active || component->_started) continue;
    // Set before the call, so a start that throws isn't tried again.
    component->_started = true;
    try {
      component->Started();
    } catch (...) {
      Console::Exception("Starting a component of '" + component->Object().Name + "'",
                         std::current_exception());
    }
  }
  _new.clear();
}

void Scenes::RunHooks(Component::Hook hook, void (Component::*call)()) {
  StartNew();
  std::vector<Component*>& list = _hooks[hook];
  // Components that join meanwhile begin with the next round. One that leaves stays as a gap until the end.
  for (size_t i = 0, count = list.size(); i < count; ++i) {
    if (i + HooksAhead < count) Prefetch(list[i + HooksAhead], UsualComponent);
    Component* component = list[i];
    if (!component) continue;
    try {
      (component->*call)();
    } catch (...) {
      Console::Exception("In a hook of '" + component->Object().Name + "'", std::current_exception());
    }
    // The base's hook has cleared the wish, so the slot is given up. It may be empty already, if
    // the component left during the call.
    if (!component->_wants[hook] && list[i]) {
      component->_place[hook] = -1;
      list[i] = nullptr;
    }
  }
  // With A, gap, B, C the first gap is 1: B moves to 1, C to 2, and the size becomes 3. Each
  // learns its new place, because Remove blanks the slot by it.
  auto kept = size_t(std::ranges::find(list, nullptr) - list.begin());
  for (size_t i = kept; i < list.size(); ++i) {
    if (!list[i]) continue;
    list[i]->_place[hook] = int32_t(kept);
    list[kept++] = list[i];
  }
  list.resize(kept);
}

void Scenes::PhysicsStep() { RunHooks(Component::StepHook, &Component::PhysicsStep); }
void Scenes::EveryFrame() { RunHooks(Component::FrameHook, &Component::EveryFrame); }
void Scenes::LateFrame() { RunHooks(Component::LateHook, &Component::LateFrame); }

namespace {

// Tells all below an object, parents first, that it is over.
template <class Call>
void ForEachBelow(SceneObject& object, const Call& call) {
  for (size_t i = 0; i < object.Components().size(); ++i) call(*object.Components()[i]);
  for (size_t i = 0; i < object.ChildCount(); ++i) ForEachBelow(object.Child(i), call);
}

}  // namespace

void Scenes::FreeDestroyed() {
  // A Destroyed hook may destroy or remove more. That lands in the freshly emptied lists and takes
  // another round.
  while (!_destroyed.empty() || !_removed.empty()) {
    for (Ref<Component>& removed : std::exchange(_removed, {})) {
      Component* component = removed.Get();
      if (!component) continue;
      TellDestroyed(*component);
      component->EndLife();
      std::erase_if(component->_object->_components, [&](auto& other) { return other.get() == component; });
    }
    for (Ref<SceneObject>& destroyed : std::exchange(_destroyed, {})) {
      SceneObject* object = destroyed.Get();
      // Gone already when it was freed together with a parent.
      if (!object) continue;
      ForEachBelow(*object, [](Component& component) { TellDestroyed(component); });
      // Taken out after all below have been told, so their Destroyed hooks still find the tree
      // whole.
      std::unique_ptr<SceneObject> freed = object->Release();
      ForEachBelow(*freed, [](Component& component) { component.EndLife(); });
    }
  }
  // The services of a scene may still destroy objects elsewhere while they end.
  std::vector<std::unique_ptr<Scene>> over;
  for (auto& scene : _scenes)
    if (scene->_unloaded && scene->_roots.empty()) over.push_back(std::move(scene));
  // Closes the gaps before `over` ends the scenes on return, since their services may come back to
  // this list.
  std::erase(_scenes, nullptr);
}

void Scenes::TellDestroyed(Component& component) {
  // Clearing the flag makes this happen once. A component whose Created never ran isn't told.
  if (!std::exchange(component._created, false)) return;
  try {
    component.Destroyed();
  } catch (...) {
    Console::Exception("Destroying '" + component.Object().Name + "'", std::current_exception());
  }
}

int Scenes::ObjectCount() const {
  int count = 0;
  std::function<void(const SceneObject&)> add = [&](const SceneObject& object) {
    ++count;
    for (size_t i = 0; i < object.ChildCount(); ++i) add(object.Child(i));
  };
  for (auto& scene : _scenes)
    for (auto& root : scene->Roots()) add(*root);
  return count;
}

}  // namespace Engine
