#include "Features/Enemies/EnemiesInstaller.hpp"

#include "Features/Enemies/Factory/EnemyFactory.hpp"

namespace Game::inline Enemies {

void EnemiesInstaller::InstallGameScene(Container& container) {
  container.Bind<EnemyFactory, IEnemyFactory>();
}

}  // namespace Game::inline Enemies
