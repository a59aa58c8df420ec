#include "Scripts/Features/Panels/ContinueRoute/ContinueRoutePanelProvider.hpp"

#include "Scripts/Features/Panels/ContinueRoute/ContinueRoutePanel.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline Panels {

Task<bool> ContinueRoutePanelProvider::Show() {
  Ref<ContinueRoutePanel> panel = _viewService->GetView<ContinueRoutePanel>(ViewName::ContinueRoutePopUp);
  auto confirm = std::make_shared<bool>(false);
  panel->Show();
  panel->cancelButton->OnClicked.Set([panel] { panel->Hide(); });
  panel->continueButton->OnClicked.Set([panel, confirm] {
    *confirm = true;
    panel->Hide();
  });
  co_await panel->UntilClosed();
  co_return *confirm;
}

}  // namespace Game::inline Panels
