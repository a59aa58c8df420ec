/*
 * Holds the living enemies in order of registration; forgetting one or clearing the list raises no
 * event.
 */
#pragma once
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"

namespace Game::inline Enemies {

class EnemyRuntimeRegistry final : public IEnemyRuntimeRegistry {
 public:
  const Enemies& AliveEnemies() const override { return _alive; }
  void Register(Healthable& enemy) override;
  void NotifyKilled(Healthable& enemy) override;
  // An enemy who isn't listed changes nothing.
  void Forget(const Healthable& enemy) override { std::erase(_alive, &enemy); }
  void Clear() override { _alive.clear(); }

 private:
  Enemies _alive;
};

}  // namespace Game::inline Enemies
