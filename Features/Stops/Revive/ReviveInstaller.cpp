/*
 * Binds the revive services and, in the game's scene, a listener that saves a checkpoint whenever
 * a stage starts. The listener lives apart from the services because the stage events belong to
 * the scene.
 */
#include "Features/Stops/Revive/ReviveInstaller.hpp"

#include "Features/Stops/Revive/PlayerDeathPendingService.hpp"
#include "Features/Stops/Revive/RevivePanelController.hpp"
#include "Features/Stops/Revive/ReviveService.hpp"
#include "Features/Stops/Revive/ReviveShieldService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"

namespace Game::inline Stops {
namespace {

// The stages belong to the game's scene, the revive to the whole program.
class StageCheckpoints final : public IInitializable {
 public:
  void Initialize() override {
    _onStageStarted = _levelProgressService->OnStageStarted.Connect([this](const StageRuntimeData& stage) {
      // The account is opened for the new stage before the checkpoint of that stage is saved.
      _battleAccount->Open(stage.stageIndex);
      _reviveService->SaveStageCheckpoint(stage.stageIndex);
    });
  }

 private:
  Inject<ILevelProgressService> _levelProgressService;
  Inject<BattleAccount> _battleAccount;
  // The class itself, since IReviveService has no SaveStageCheckpoint.
  Inject<ReviveService> _reviveService;
  Connection _onStageStarted;
};

}  // namespace

void ReviveInstaller::Install(Container& container) {
  container.Bind<ReviveService, IReviveService>();
  container.Bind<PlayerDeathPendingService, IPlayerDeathPendingService>();
  container.Bind<ReviveShieldService, IReviveShieldService>();
  container.Bind<RevivePanelController, IRevivePanelController>();
}

void ReviveInstaller::InstallGameScene(Container& container) {
  // Eager because nobody asks for this object; without being created up front it would never
  // connect to the stages.
  container.BindEager<StageCheckpoints, IInitializable>();
}

}  // namespace Game::inline Stops
