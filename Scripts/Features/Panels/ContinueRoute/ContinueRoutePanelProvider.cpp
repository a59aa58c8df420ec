#include "Scripts/Features/Panels/ContinueRoute/ContinueRoutePanelProvider.hpp"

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
