#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Enemies {

// The living raiders, for code below the battles.
class IEnemyRuntimeRegistry {
 public:
  using Enemies = std::vector<Ref<Healthable>>;

  virtual ~IEnemyRuntimeRegistry() = default;

  Event<Healthable&> OnEnemyRegistered;
  Event<Healthable&> OnEnemyKilled;  // it is dead, but still in the list

  // In the order in which they came. Copy it before you hurt anybody: the dead leave it at once.
  virtual const Enemies& AliveEnemies() const = 0;

  // ---- called by battles
  virtual void Register(Healthable& enemy) = 0;
  virtual void NotifyKilled(Healthable& enemy) = 0;
  // For one who goes without having been killed.
  virtual void Forget(const Healthable& enemy) = 0;
  virtual void Clear() = 0;  // without any event
};

}  // namespace Game::inline Enemies
