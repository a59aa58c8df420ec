#include "Scripts/Features/Panels/BadConnection/BadConnectionPanel.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Panels {

void BadConnectionPanel::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  UIRect& panel = AddWindow(*this, text(Localization::Common::TIPS), false);
  _background = Object().FindChild("shade")->Get<UIPicture>();
  _backgroundAlpha = _background->Tint.a;
  AddNotice(panel, "icons/offline", text(Localization::NoInternet::DESCRIPTION));
  HideButton = AddButton(AddActions(panel), ButtonKind::Primary, text(Localization::Common::OK)).FillX();
  escapeButton = HideButton;
}

void BadConnectionPanel::OnAwake() {
  BaseWindow::OnAwake();
  HideButton->OnClicked.Always([this] {
    auto answered = std::exchange(_hideClick, std::make_unique<Promised<bool>>());
    answered->Set(true);
  });
}

}  // namespace Game::inline Panels
