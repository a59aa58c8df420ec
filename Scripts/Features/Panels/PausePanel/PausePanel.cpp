#include "Scripts/Features/Panels/PausePanel/PausePanel.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline PausePanels {

void PausePanel::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  UIRect& panel = AddWindow(*this, text(Localization::Pause::TITLE), false);
  ResumeButton =
      AddButton(panel, ButtonKind::Primary, text(Localization::Pause::RESUME), 72).FillX().Height(184);
  UIRect& actions = AddActions(panel);
  LeaveButton = AddButton(actions, ButtonKind::Danger, text(Localization::Pause::LEAVE));
  SettingsButton = AddButton(actions, ButtonKind::Neutral, text(Localization::Settings::TITLE)).FillX();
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

}  // namespace Game::inline PausePanels
