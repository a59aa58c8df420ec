#include "Scripts/Features/Panels/PausePanel/PausePanel.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline PausePanels {

void PausePanel::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  showDuration = 0.22f, hideDuration = 0.14f;
  AddBackdrop(*this, 0.86f);
  UIRect& actions = AddRow(*this, {.spacing = 20}).FillX(48, 48).Height(168).CenterY(-1000);
  LeaveButton = AddButton(actions, ButtonKind::Danger, text(Localization::Pause::LEAVE), 46).Size({260, 168});
  SettingsButton =
      AddButton(actions, ButtonKind::Neutral, text(Localization::Settings::TITLE), 46).Size({290, 168});
  ResumeButton = AddButton(actions, ButtonKind::Primary, text(Localization::Pause::RESUME), 64).Fill();
  escapeButton = ResumeButton;
}

Wait PausePanel::ShowAsync() {
  _pause = GamePause(*_timeScale);
  return BaseWindow::ShowAsync();
}

Wait PausePanel::HideAsync() {
  _pause.End();
  return BaseWindow::HideAsync();
}

void PausePanel::HideImmediately() {
  _pause.End();
  BaseWindow::HideImmediately();
}

void ConfirmLeavePopUp::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  StandAlone(*this);
  UIRect& panel = AddWindow(*this, text(Localization::Common::TIPS), false);
  AddNotice(panel, "icons/stage-leave", text(Localization::Pause::EXIT_DESCRIPTION));
  UIRect& actions = AddActions(panel);
  cancelButton = AddButton(actions, ButtonKind::Neutral, text(Localization::Common::CANCEL));
  confirmButton = AddButton(actions, ButtonKind::Danger, text(Localization::Common::CONFIRM)).FillX();
  escapeButton = cancelButton;
}

}  // namespace Game::inline PausePanels
