/*
 * Ties the raiders' services to the container in two separate steps. The registry and the level
 * area go in through Install, the factory and the bullet pool through InstallGameScene.
 */
#include "Features/Enemies/EnemiesInstaller.hpp"

#include "Features/Enemies/Attack/EnemyBulletsPoolService.hpp"
#include "Features/Enemies/EnemyRuntimeRegistry.hpp"
#include "Features/Enemies/Factory/EnemyFactory.hpp"
#include "Features/Enemies/Factory/LevelAreaService.hpp"

namespace Game::inline Enemies {

void EnemiesInstaller::Install(Container& container) {
  container.Bind<EnemyRuntimeRegistry, IEnemyRuntimeRegistry>();
  // Bound under its own type, without an interface.
  container.Bind<LevelAreaService>();
}

void EnemiesInstaller::InstallGameScene(Container& container) {
  container.Bind<EnemyFactory, IEnemyFactory>();
  container.Bind<EnemyBulletsPoolService, IEnemyBulletsPoolService>();
}

}  // namespace Game::inline Enemies
