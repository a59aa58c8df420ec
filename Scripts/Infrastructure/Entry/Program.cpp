/*
 * Sets up what the game needs around the engine and starts it. The engine calls the start function
 * from Define, which makes a Program; its constructor fills the service container and then opens
 * the loading scene with it. From there BootstrapComponent takes over, and when the app quits
 * StopStates halts the state machines.
 */
#include "Scripts/Infrastructure/Entry/Program.hpp"

#include "Features/Global/Entry/ProjectInstaller.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Scripts/GeneralServices/GameModes/IGameModesService.hpp"
#include "Scripts/Infrastructure/Entry/BootstrapComponent.hpp"
#include "Scripts/Infrastructure/Scene/SceneNames.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStateMachine.hpp"
#include "Scripts/Infrastructure/StateMachine/MainStateMachine.hpp"
#include "packages/builds/BuildEnvironmentConfig.hpp"
#include "packages/builds/BuildInfoConfig.hpp"

namespace Game {

Program::Program(App& app) : _onQuit(app.OnQuit.Connect(this, &Program::StopStates)) {
  BuildEnvironmentConfig::Start(app.IsForDevelopment());
  SetupGameLayers(app.World().Physics());
  // The engine's parts are bound before the installer runs, and the scene opens after both, so its
  // first component finds a filled container.
  _services.BindExisting(app);
  _services.BindExisting(app.Preferences());
  _services.BindExisting(app.Input());
  _services.BindExisting(app.Audio());
  ProjectInstaller::Install(_services);
  app.World()
      .Scenes()
      .Open(SceneNames::LoadingScene, &_services)
      .AddRoot("Bootstrap")
      .Add<BootstrapComponent>();
}

AppDefinition Program::Define() {
  return {.title = "Armoured Train",
          .version = Packages::BuildInfoConfig::Instance().BuildAppVersion,
          .icon = "app-icon",
          .pictures = {"boot", "interface", "figures"},
          .start = [](App& app) { return std::make_shared<Program>(app); }};
}

// What still runs uses services and objects that are about to end.
void Program::StopStates() {
  // There may be no game machine when the program quits, for instance during the start.
  if (GameStateMachine* game = _services.Get<IGameModesService>().GameStateMachine()) game->StopMachine();
  _services.Get<MainStateMachine>().CancellationToken.Cancel();
}

}  // namespace Game
