/*
 * Runs the start step by step, from the first pictures to the moment WarmupState takes over. Enter
 * awaits the steps in turn, so each may rely on those before it: Mirvex gives the language, the
 * sheets precede the services, and the saves precede whatever reads progress. An exception in a
 * step ends Enter there, and the later steps don't run.
 */
#include "Scripts/Infrastructure/StateMachine/BootstrapState.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/GrabMachine/IGrabMachineService.hpp"
#include "Features/Levels/Loading/LobbyPictures.hpp"
#include "Scripts/Infrastructure/Entry/LanguageFonts.hpp"
#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Infrastructure/StateMachine/WarmupState.hpp"
#include "packages/builds/BuildEnvironmentConfig.hpp"

namespace Game {
namespace {

constexpr const char* StopWatchKey = "BootstrapState";

}  // namespace

Task<> BootstrapState::Enter() {
  _stopWatchService->Run(StopWatchKey);
  // Instance must be set by now, which the screen does when it awakes.
  co_await LoadingScreenComponent::Instance->Loaded();

  co_await Announce("Checking for updates...");
  co_await CheckCatalogs();
  co_await Announce("Connecting to services...");
  co_await MirvexInitialization();
  ApplyFallbacks(_mirvex->getCurrentLanguage());

  co_await LoadSheets();

  co_await Announce("Loading game data...");
  _container.Start();
  _configs->Initialize();
  _cameraService->Initialize();
  // Has to come before the progress is read below and before the services' Initialize, which count
  // on loaded saves.
  InitializeLumo();
  // A newcomer sees no lobby before his first battle.
  if (_commonProgress->Model().HasAutoStartedFirstLevel) LobbyPictures::ReadAhead();
  for (IInitializable* service : _container.All<IInitializable>()) service->Initialize();

  co_await Announce("Loading interface...");
  co_await InitializeInterface();
  InitializeMainService();

  _stopWatchService->Stop(StopWatchKey);
  EnterState<WarmupState>();
}

// All content lies beside the program, so there is never anything to load.
Task<> BootstrapState::CheckCatalogs() {
  // The answer decides about a line in the log and nothing else; the start goes on without a
  // network.
  if (co_await _network->CheckNetworkAvailable()) Log::Assets::Info("[Entry] Cached catalogs are used");
}

Task<> BootstrapState::MirvexInitialization() {
  _mirvex->init();
  // init() may return before Mirvex is ready, so its state is asked until it is.
  co_await Until([this] { return _mirvex->isInitialized(); });
  co_await NextFrame();
  Log::Engine::Info("Mirvex services initialized.");
}

// Before any service or migration has read a table. A published game passes through without a frame's wait.
Task<> BootstrapState::LoadSheets() {
  SetProgressText("Setting up configuration...");
  co_await _configurationService->Show(false);
  // The sheets are fetched in the development environment alone; elsewhere the routine is over
  // here.
  if (BuildEnvironmentConfig::Instance().BuildEnvironment != BuildEnvironment::Development) co_return;
  SetProgressText("Downloading configs...");
  co_await _googleConfigService->Load();
}

void BootstrapState::InitializeLumo() {
  _localSaveService->Initialize();
  _localSaveService->LoadProgress(true);
  // Migrations work on the progress just loaded, and the collecting follows them so that it meets
  // the data in its new form.
  _migrationService->Run();
  _localSaveService->CollectAllSaveData();
}

Task<> BootstrapState::InitializeInterface() {
  // Both are begun before the wait, so that they can run side by side and the step lasts as long
  // as the slower one.
  Task<> views = _uiFactory->Initialize();
  Task<> effects = _effectsService->Initialize();
  co_await All(views, effects);
}

void BootstrapState::InitializeMainService() {
  _updateRunnerService->Initialize();
  _audioService->Initialize();
  _inGameDebugService->Initialize();
  _shopService->Initialize();
  _dailyRewardsService->Initialize();
  _container.Get<IGrabMachineService>().Initialize();
  // Not awaited: the scene of the previews goes on loading while the next state is entered.
  Run(_playerWeaponPreviewService->Initialize(), "Loading the scene of the guns' previews");
}

}  // namespace Game
