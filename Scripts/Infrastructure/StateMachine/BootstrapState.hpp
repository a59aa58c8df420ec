/*
 * Splits the start into private routines that Enter calls in a fixed order. They pass no results
 * to one another: what a step achieves stays in the injected services, where later steps find it.
 * The routines that return a Task have to be awaited before the next step, while the others have
 * done their part on return.
 */
#pragma once
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/PlayerWeapon/Render/IPlayerWeaponPreviewService.hpp"
#include "Features/Shop/IShopService.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/GeneralServices/Migrations/IMigrationService.hpp"
#include "Scripts/GeneralServices/Network/NetworkConnectionService.hpp"
#include "Scripts/GeneralServices/StopWatch/IStopWatchService.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdateRunnerService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigurationService.hpp"
#include "Scripts/Modules/ConfigSystem/RemoteConfigService.hpp"
#include "Scripts/Modules/Debug/InGameDebugService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"

namespace Game {

// Brings the program up. Its enter routine is the order of the start, and nothing else decides it.
class BootstrapState final : public State {
 public:
  Task<> Enter() override;

 private:
  Task<> CheckCatalogs();
  // The language may be asked for once this is over.
  Task<> MirvexInitialization();
  // Must be over before the container starts its services.
  Task<> LoadSheets();
  // Loads, migrates and collects the saves in one go, without giving up a frame.
  void InitializeLumo();
  Task<> InitializeInterface();
  // Comes last, when views and effects are ready.
  void InitializeMainService();

  // Kept whole because Enter starts it and asks it for all IInitializable services, which a single
  // Inject can't give. A container must be current when the state is made, as the pointer is
  // followed at once.
  Container& _container = *Container::Current();
  Inject<NetworkConnectionService> _network;
  Inject<Mirvex> _mirvex;
  Inject<IConfigurationService> _configurationService;
  Inject<IGoogleConfigService> _googleConfigService;
  Inject<RemoteConfigService> _configs;
  Inject<ICameraService> _cameraService;
  Inject<IStopWatchService> _stopWatchService;
  Inject<ILocalSaveService> _localSaveService;
  Inject<IMigrationService> _migrationService;
  Inject<ICommonProgress> _commonProgress;
  Inject<IUIFactory> _uiFactory;
  Inject<IEffectsService> _effectsService;
  Inject<IUpdateRunnerService> _updateRunnerService;
  Inject<IAudioService> _audioService;
  Inject<InGameDebugService> _inGameDebugService;
  Inject<IShopService> _shopService;
  Inject<IDailyRewardsService> _dailyRewardsService;
  Inject<IPlayerWeaponPreviewService> _playerWeaponPreviewService;
};

}  // namespace Game
