#pragma once
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline PausePanels {

// The run stands still as long as this is shown, whoever hides it. The skills window stands above its
// buttons.
class PausePanel final : public LocalizedWindow {
 public:
  Ref<BaseButton> ResumeButton, SettingsButton, LeaveButton;

  void Build();

  Wait ShowAsync() override;
  Wait HideAsync() override;
  void HideImmediately() override;

 private:
  Inject<TimeScaleService> _timeScale;
  GamePause _pause;
};

// Asks whether the player really wants to leave the run.
class ConfirmLeavePopUp final : public LocalizedWindow {
 public:
  Ref<BaseButton> cancelButton, confirmButton;

  void Build();
};

}  // namespace Game::inline PausePanels
