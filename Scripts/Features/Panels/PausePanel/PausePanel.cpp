/*
 * Lays out the pause panel and the question that confirms leaving, and holds the run still while
 * the panel is shown. The pause is a member, taken when showing begins and ended in both ways of
 * hiding, so it doesn't matter which button or caller closes the panel. The clicks are connected
 * by the controller.
 */
#include "Scripts/Features/Panels/PausePanel/PausePanel.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline PausePanels {

void PausePanel::Build() {
  showDuration = 0.22f, hideDuration = 0.14f;
  AddBackdrop(*this, 0.86f);
  UIRect& actions = AddRow(*this, {.spacing = 20}).FillX(48, 48).Height(168).CenterY(-1000);
  LeaveButton = AddButton(actions, ButtonKind::Danger, Text(Localization::Pause::LEAVE), 46).Size({260, 168});
  SettingsButton =
      AddButton(actions, ButtonKind::Neutral, Text(Localization::Settings::TITLE), 46).Size({290, 168});
  ResumeButton = AddButton(actions, ButtonKind::Primary, Text(Localization::Pause::RESUME), 64).Fill();
  escapeButton = ResumeButton;
}

Wait PausePanel::ShowAsync() {
  // Taken before the base class starts to show, so the run doesn't move on behind the opening
  // panel.
  _pause = GamePause(*_timeScale);
  return BaseWindow::ShowAsync();
}

Wait PausePanel::HideAsync() {
  // Ended first, so time runs again while the panel is still going away.
  _pause.End();
  return BaseWindow::HideAsync();
}

void PausePanel::HideImmediately() {
  // Needed here too: a panel hidden at once must not leave the run standing.
  _pause.End();
  BaseWindow::HideImmediately();
}

void ConfirmLeavePopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Common::TIPS), false);
  AddNotice(panel, "icons/stage-leave", Text(Localization::Pause::EXIT_DESCRIPTION));
  UIRect& actions = AddActions(panel);
  cancelButton = AddButton(actions, ButtonKind::Neutral, Text(Localization::Common::CANCEL));
  confirmButton = AddButton(actions, ButtonKind::Danger, Text(Localization::Common::CONFIRM)).FillX();
  escapeButton = cancelButton;
}

}  // namespace Game::inline PausePanels
