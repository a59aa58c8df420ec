#include "Features/Stops/Stage/StagesInstaller.hpp"

#include "Features/Stops/Stage/LevelStagesController.hpp"
#include "Features/Stops/Stage/StageCompletedFlow.hpp"

namespace Game::inline Stops {

void StagesInstaller::Install(Container& container) { container.Bind<StageCompletedFlow>(); }

void StagesInstaller::InstallGameScene(Container& container) {
  container.Bind<LevelStagesController, ILevelStagesController>();
}

}  // namespace Game::inline Stops
