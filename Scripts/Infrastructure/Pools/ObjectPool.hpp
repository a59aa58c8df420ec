#pragma once
#include "Engine/Scene/Component.hpp"
#include "Engine/Scene/Template.hpp"
#include "Scripts/Game.hpp"

namespace Game {

class ObjectPool;

// For a component on the root of something pooled that wants to know when it is used.
class IPooledObject {
 public:
  virtual ~IPooledObject() = default;

  virtual void OnTake() {}     // already active
  virtual void OnRelease() {}  // still active, where it was last
  // Gives the object back to its pool, or destroys it when there is none any more.
  void TryToRelease();

 private:
  friend class ObjectPool;
  Ref<ObjectPool> _pool;
};

class PoolableComponent : public Component, public IPooledObject {};

// What all pools have in common; see SceneObjectPool.
class ObjectPool : public Living {
 public:
  ObjectPool(const ObjectPool&) = delete;

  // Free items wait below a root of the pool's own, out of sight, or below an object of the caller's. One of
  // the two is called before the first item is made.
  void InitRoot(SceneObject* parent);
  void InitLocalRoot(SceneObject& root);

  // Makes items until so many are free as the pool was made for.
  void WarmUp();
  // Does nothing for what isn't in use.
  void Release(SceneObject& object);
  void ReleaseAllElements();
  // Free and used items that still exist.
  int Capacity() const;
  // Takes everything back. The free items go with the pool's own root.
  void DisposePool();

 protected:
  ObjectPool(Template made, int defaultCount, Container* services);
  SceneObject& Take();

 private:
  SceneObject& Make();

  Template _template;
  int _defaultCount;
  Container* _services;
  std::vector<Ref<SceneObject>> _free, _used;
  Ref<SceneObject> _root;
  bool _ownsRoot = false;
};

}  // namespace Game
