#pragma once

#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"
#include "Scripts/Modules/Kinds/AttackType.hpp"

namespace Game::inline Infrastructure {

// The root component of everything that the attack pool holds. The end of a level may take it back at any
// moment: its routines and all tweens of its objects and components end then.
class BaseAttackObject : public PoolableComponent {
 public:
  void OnRelease() final;

 protected:
  // On its way back to the pool, however it ended: sounds stop and borrowed effects are returned here.
  virtual void Released() {}
};

// Where and how an AttackObject of the player's side is thrown.
struct AttackThrow {
  Vec2 Position;
  float Angle = 0;  // degrees
  float Power = 0;
  Vec2 Direction;  // its length scales the speed
};

// The short-lived attacks of a battle, in one pool a type. The pools exist from Setup to Cleanup; asking for
// a type without a pool throws.
class IAttackPoolService {
 public:
  virtual ~IAttackPoolService() = default;

  virtual void Setup() = 0;
  virtual void Cleanup() = 0;

  // Active, and with the state of its last use.
  virtual BaseAttackObject& Get(AttackType type) = 0;
  template <class T>
  T& Get(AttackType type) {
    return dynamic_cast<T&>(Get(type));
  }
  // Does nothing for an object that isn't in use.
  virtual void Release(AttackType type, BaseAttackObject& attack) = 0;

  // Takes an AttackObject and throws it. It goes back by itself, also when its thrower is gone by then.
  virtual void Throw(AttackType type, const AttackThrow& attack) = 0;
};

}  // namespace Game::inline Infrastructure
