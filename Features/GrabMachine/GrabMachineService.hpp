/*
 * Joins pattern, prizes and running total of a session around a single rig. The service is itself
 * the GrabMachineEvents that the rig refers to, so a capture in the chute is raised on this very
 * object.
 */
#pragma once
#include "Features/GrabMachine/GrabMachineRewardsService.hpp"
#include "Features/GrabMachine/GrabMachineRig.hpp"
#include "Features/GrabMachine/IGrabMachineService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline GrabMachine {

class GrabMachineService final : public IGrabMachineService {
 public:
  void Initialize() override;
  std::shared_ptr<RenderTexture> StartSession() override;
  void StopSession() override;
  const RewardData& SessionRewards() const override { return _sessionRewards; }
  bool IsBusy() const override { return _rig && _rig->Claw().IsBusy(); }
  void TriggerDrop() override;

  GrabMachineRig* Rig() const { return _rig.Get(); }

 private:
  const SpawnPresetGroup& DrawPattern();

  // Empty until Initialize, which is why the calls test it first.
  Ref<GrabMachineRig> _rig;
  RewardData _sessionRewards;
  // Taken when the service is constructed, and handed to the rig's root later, in Initialize.
  Container& _container = *Container::Current();
  Inject<GrabMachineRewardsService> _rewardsService;
  Inject<ICommonProgress> _commonProgress;
  Inject<IConfigService> _configService;
};

}  // namespace Game::inline GrabMachine
