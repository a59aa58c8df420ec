/*
 * Keeps the list of living enemies free of duplicates and tells listeners when one comes or is
 * killed.
 */
#include "Features/Enemies/EnemyRuntimeRegistry.hpp"

namespace Game::inline Enemies {

void EnemyRuntimeRegistry::Register(Healthable& enemy) {
  if (std::ranges::count(_alive, &enemy) > 0) return;
  _alive.emplace_back(enemy);
  OnEnemyRegistered(enemy);
}

void EnemyRuntimeRegistry::NotifyKilled(Healthable& enemy) {
  OnEnemyKilled(enemy);
  Forget(enemy);
}

}  // namespace Game::inline Enemies
