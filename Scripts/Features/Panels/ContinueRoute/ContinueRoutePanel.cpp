/*
 * Builds the window that asks about continuing a run, with its texts looked up through the
 * localization service. Build only makes the buttons; what a click does is left to whoever shows
 * the window.
 */
#include "Scripts/Features/Panels/ContinueRoute/ContinueRoutePanel.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Panels {

void ContinueRoutePanel::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  UIRect& panel = AddWindow(*this, text(Localization::Common::TIPS), false);
  AddNotice(panel, "icons/tab-battle", text(Localization::ContinueRoute::DESCRIPTION));
  UIRect& actions = AddActions(panel);
  cancelButton = AddButton(actions, ButtonKind::Neutral, text(Localization::Common::CANCEL));
  continueButton = AddButton(actions, ButtonKind::Confirm, text(Localization::Common::CONFIRM)).FillX();
}

}  // namespace Game::inline Panels
