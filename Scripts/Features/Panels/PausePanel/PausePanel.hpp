#pragma once
#include "Scripts/Features/Panels/PausePanel/ConfirmLeavePopUp.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"

namespace Game::inline PausePanels {

// The run stands still as long as this is shown, whoever hides it. The skills window stands above its
// buttons.
class PausePanel final : public BaseWindow {
 public:
  Ref<BaseButton> ResumeButton, SettingsButton, LeaveButton;

  void Build();

  Wait ShowAsync() override;
  Wait HideAsync() override;
  void HideImmediately() override;

 private:
  Inject<ILocalizationService> _localizationService;
  Inject<TimeScaleService> _timeScale;
  GamePause _pause;
};

}  // namespace Game::inline PausePanels
