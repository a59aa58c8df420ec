#include "Scripts/Features/Panels/PausePanel/PausePanelController.hpp"

#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline PausePanels {

Task<> PausePanelController::Show() {
  _view = _viewService->GetView<ConfirmLeavePopUp>(ViewName::ConfirmLeavePopUp);
  _view->cancelButton->OnClicked.Set([this] { OnCancelLeaveClicked(); });
  _view->confirmButton->OnClicked.Set([this] { OnConfirmLeaveClicked(); });
  _view->Show();
  _pause = GamePause(*_timeScale);
  co_return;
}

void PausePanelController::OnCancelLeaveClicked() {
  _view->Hide();
  _pause.End();
}

// Time runs again before the run ends.
void PausePanelController::OnConfirmLeaveClicked() {
  _view->Hide();
  _pause.End();
  _endAttemptService->EndAttempt();
}

}  // namespace Game::inline PausePanels
