#include "Scripts/Features/Panels/BadConnection/BadConnectionProvider.hpp"

namespace Game::inline Panels {

Task<> BadConnectionProvider::ShowBadConnection() {
  Ref<BadConnectionPanel> panel = ShowPanel();
  co_await panel->WaitForHideClick();
  co_await HidePanel(panel);
}

Task<> BadConnectionProvider::WaitForConnection() {
  if (co_await _network->CheckNetworkAvailable()) co_return;
  Ref<BadConnectionPanel> panel = ShowPanel();
  do co_await panel->WaitForHideClick();
  while (!co_await _network->CheckNetworkAvailable());
  co_await HidePanel(panel);
}

Ref<BadConnectionPanel> BadConnectionProvider::ShowPanel() {
  auto* panel = _viewService->GetView<BadConnectionPanel>(ViewName::BadConnection);
  if (panel->Users++ == 0) {
    panel->SetBackgroundVisible(!IsOtherPopupOpened(*panel));
    panel->Show();
  }
  return *panel;
}

Task<> BadConnectionProvider::HidePanel(Ref<BadConnectionPanel> panel) {
  if (!panel || --panel->Users > 0) co_return;
  co_await panel->HideAsync();
  if (panel && panel->Users == 0) _viewService->DestroyView(ViewName::BadConnection);
}

bool BadConnectionProvider::IsOtherPopupOpened(const BadConnectionPanel& panel) const {
  const SceneObject& popups = *panel.Object().Parent();
  return std::ranges::any_of(_windowRegistry->OpenedWindows(), [&](const OpenedWindow& opened) {
    return opened.Window != &panel && opened.Window->Object().IsBelow(popups);
  });
}

}  // namespace Game::inline Panels
