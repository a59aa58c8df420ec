/*
 * Keeps made objects for later use instead of destroying them. An item moves between two lists:
 * Take brings it from the free to the used ones, making one if none is free, and Release brings it
 * back below the root. Items can also be destroyed from outside, so both lists may hold dead
 * references, which are dropped where they would matter. A root must be set before the first item
 * is made.
 */
#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"

#include "Engine/Scene/Scene.hpp"
#include "Engine/World/World.hpp"

namespace Game {
namespace {

constexpr Vec3 ParkingPosition{0, -30};

bool IsGone(const Ref<SceneObject>& item) { return !item || item->IsBeingDestroyed(); }

template <class Call>
void ForHooks(SceneObject& object, Call call) {
  // Goes by index and asks for the size each round, so that a hook may add a component to the
  // object without breaking the loop.
  for (size_t i = 0; i < object.Components().size(); ++i)
    if (auto* hooks = dynamic_cast<IPooledObject*>(object.Components()[i].get())) call(*hooks);
}

}  // namespace

void IPooledObject::TryToRelease() {
  SceneObject& object = dynamic_cast<Component&>(*this).Object();
  if (_pool)
    _pool->Release(object);
  else
    object.Destroy();
}

ObjectPool::ObjectPool(Template made, int defaultCount, Container* services)
    : _template(std::move(made)), _defaultCount(defaultCount), _services(services) {}

void ObjectPool::InitRoot(SceneObject* parent) {
  std::string name = "Pool_From_" + _template.Name;
  _root = parent ? parent->AddChild(name) : World::Current().Scenes().Permanent().AddRoot(name);
  _root->SetPosition(ParkingPosition);
  _ownsRoot = true;
}

void ObjectPool::InitLocalRoot(SceneObject& root) {
  _root = root;
  _ownsRoot = false;
}

SceneObject& ObjectPool::Make() {
  if (!_root) throw std::logic_error("the pool of " + _template.Name + " has no root");
  SceneObject& object =
      Instantiate(_template, {.Parent = _root.Get(), .Services = _services, .Active = false});
  // Lets TryToRelease find its way back to this pool later.
  ForHooks(object, [this](IPooledObject& hooks) { hooks._pool = this; });
  // Items destroyed while in use never come back through Release, so their dead entries are
  // cleared here before the list grows.
  std::erase_if(_used, IsGone);
  return object;
}

void ObjectPool::WarmUp() {
  // Dead items must not count as free: a pool made for 20 that has lost 3 of its free ones makes 3
  // new ones.
  std::erase_if(_free, IsGone);
  while (int(_free.size()) < _defaultCount) _free.push_back(Make());
}

SceneObject& ObjectPool::Take() {
  while (!_free.empty() && IsGone(_free.back())) _free.pop_back();
  if (_free.empty()) _free.push_back(Make());
  SceneObject& object = *_free.back();
  _free.pop_back();
  _used.push_back(object);
  object.SetActive(true);
  ForHooks(object, [](IPooledObject& hooks) { hooks.OnTake(); });
  return object;
}

void ObjectPool::Release(SceneObject& object) {
  // Erasing nothing means that the object is foreign or already released. Going on would put it
  // among the free ones twice and hand it to two users. One that is being destroyed leaves the
  // used list but isn't kept.
  if (std::erase(_used, &object) == 0 || object.IsBeingDestroyed()) return;
  ForHooks(object, [](IPooledObject& hooks) { hooks.OnRelease(); });
  // The root may have ended before the item, for instance with its scene; then there is nowhere to
  // park it.
  if (!_root) return object.Destroy();
  object.SetParent(_root.Get(), Keep::LocalPlace);
  object.SetActive(false);
  object.SetLocalPosition({});
  _free.push_back(object);
}

void ObjectPool::ReleaseAllElements() {
  // Walks over a copy, because Release erases from the list itself.
  for (const Ref<SceneObject>& item : std::vector(_used))
    if (item) Release(*item);
  std::erase_if(_used, IsGone);
}

int ObjectPool::Capacity() const {
  auto exists = [](const Ref<SceneObject>& item) { return !IsGone(item); };
  return int(std::count_if(_free.begin(), _free.end(), exists) +
             std::count_if(_used.begin(), _used.end(), exists));
}

void ObjectPool::DisposePool() {
  ReleaseAllElements();
  _free.clear();
  _used.clear();
  // A root given by the caller stays, with the items parked below it.
  if (_ownsRoot && _root) _root->Destroy();
}

}  // namespace Game
