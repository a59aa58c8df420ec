#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Engine/Core/CachedCast.hpp"
#include "Engine/Core/Container.hpp"
#include "Engine/Core/Math.hpp"
#include "Engine/Scene/Component.hpp"

namespace Engine {

class Scene;

// Is told when an object may have another place in the world, once until somebody asks for the new place, and
// when it changes its layer.
class PlaceWatcher {
 public:
  virtual void PlaceChanged() = 0;

 protected:
  ~PlaceWatcher() = default;
};

enum class Keep { WorldPlace, LocalPlace };
enum class Search { ActiveOnly, WithInactive };

// A named thing in a scene: a place, components that make it something, and children that move with it.
class SceneObject final : public Living, public Pooled {
 public:
  ~SceneObject() override;
  SceneObject(const SceneObject&) = delete;

  std::string Name;
  std::string Tag;

  // Its own layer; children keep theirs.
  int Layer() const { return _layer; }
  void SetLayer(int layer);
  void SetLayer(std::string_view name);

  // ---- the tree
  Scene& GetScene() const { return *_scene; }
  SceneObject* Parent() const { return _parent; }
  size_t ChildCount() const { return _children.size(); }
  SceneObject& Child(size_t index) const { return *_children[index]; }
  SceneObject& AddChild(std::string name);
  // Without a parent it becomes a root of its scene.
  void SetParent(SceneObject* parent, Keep keep = Keep::WorldPlace);
  void MoveToScene(Scene& scene);
  size_t SiblingIndex() const;
  void SetSiblingIndex(size_t index);  // beyond the end means last
  void MoveFirst() { SetSiblingIndex(0); }
  void MoveLast() { SetSiblingIndex(size_t(-1)); }
  // By name, or a path such as "body/head"; only below this object.
  SceneObject* FindChild(std::string_view path) const;
  bool IsBelow(const SceneObject& other) const;  // or the same

  // ---- activity
  bool IsActive() const { return _active; }  // its own flag
  bool IsActiveInScene() const { return _activeInScene; }
  void SetActive(bool active);
  // How often it has become active in the scene: tells one use of a pooled object from the next.
  uint32_t Activations() const { return _activations; }

  // Takes the object and all below it out of everything at once; it is freed when the frame ends. A child
  // that moves elsewhere before then lives on. Destroying twice is harmless.
  void Destroy();
  void DestroyAfter(float gameSeconds);
  void DestroyChildren();
  bool IsBeingDestroyed() const;

  // ---- components
  template <class T, class... Args>
  T& Add(Args&&... args) {
    Container::Scope scope(Services());
    auto component = std::make_unique<T>(std::forward<Args>(args)...);
    T& added = *component;
    Adopt(std::move(component));
    return added;
  }

  // By class or interface: on this object.
  template <class T>
  T* Find() const {
    for (auto& component : _components)
      if (!component->IsBeingRemoved())
        if (T* found = CachedCast<T>(*component)) return found;
    return nullptr;
  }
  // The same, but a missing one is a programming error.
  template <class T>
  T& Get() const {
    if (T* found = Find<T>()) return *found;
    throw std::logic_error("'" + Name + "' has no " + TypeName(typeid(T)));
  }
  // On this object or the nearest parent that has one.
  template <class T>
  T* FindInParents() const {
    for (const SceneObject* object = this; object; object = object->_parent)
      if (T* found = object->Find<T>()) return found;
    return nullptr;
  }
  // On this object or below it, depth first.
  template <class T>
  T* FindBelow(Search search = Search::ActiveOnly) const {
    if (search == Search::ActiveOnly && !_activeInScene) return nullptr;
    if (T* found = Find<T>()) return found;
    for (auto& child : _children)
      if (T* found = child->FindBelow<T>(search)) return found;
    return nullptr;
  }
  template <class T>
  std::vector<T*> FindAllBelow(Search search = Search::ActiveOnly) const {
    std::vector<T*> all;
    CollectBelow(all, search);
    return all;
  }
  const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

  // The container that this object was made in: its own or its nearest parent's.
  Container* Services() const;
  void SetServices(Container* container) { _services = container; }

  // ---- place. Angles in degrees, against the clock.
  Vec3 LocalPosition() const { return {_position, _depth}; }
  void SetLocalPosition(Vec3 position) {
    _depth = position.z;
    Change(_position, position.XY());
  }
  Vec3 Position() const;
  void SetPosition(Vec3 position);
  void MoveTo(Vec2 position);  // in its depth
  void Move(Vec2 by) { SetPosition(Position() + by); }

