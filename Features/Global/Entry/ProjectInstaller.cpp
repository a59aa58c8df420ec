#include "Features/Global/Entry/ProjectInstaller.hpp"

#include "Engine/Assets/Assets.hpp"
#include "Features/Levels/CleanUpService.hpp"
#include "Features/Levels/EndAttemptService.hpp"
#include "Scripts/GeneralServices/Audio/SoundSystemInstaller.hpp"
#include "Scripts/GeneralServices/Camera/CameraService.hpp"
#include "Scripts/GeneralServices/GameModes/GameContextService.hpp"
#include "Scripts/GeneralServices/GameModes/GameModesService.hpp"
#include "Scripts/GeneralServices/GeneralServicesInstaller.hpp"
#include "Scripts/GeneralServices/StopWatch/StopWatchService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/GeneralServices/UpdateRunner/UpdateRunnerService.hpp"
#include "Scripts/Infrastructure/Scene/SceneLoader.hpp"
#include "Scripts/Infrastructure/StateMachine/MainStateMachine.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"

namespace Game::inline Global {

// Eager services are made, and the initialise hooks are called, in this order.
void ProjectInstaller::Install(Container& container) {
  container.Bind<Assets>();
  container.Bind<TimeScaleService>();
  container.Bind<UpdateRunnerService, IUpdateRunnerService>();
  container.Bind<StopWatchService, IStopWatchService>();
  container.Bind<CameraService, ICameraService>();
  SoundSystemInstaller::Install(container);
  ProgressInstaller::Install(container);
  GeneralServicesInstaller::Install(container);

  container.Bind<EndAttemptService, IEndAttemptService>();
  container.Bind<CleanUpService, ICleanUpService>();

  container.Bind<SceneLoader, ISceneLoader>();
  container.Bind<GameModesService, IGameModesService>();
  container.Bind<GameContextService, IGameContextService>();
  container.Bind<MainStateMachine>();
}

}  // namespace Game::inline Global
