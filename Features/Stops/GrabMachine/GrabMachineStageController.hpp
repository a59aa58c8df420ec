/*
 * Splits a visit to the claw machine between two controllers. The stage controller leads the stop,
 * asks the player and pays, while the panel controller plays the session and only returns what was
 * caught. Both read the bought tries from the battle progress, which is how an interrupted visit
 * is taken up again.
 */
#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "Features/GrabMachine/IGrabMachineService.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Features/Stops/Views/StopPrompt.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Stops {

class GrabMachineGameView;

extern const Template GrabMachineTemplate;

// One visit of the machine: its tokens, and one more for an ad.
class GrabMachineGamePanelController final {
 public:
  // What was caught. Throws without a machine.
  Task<RewardData> ShowPanel();

 private:
  Task<> Play(GrabMachineGameView& view, int credits);
  // Changes only the view, so it must be called again after each change of the tokens, the credits
  // or the machine.
  void RefreshButtons(GrabMachineGameView& view, bool hasCredit) const;
  // ShowPanel keeps the result among its own connections for the session.
  Connections ConnectSounds();

  Inject<IBattleProgress> _battleProgress;
  Inject<IGrabMachineService> _machine;
  Inject<GrabMachineTokensCurrencyService> _tokens;
  Inject<IViewService> _viewService;
  Inject<IConfigService> _configService;
  Inject<IAudioService> _audioService;
};

class GrabMachineStageController final : public BaseStopController {
 public:
  enum StageType StageType() const override { return StageType::grabMachine; }

 protected:
  Task<> StageFlow() override;

 private:
  PictureGroup _pictures{"games"};
  Inject<StopPrompt> _prompt;
  Inject<GrabMachineGamePanelController> _panel;
};

}  // namespace Game::inline Stops
