/*
 * Opens the pause panel and carries out what its buttons ask for. Leaving takes two steps: the
 * panel's button opens a question, and its Confirm hides both windows before the attempt is ended.
 * The panel itself holds the pause, so no time is stopped or started here.
 */
#include "Scripts/Features/Panels/PausePanel/PausePanelController.hpp"

#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline PausePanels {

Task<> PausePanelController::Show() {
  _view = _viewService->GetView<PausePanel>(ViewName::PausePanel);
  // A second request while the panel is open, by Escape for example, changes nothing and doesn't
  // open the skills window again.
  if (_view->IsShown()) co_return;
  _view->ResumeButton->OnClicked.Set([this] { _view->Hide(); });
  _view->SettingsButton->OnClicked.Set([this] { OnSettingsClicked(); });
  _view->LeaveButton->OnClicked.Set([this] { OnLeaveClicked(); });
  _view->Show();
  _skillsPopUpController->Show(*_view, false, SkillsPopUpTab::Train);
}

void PausePanelController::OnSettingsClicked() {
  // Opened from here, the settings carry the title of the pause.
  Run(_settingsPopUpProvider->Show(_localizationService->Localize(Localization::Pause::TITLE)),
      "Opening the settings");
}

void PausePanelController::OnLeaveClicked() {
  _confirmLeavePopUp = _viewService->GetView<ConfirmLeavePopUp>(ViewName::ConfirmLeavePopUp);
  _confirmLeavePopUp->cancelButton->OnClicked.Set([this] { _confirmLeavePopUp->Hide(); });
  _confirmLeavePopUp->confirmButton->OnClicked.Set([this] { OnConfirmLeaveClicked(); });
  _confirmLeavePopUp->Show();
}

// Time runs again before the run ends.
void PausePanelController::OnConfirmLeaveClicked() {
  _confirmLeavePopUp->Hide();
  _view->Hide();
  _endAttemptService->EndAttempt();
}

}  // namespace Game::inline PausePanels