  float LocalAngle() const { return _angle; }
  void SetLocalAngle(float degrees) { Change(_angle, degrees); }
  // Where the object's x axis points in the world.
  float Angle() const;
  void SetAngle(float degrees);

  // A half turn about y: the object is mirrored, with all below it.
  bool IsTurned() const { return _turned; }
  void SetTurned(bool turned) { Change(_turned, turned); }

  Vec2 LocalScale() const { return _scale; }
  void SetLocalScale(Vec2 scale) { Change(_scale, scale); }
  void SetLocalScale(float scale) { SetLocalScale({scale, scale}); }
  Vec2 WorldScale() const;  // the lengths of its axes in the world

  // From the object's space into the world's.
  const Affine& World() const {
    if (_worldIsOld) FindPlace();
    return _world;
  }
  Vec2 ToWorld(Vec2 local) const { return World().Point(local); }
  Vec2 ToLocal(Vec2 world) const { return World().Inverse().Point(world); }
  // For loops over crowds: lets the processor fetch the place of an object that will move in a moment.
  void PrefetchPlace() const { __builtin_prefetch(&_position, 1); }
  // Counts up whenever objects or components here or below come, go, change their order or become active.
  uint32_t TreeVersion() const { return _treeVersion; }
  // The same for all trees of all scenes.
  static uint64_t AllTreesVersion() { return _allTreesVersion; }
  void AddPlaceWatcher(PlaceWatcher& watcher) {
    _placeWatchers.push_back(&watcher);
    _isWatched = true;
  }
  void RemovePlaceWatcher(PlaceWatcher& watcher) { std::erase(_placeWatchers, &watcher); }

 private:
  friend class Scene;
  friend class Scenes;
  friend class Component;
  friend SceneObject& Instantiate(const struct Template& made, const struct Placing& placing);
  SceneObject(Scene& scene, SceneObject* parent, std::string name);

  template <class T>
  void CollectBelow(std::vector<T*>& all, Search search) const {
    if (search == Search::ActiveOnly && !_activeInScene) return;
    for (auto& component : _components)
      if (!component->IsBeingRemoved())
        if (T* found = CachedCast<T>(*component)) all.push_back(found);
    for (auto& child : _children) child->CollectBelow(all, search);
  }

  std::vector<std::unique_ptr<SceneObject>>& Siblings() const;
  std::unique_ptr<SceneObject> Release();
  void Adopt(std::unique_ptr<Component> component);
  void RefreshActive();
  void CreateBelow();
  void RefreshComponents();
  Task<> DestroyLater(float gameSeconds);
  template <class T>
  void Change(T& ofPlace, T value) {
    if (ofPlace == value) return;
    ofPlace = value;
    PlaceChanged();
  }
  void PlaceChanged() const {
    if (!_worldIsOld) ForgetPlace();  // whoever is below an old place is old as well
  }
  void ForgetPlace() const;
  void LeaveChain();
  void FindPlace() const;
  void TreeChanged();
  void SetSceneBelow(Scene& scene);

  Scene* _scene;
  std::vector<std::unique_ptr<Component>> _components;
  Container* _services = nullptr;
  uint32_t _treeVersion = 1;
  static inline uint64_t _allTreesVersion = 1;

  // Whole crowds move in each frame. All that a move touches fills one line of the processor's cache.
  alignas(64) Vec2 _position;
  Vec2 _scale{1, 1};
  float _depth = 0;
  float _angle = 0;
  SceneObject* _parent;
  // A chain of the children that were asked for their place since the last move. Only they hear of the next.
  mutable const SceneObject *_firstPlaced = nullptr, *_nextPlaced = nullptr;
  mutable bool _isChained = false;
  mutable bool _worldIsOld = true;
  bool _isWatched = false;
  bool _turned = false;
  bool _active = true;
  bool _activeInScene = false;
  bool _destroyed = false;
  bool _building = false;  // a template is still at work: its components wait for their hooks
  int _layer = 0;
  uint32_t _activations = 0;

  mutable Affine _world;
  std::pmr::vector<PlaceWatcher*> _placeWatchers{Memory()};
  std::vector<std::unique_ptr<SceneObject>> _children;
};

}  // namespace Engine
