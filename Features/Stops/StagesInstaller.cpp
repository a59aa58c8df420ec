#include "Features/Stops/StagesInstaller.hpp"

#include "Features/Battle/EnemiesDamageNumbersService.hpp"
#include "Features/Battle/SortingOrdersObserver.hpp"
#include "Features/Enemies/EnemyRuntimeRegistry.hpp"
#include "Features/Stops/LevelStagesController.hpp"
#include "Features/Stops/StageCompletedFlow.hpp"

namespace Game::inline Stops {

void StagesInstaller::Install(Container& container) {
  container.Bind<EnemyRuntimeRegistry, IEnemyRuntimeRegistry>();
  container.Bind<StageCompletedFlow>();
}

void StagesInstaller::InstallGameScene(Container& container) {
  container.Bind<EnemiesDamageNumbersService>();
  container.Bind<LevelStagesController, ILevelStagesController>();
  container.Bind<SortingOrdersObserver, IInitializable>();
}

}  // namespace Game::inline Stops
