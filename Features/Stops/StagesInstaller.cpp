/*
 * Registers the services of the stops: the completion flow in the general install, the level's
 * stages controller, under its interface, for the game scene.
 */
#include "Features/Stops/StagesInstaller.hpp"

#include "Features/Stops/LevelStagesController.hpp"
#include "Features/Stops/StageCompletedFlow.hpp"

namespace Game::inline Stops {

void StagesInstaller::Install(Container& container) { container.Bind<StageCompletedFlow>(); }

void StagesInstaller::InstallGameScene(Container& container) {
  container.Bind<LevelStagesController, ILevelStagesController>();
}

}  // namespace Game::inline Stops
