#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Features/Stops/SlotMachine/SlotMachineOutcomeGenerator.hpp"
#include "Features/Stops/Views/StopPrompt.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Stops {

class SlotMachineView;

extern const Template SlotMachineTemplate;

// One game: the prompt, a spin of three reels, and the claim.
class SlotMachinePanelController final {
 public:
  // What the player has claimed and is to be paid. Nothing when the game was skipped or can't run.
  Task<std::optional<RewardData>> ShowPanel(int level, int stage);

 private:
  using Prizes = SlotMachineOutcomeGenerator::Prizes;

  void InitList(SlotMachineView& view, const SlotMachineBalanceConfig& config);
  Task<> Spin(SlotMachineView& view, Prizes prizes, Prizes lastPrizes);
  Task<RewardData> ShowRewards(SlotMachineView& view, const SlotMachineBalanceConfig& config, Prizes prizes);

  Inject<StopPrompt> _prompt;
  Inject<IViewService> _viewService;
  Inject<IConfigService> _configService;
  Inject<IIconService> _iconService;
  Inject<IAudioService> _audioService;
  Inject<ICommonProgress> _commonProgress;
};

class SlotMachineStageController final : public BaseStopController {
 public:
  enum StageType StageType() const override { return StageType::slotMachine; }

 protected:
  Task<> StageFlow() override;

 private:
  PictureGroup _pictures{"games"};
  Inject<SlotMachinePanelController> _panel;
  Inject<IGeneralProgressService> _generalProgressService;
};

}  // namespace Game::inline Stops
