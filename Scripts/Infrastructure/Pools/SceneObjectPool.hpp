#pragma once
#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"

namespace Game {

// Objects of one template that are used again and again. T is SceneObject or a component on the root.
//
//   SceneObjectPool<Bullet> _bullets{BulletTemplate, 20};
//   _bullets.InitRoot(nullptr), _bullets.WarmUp();
//   Bullet& bullet = _bullets.Get();
template <class T>
class SceneObjectPool : public ObjectPool {
 public:
  // Without services, items have those of the object below which they are made.
  explicit SceneObjectPool(Template made, int defaultCount = 0, Container* services = Container::Current())
      : ObjectPool(std::move(made), defaultCount, services) {}

  T& Get() {
    if constexpr (std::is_same_v<T, SceneObject>)
      return Take();
    else
      return Take().template Get<T>();
  }
  using ObjectPool::Release;
  void Release(T& item)
    requires(!std::is_same_v<T, SceneObject>)
  {
    Release(item.Object());
  }
};

}  // namespace Game
