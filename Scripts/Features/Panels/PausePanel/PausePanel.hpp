#pragma once
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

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

// Asks whether the player really wants to leave the run.
class ConfirmLeavePopUp final : public BaseWindow {
 public:
  Ref<BaseButton> cancelButton, confirmButton;

  void Build();

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline PausePanels
