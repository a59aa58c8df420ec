/*
 * Shares one message panel among the flows that need it, by counting them in its Users. Each flow
 * holds a PanelUse: the first shows the panel, the last to end hides it. Panel() prepares the view
 * only while no flow uses it, so it has to run before the new PanelUse counts itself in.
 */
#include "Scripts/Features/Panels/BadConnection/BadConnectionProvider.hpp"

namespace Game::inline Panels {
namespace {

// Keeps the panel open for one flow, however that ends.
class PanelUse {
 public:
  explicit PanelUse(BadConnectionPanel& panel) : _panel(panel) {
    if (panel.Users++ == 0) panel.Show();
  }
  PanelUse(const PanelUse&) = delete;
  // Does nothing after an awaited End; it matters when a flow is dropped earlier.
  ~PanelUse() { End(); }

  Result<bool> Confirmed() const { return _panel->WaitForHideClick(); }
  Wait End() {
    // Emptying _panel first lets a use be counted out only once. With two flows Users goes 2, 1,
    // 0, and only the last step hides the panel.
    Ref<BadConnectionPanel> panel = std::exchange(_panel, nullptr);
    return panel && --panel->Users == 0 ? panel->HideAsync() : Wait();
  }

 private:
  Ref<BadConnectionPanel> _panel;
};

}  // namespace

Task<> BadConnectionProvider::ShowBadConnection() {
  PanelUse panel(Panel());
  co_await panel.Confirmed();
  co_await panel.End();
}

Task<> BadConnectionProvider::WaitForConnection() {
  if (co_await _network->CheckNetworkAvailable()) co_return;
  PanelUse panel(Panel());
  do co_await panel.Confirmed();
  while (!co_await _network->CheckNetworkAvailable());
  co_await panel.End();
}

BadConnectionPanel& BadConnectionProvider::Panel() {
  auto& panel = *_viewService->GetView<BadConnectionPanel>(ViewName::BadConnection);
  if (panel.Users > 0) return panel;
  panel.SetBackgroundVisible(!IsOtherPopupOpened(panel));
  panel.OnHidden.Set([this] { _viewService->DestroyView(ViewName::BadConnection); });
  return panel;
}

bool BadConnectionProvider::IsOtherPopupOpened(const BadConnectionPanel& panel) const {
  const SceneObject& popups = *panel.Object().Parent();
  return std::ranges::any_of(_windowRegistry->OpenedWindows(), [&](const OpenedWindow& opened) {
    // The panel itself doesn't count, nor do windows that stand elsewhere than under its parent.
    return opened.Window != &panel && opened.Window->Object().IsBelow(popups);
  });
}

}  // namespace Game::inline Panels
