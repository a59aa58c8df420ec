/*
 * Binds the services that run the world, many of them under an interface, so that features can
 * depend on that instead of the class. Ticks, timers and speed come first, then camera, scenes and
 * game modes, and at the end effects, sounds and the ad screen.
 */
#include "Scripts/GeneralServices/WorldServicesInstaller.hpp"

#include "Scripts/GeneralServices/Ads/AdScreen.hpp"
#include "Scripts/GeneralServices/AssetManagement/IAssetLoadService.hpp"
#include "Scripts/GeneralServices/Audio/SoundSystemInstaller.hpp"
#include "Scripts/GeneralServices/Camera/CameraService.hpp"
#include "Scripts/GeneralServices/Effects/EffectsService.hpp"
#include "Scripts/GeneralServices/GameModes/GameContextService.hpp"
#include "Scripts/GeneralServices/GameModes/GameModesService.hpp"
#include "Scripts/GeneralServices/GameModes/ScreenGuard.hpp"
#include "Scripts/GeneralServices/StopWatch/StopWatchService.hpp"
#include "Scripts/GeneralServices/TimeScale/FocusPause.hpp"
#include "Scripts/GeneralServices/UpdateRunner/UpdateRunnerService.hpp"
#include "Scripts/Infrastructure/Scene/SceneLoader.hpp"

namespace Game {

void WorldServicesInstaller::Install(Container& container) {
  // Binding isn't enough to tick anybody: Initialize has to be called before the first
  // subscription.
  container.Bind<UpdateRunnerService, IUpdateRunnerService>();
  container.Bind<StopWatchService, IStopWatchService>();
  container.Bind<TimeScaleService>();
  // Eager, because it does its work through an event that its constructor connects to: until it
  // exists, losing the focus pauses nothing.
  container.BindEager<FocusPause>();

  container.Bind<CameraService, ICameraService>();
  container.Bind<SceneLoader, ISceneLoader>();
  container.Bind<GameModesService, IGameModesService>();
  container.Bind<GameContextService, IGameContextService>();
  container.BindEager<ScreenGuard>();
  container.Bind<IAssetLoadService>();

  container.Bind<EffectsService, IEffectsService>();
  SoundSystemInstaller::Install(container);
  container.Bind<AdScreenPresenter, IInitializable>();
}

}  // namespace Game
