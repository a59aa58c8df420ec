#include "Scripts/Infrastructure/StateMachine/BootstrapState.hpp"

#include "Engine/World/Waits.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Infrastructure/StateMachine/WarmupState.hpp"

namespace Game {
namespace {

constexpr const char* StopWatchKey = "BootstrapState";

}  // namespace

Task<> BootstrapState::Enter() {
  _stopWatchService->Run(StopWatchKey);
  SetProgressText("Connecting to services...");
  co_await MirvexInitialization();
  SetProgressText("Loading game data...");
  _container.Start();
  _configs->Initialize();
  _cameraService->Initialize();
  InitializeLumo();
  for (IInitializable* service : _container.All<IInitializable>()) service->Initialize();
  co_await _effectsService->Initialize();
  InitializeMainService();
  _stopWatchService->Stop(StopWatchKey);
  EnterState<WarmupState>();
}

Task<> BootstrapState::MirvexInitialization() {
  _mirvex->init();
  co_await Until([this] { return _mirvex->isInitialized(); });
  co_await NextFrame();
  Log::Engine::Info("Mirvex services initialized.");
}

void BootstrapState::InitializeLumo() {
  _localSaveService->Initialize();
  _localSaveService->LoadProgress(true);
  _migrationService->Run();
  _localSaveService->CollectAllSaveData();
}

void BootstrapState::InitializeMainService() {
  _updateRunnerService->Initialize();
  _audioService->Initialize();
}

}  // namespace Game
