/*
 * Asks the player about continuing and hands back the answer once the window has closed. Build
 * makes the two buttons, Show gives them their handlers and waits.
 */
#include "Scripts/Features/Panels/ContinueRoute/ContinueRoutePanelProvider.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Panels {

void ContinueRoutePanel::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Common::TIPS), false);
  AddNotice(panel, "icons/tab-battle", Text(Localization::ContinueRoute::DESCRIPTION));
  UIRect& actions = AddActions(panel);
  cancelButton = AddButton(actions, ButtonKind::Neutral, Text(Localization::Common::CANCEL));
  continueButton = AddButton(actions, ButtonKind::Confirm, Text(Localization::Common::CONFIRM)).FillX();
}

Task<bool> ContinueRoutePanelProvider::Show() {
  Ref<ContinueRoutePanel> panel = _viewService->GetView<ContinueRoutePanel>(ViewName::ContinueRoutePopUp);
  // Shared with the handler, which stays on the button and may outlive this call. It stays false
  // unless the continue button is clicked, so closing in another way counts as a no.
  auto confirm = std::make_shared<bool>(false);
  panel->Show();
  panel->cancelButton->OnClicked.Set([panel] { panel->Hide(); });
  panel->continueButton->OnClicked.Set([panel, confirm] {
    *confirm = true;
    // The answer has to be stored before this, as closing ends the wait in Show.
    panel->Hide();
  });
  co_await panel->UntilClosed();
  co_return *confirm;
}

}  // namespace Game::inline Panels
