/*
 * Builds the message about the lost connection and turns each tap on its button into one answered
 * promise. Build must come first, as OnAwake uses the button that it makes.
 */
#include "Scripts/Features/Panels/BadConnection/BadConnectionPanel.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Panels {

void BadConnectionPanel::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Common::TIPS), false);
  _background = Object().FindChild("shade")->Get<UIPicture>();
  // Kept because SetBackgroundVisible overwrites the tint: 0 hides the shade, this value brings it
  // back.
  _backgroundAlpha = _background->Tint.a;
  UIRect& row = AddBox(panel, "notice").Height(230);
  AddGlow(row, Paint::Blue.WithAlpha(0.4f)).Size({340, 340}).Left();
  AddPicture(row, "line-down").Size({320, 230}).FillAs(PictureFill::KeepAspect).Left(10);
  AddText(row, Style::Running.Sized(42).Left(), Text(Localization::NoInternet::DESCRIPTION))
      .FillX(370, 16)
      .FillY();
  HideButton = AddButton(AddActions(panel), ButtonKind::Primary, Text(Localization::Common::OK)).FillX();
  escapeButton = HideButton;
}

void BadConnectionPanel::OnAwake() {
  BaseWindow::OnAwake();
  HideButton->OnClicked.Always([this] {
    // The new promise takes its place before the old one is answered, so a flow that waits again
    // at once gets the next tap, not this one.
    auto answered = std::exchange(_hideClick, std::make_unique<Promised<bool>>());
    answered->Set(true);
  });
}

}  // namespace Game::inline Panels
