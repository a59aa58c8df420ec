/*
 * Holds the tree of objects and works out places and activity from it. World places are found on
 * demand: a move marks the object as old, and the next call of World computes it from the
 * parent's. An object with a fresh place hangs in its parent's chain, so a move has to reach just
 * those that were asked since the last one. Activity instead spreads at once from parent to child
 * and switches the components. Taking an object out of its parent's list goes through Release,
 * which unhooks it from the chain first.
 */
#include "Engine/Scene/SceneObject.hpp"

#include "Engine/Scene/Layers.hpp"
#include "Engine/Scene/Scene.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

SceneObject::SceneObject(Scene& scene, SceneObject* parent, std::string name)
    : Name(std::move(name)), _scene(&scene), _parent(parent) {
  if (!parent) return;
  _building = parent->_building;
  // A starting value; a later SetLayer on the parent doesn't reach the child.
  _layer = parent->_layer;
}

SceneObject::~SceneObject() = default;

void SceneObject::SetLayer(int layer) {
  if (_layer == layer) return;
  _layer = layer;
  for (PlaceWatcher* watcher : _placeWatchers) watcher->PlaceChanged();
}

void SceneObject::SetLayer(std::string_view name) {
  int layer = Layers::Find(name);
  if (layer < 0) throw std::invalid_argument("no layer is called " + std::string(name));
  SetLayer(layer);
}

// ---- the tree

SceneObject& SceneObject::AddChild(std::string name) {
  _children.push_back(std::unique_ptr<SceneObject>(new SceneObject(*_scene, this, std::move(name))));
  SceneObject& child = *_children.back();
  child.RefreshActive();
  TreeChanged();
  return child;
}

std::vector<std::unique_ptr<SceneObject>>& SceneObject::Siblings() const {
  return _parent ? _parent->_children : _scene->_roots;
}

std::unique_ptr<SceneObject> SceneObject::Release() {
  // Needs the old `_parent`, whose chain would otherwise keep pointing at an object that has left.
  LeaveChain();
  auto& siblings = Siblings();
  auto place = siblings.begin() + long(SiblingIndex());
  std::unique_ptr<SceneObject> self = std::move(*place);
  siblings.erase(place);
  return self;
}

void SceneObject::SetParent(SceneObject* parent, Keep keep) {
  if (parent == _parent) return;
  if (parent && parent->IsBelow(*this)) throw std::logic_error("'" + Name + "' cannot hang below itself");
  // Read while the old parent still counts; the new local place is derived from it below.
  Affine world = World();
  float depth = Position().z;
  std::unique_ptr<SceneObject> self = Release();
  // Once for the old line of parents, and again below for the new one.
  TreeChanged();
  _parent = parent;
  TreeChanged();
  if (parent) SetSceneBelow(*parent->_scene);
  Siblings().push_back(std::move(self));
  if (keep == Keep::WorldPlace) {
    Affine local = parent ? parent->World().Inverse() * world : world;
    _position = {local.tx, local.ty};
    _depth = depth - (parent ? parent->Position().z : 0);
    _turned = local.Determinant() < 0;
    // A negative determinant means mirrored. With the mirror undone, lengths and angle can be read
    // off: a = -2, d = 1 becomes a turned object of scale 2, 1 at angle 0. Scales come out
    // positive, and a skew from an unevenly scaled parent is lost.
    if (_turned) local.a = -local.a, local.c = -local.c;
    _scale = {Vec2{local.a, local.b}.Length(), Vec2{local.c, local.d}.Length()};
    _angle = std::atan2(local.b, local.a) * RadiansToDegrees;
  }
  PlaceChanged();
  RefreshActive();
}

void SceneObject::MoveToScene(Scene& scene) {
  SetParent(nullptr);
  if (_scene == &scene) return;
  std::unique_ptr<SceneObject> self = Release();
  SetSceneBelow(scene);
  scene._roots.push_back(std::move(self));
  TreeChanged();
}

