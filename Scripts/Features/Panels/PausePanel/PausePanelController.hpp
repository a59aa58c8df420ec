#pragma once
#include "Features/Levels/IEndAttemptService.hpp"
#include "Scripts/Features/Panels/PausePanel/ConfirmLeavePopUp.hpp"
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline PausePanels {

// Pauses the run while it asks whether to leave it.
class PausePanelController final : public IPausePanelProvider {
 public:
  Task<> Show() override;

 private:
  void OnCancelLeaveClicked();
  void OnConfirmLeaveClicked();

  Inject<IViewService> _viewService;
  Inject<TimeScaleService> _timeScale;
  Inject<IEndAttemptService> _endAttemptService;
  Ref<ConfirmLeavePopUp> _view;
  GamePause _pause;
};

}  // namespace Game::inline PausePanels
