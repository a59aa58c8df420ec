/*
 * Connects the switches of the settings window to the stored settings. A click changes the setting
 * first, then Refresh reads all three back, so the switches show what the service holds and not
 * what was clicked.
 */
#include "Scripts/Features/Panels/Settings/SettingsPopUpController.hpp"

namespace Game::inline Panels {

Task<> SettingsPopUpController::Show(std::string title) {
  _view = _viewService->GetView<SettingsPopUp>(ViewName::SettingsPopUp);
  GeneralSettingsService& settings = *_generalSettingsService;
  auto bind = [this](const Ref<BaseButton>& button, auto change) {
    button->OnClicked.Set([this, change] {
      change();
      Refresh();
    });
  };
  bind(_view->VibrationButton, [&settings] { settings.SetVibroOn(!settings.IsVibroOn()); });
  bind(_view->SoundButton, [&settings] { settings.SetSoundOn(!settings.IsSoundOn()); });
  bind(_view->MusicButton, [&settings] { settings.SetMusicOn(!settings.IsMusicOn()); });

  _view->SetTitle(title);
  // Before Show, so the switches are right from the start.
  Refresh();
  _view->Show();
  // Nothing is awaited here; this alone makes the method a coroutine.
  co_return;
}

void SettingsPopUpController::Refresh() {
  _view->VibrationButton->SetActiveState(_generalSettingsService->IsVibroOn());
  _view->SoundButton->SetActiveState(_generalSettingsService->IsSoundOn());
  _view->MusicButton->SetActiveState(_generalSettingsService->IsMusicOn());
}

}  // namespace Game::inline Panels
