/*
 * Lays out the question asked before a run is left: a notice above Cancel and Confirm. It connects
 * no clicks; whoever opens the window does so through the two public buttons.
 */
#include "Scripts/Features/Panels/PausePanel/ConfirmLeavePopUp.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline PausePanels {

void ConfirmLeavePopUp::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  StandAlone(*this);
  UIRect& panel = AddWindow(*this, text(Localization::Common::TIPS), false);
  AddNotice(panel, "icons/stage-leave", text(Localization::Pause::EXIT_DESCRIPTION));
  UIRect& actions = AddActions(panel);
  cancelButton = AddButton(actions, ButtonKind::Neutral, text(Localization::Common::CANCEL));
  confirmButton = AddButton(actions, ButtonKind::Danger, text(Localization::Common::CONFIRM)).FillX();
  // Escape counts as Cancel, so it can't end the run.
  escapeButton = cancelButton;
}

}  // namespace Game::inline PausePanels
