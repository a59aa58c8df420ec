#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline ViewSystem {
namespace {

const char* NameOf(ButtonKind kind) {
  constexpr const char* names[] = {"primary", "confirm", "danger", "neutral"};
  return names[int(kind)];
}

TextRole Lettering(ButtonKind kind, float letters) {
  TextRole style = Style::Title.Sized(letters);
  return kind == ButtonKind::Primary ? style : style.In(Paint::White).Outlined(letters > 46 ? 4.5f : 4, 2);
}

// Flat and grey while the button is disabled.
UIText& AddLettering(UIParent parent, Button& button, const TextRole& style, std::string_view text) {
  UIText& lettering = AddText(parent, style, text);
  button.OnState.Always([&lettering, style](ButtonState state) {
    lettering.SetStyle(state == ButtonState::Disabled ? style.In(Paint::Grey).Outlined(0, 0) : style);
  });
  return lettering;
}

UIPicture& AddIcon(UIParent parent, Button& button, std::string_view icon, float size) {
  UIPicture& picture = AddPicture(parent, icon).Size({size, size});
  button.OnState.Always(
      [&picture](ButtonState state) { picture.Tint.a = state == ButtonState::Disabled ? 0.5f : 1; });
  return picture;
}

Button& AddEmptyPlate(UIParent parent, std::string_view shape, ButtonKind kind) {
  Button& button = Engine::AddButton(parent, std::string(shape) + NameOf(kind));
  button.Object().Add<UIGroup>();
  return button;
}

}  // namespace

Button& AddPlate(UIParent parent, ButtonKind kind, std::string_view text, float letters) {
  Button& button = AddEmptyPlate(parent, "button-", kind).Size({400, 148});
  AddLettering(button.Content(), button, Lettering(kind, letters), text).Fill();
  return button;
}

Button& AddIconPlate(UIParent parent, ButtonKind kind, std::string_view icon, float width) {
  constexpr float Touchable = 112;
  Button& button = AddEmptyPlate(parent, "icon-button-", kind).Size({width, std::round(width * 104 / 96)});
  button.Content().Get<UIRect>().Fill();
  AddIcon(button.Content(), button, icon, width * 0.58f).Top(width * 0.19f);
  if (width < Touchable) AddHitArea(button).Size({Touchable, Touchable}).Object().MoveFirst();
  return button;
}

Button& AddActionPlate(UIParent parent, ButtonKind kind, std::string_view icon, std::string_view title,
                       std::string_view line, float letters) {
  Button& button = AddEmptyPlate(parent, "button-", kind).Size({520, 168});
  UIRect& row = AddRow(button.Content(), {.spacing = 24}).Fill();
  AddIcon(row, button, icon, letters * 1.9f);
  UIRect& lines =
      AddColumn(row, {.spacing = letters * -0.12f, .align = {0, 0.5f}}).SetWish({.least = {0, -1}});
  AddLettering(lines, button, Lettering(kind, letters).Left(), title);
  TextRole small = Style::Caption.Sized(std::min(36.0f, letters * 0.66f)).Left();
  AddLettering(lines, button, small.In(kind == ButtonKind::Primary ? Paint::Rust : Paint::White), line);
  return button;
}

Button& AddPricePlate(UIParent parent, ButtonKind kind, std::string_view icon, std::string_view price,
                      float letters) {
  Button& button = AddEmptyPlate(parent, "button-", kind).Size({276, 104});
  UIRect& row = AddRow(button.Content(), {.spacing = 14}).Fill();
  if (!icon.empty()) AddIcon(row, button, icon, letters * 1.42f);
  AddLettering(row, button, Lettering(kind, letters), price).Rect().SetWish({.least = {0, -1}});
  return button;
}

Button& AsPlate(UIPicture& picture) {
  picture.Object().Add<UIGroup>();
  Button& button = picture.Object().Add<Button>();
  button.SetLook(picture, {});
  return button;
}

UIText& TextOn(const BaseButton& button, size_t line) {
  return *button.Object().FindAllBelow<UIText>(Search::WithInactive).at(line);
}

}  // namespace Game::inline ViewSystem