void SceneObject::SetSceneBelow(Scene& scene) {
  _scene = &scene;
  for (auto& child : _children) child->SetSceneBelow(scene);
}

size_t SceneObject::SiblingIndex() const {
  auto& siblings = Siblings();
  for (size_t i = siblings.size(); i-- > 0;)
    if (siblings[i].get() == this) return i;
  throw std::logic_error("'" + Name + "' is not among its siblings");
}

void SceneObject::SetSiblingIndex(size_t index) {
  std::unique_ptr<SceneObject> self = Release();
  auto& siblings = Siblings();
  // The index counts without the object itself: in A, B, C, moving A to 1 gives B, A, C.
  siblings.insert(siblings.begin() + long(std::min(index, siblings.size())), std::move(self));
  TreeChanged();
}

SceneObject* SceneObject::FindChild(std::string_view path) const {
  size_t slash = path.find('/');
  std::string_view name = path.substr(0, slash);
  for (auto& child : _children) {
    if (child->Name != name || child->_destroyed) continue;
    if (slash == std::string_view::npos) return child.get();
    // Without a match the search goes on, as another child of the same name may have the rest of
    // the path.
    if (SceneObject* found = child->FindChild(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

bool SceneObject::IsBelow(const SceneObject& other) const {
  for (const SceneObject* object = this; object; object = object->_parent)
    if (object == &other) return true;
  return false;
}

// ---- activity

void SceneObject::SetActive(bool active) {
  if (_active != active) TreeChanged();
  _active = active;
  RefreshActive();
}

void SceneObject::RefreshActive() {
  bool active = _active && !_destroyed && (!_parent || _parent->_activeInScene);
  // What lies below depends on this answer and on its own flags, so an unchanged answer ends the
  // walk.
  if (active == _activeInScene) return;
  // Set before the hooks run: if one flips it back, the inner call walks the lists itself and the
  // loops here stop.
  _activeInScene = active;
  if (active) ++_activations;
  // Hooks may change the lists, and even the answer.
  for (size_t i = 0; i < _components.size() && _activeInScene == active; ++i) _components[i]->Refresh();
  for (size_t i = 0; i < _children.size() && _activeInScene == active; ++i) _children[i]->RefreshActive();
}

void SceneObject::Destroy() {
  if (_destroyed) return;
  _destroyed = true;
  TreeChanged();
  World::Current().Scenes()._destroyed.push_back(this);
  // Switches off all below at once. The flag stays on this object alone, so a child that moves
  // away is free of it.
  RefreshActive();
}

void SceneObject::DestroyAfter(float gameSeconds) { Run(DestroyLater(gameSeconds), "destroying an object"); }

Task<> SceneObject::DestroyLater(float gameSeconds) {
  co_await Seconds(gameSeconds);
  Destroy();
}

void SceneObject::DestroyChildren() {
  for (size_t i = 0; i < _children.size(); ++i) _children[i]->Destroy();
}

bool SceneObject::IsBeingDestroyed() const {
  for (const SceneObject* object = this; object; object = object->_parent)
    if (object->_destroyed) return true;
  return false;
}

// ---- components

void SceneObject::Adopt(std::unique_ptr<Component> component) {
  Component& added = *component;
  added._object = this;
  _components.push_back(std::move(component));
  TreeChanged();
  // CreateBelow makes up for Created later, once the building is over.
  if (_building) return;
  added._created = true;
  added.Created();
  added.Refresh();
}

void SceneObject::CreateBelow() {
  // Cleared first, so that a component added by a hook gets its Created from Adopt; its `_created`
  // then keeps the loop from calling it twice.
  _building = false;
  for (size_t i = 0; i < _components.size(); ++i) {
    if (_components[i]->_created) continue;
    _components[i]->_created = true;
    _components[i]->Created();
  }
  for (size_t i = 0; i < _children.size(); ++i)
    if (_children[i]->_building) _children[i]->CreateBelow();
}

void SceneObject::RefreshComponents() {
  // RefreshActive stops where activity is unchanged, and so misses components that were created
  // after it ran. This walk asks each one.
  for (size_t i = 0; i < _components.size(); ++i) _components[i]->Refresh();
  for (size_t i = 0; i < _children.size(); ++i) _children[i]->RefreshComponents();
}

Container* SceneObject::Services() const {
  for (const SceneObject* object = this; object; object = object->_parent)
    if (object->_services) return object->_services;
  return _scene->Services;
}

// ---- place

void SceneObject::ForgetPlace() const {
  _worldIsOld = true;
  for (auto* child = std::exchange(_firstPlaced, nullptr); child;) {
    child->_isChained = false;
    // The next link is read before the call, since a watcher may ask for the place at once and so
    // chain the child anew.
    std::exchange(child, child->_nextPlaced)->PlaceChanged();
  }
  // This flag shares a cache line with the place, the list of watchers doesn't; unwatched objects
  // needn't load it.
  if (!_isWatched) return;
  for (PlaceWatcher* watcher : _placeWatchers) watcher->PlaceChanged();
}

void SceneObject::LeaveChain() {
  if (!std::exchange(_isChained, false)) return;
  const SceneObject** link = &_parent->_firstPlaced;
  while (*link != this) link = &(*link)->_nextPlaced;
  *link = _nextPlaced;
  // Outside the chain it wouldn't hear of the parent's next move, so its place must not stay
  // fresh.
  PlaceChanged();
}

void SceneObject::TreeChanged() {
  ++_allTreesVersion;
  for (SceneObject* object = this; object; object = object->_parent) ++object->_treeVersion;
}

void SceneObject::FindPlace() const {
  Affine local = Affine::Make(_position, _angle, _scale);
  if (_turned) local.a = -local.a, local.c = -local.c;
  // Asking the parent first freshens the whole line above, so a fresh object never hangs below an
  // old one.
  _world = _parent ? _parent->World() * local : local;
  _worldIsOld = false;
  // After a move of its own the object is old but still chained; entering it again would bend the
  // chain into a loop.
  if (_parent && !std::exchange(_isChained, true)) _nextPlaced = std::exchange(_parent->_firstPlaced, this);
}

Vec3 SceneObject::Position() const {
  const Affine& world = World();
  float depth = 0;
  // Depths add up, untouched by scale or mirror: 1 below a parent at 5 gives 6.
  for (const SceneObject* object = this; object; object = object->_parent) depth += object->_depth;
  return {world.tx, world.ty, depth};
}

void SceneObject::SetPosition(Vec3 position) {
  if (!_parent) return SetLocalPosition(position);
  SetLocalPosition({_parent->ToLocal(position.XY()), position.z - _parent->Position().z});
}

void SceneObject::MoveTo(Vec2 position) {
  SetLocalPosition({_parent ? _parent->ToLocal(position) : position, _depth});
}

// A mirrored root with a local angle of 0 reads 180, as its x axis points left.
float SceneObject::Angle() const { return std::atan2(World().b, World().a) * RadiansToDegrees; }

void SceneObject::SetAngle(float degrees) {
  Vec2 axis{std::cos(degrees * DegreesToRadians), std::sin(degrees * DegreesToRadians)};
  if (_parent) axis = _parent->World().Inverse().Direction(axis);
  // FindPlace mirrors after rotating, so the mirror is undone before the angle is read. A turned
  // root asked for 0 goes from 1, 0 to -1, 0 and gets a local 180, which the mirror shows as 0.
  if (_turned) axis.x = -axis.x;
  // A negative x scale makes the axis point the other way, which is half a turn.
  if (_scale.x < 0) axis = -axis;
  SetLocalAngle(std::atan2(axis.y, axis.x) * RadiansToDegrees);
}

Vec2 SceneObject::WorldScale() const {
  const Affine& world = World();
  // Lengths have no sign: a root scaled by -2, 1 reads 2, 1.
  return {Vec2{world.a, world.b}.Length(), Vec2{world.c, world.d}.Length()};
}

}  // namespace Engine
