/*
 * Builds the kit's buttons: an engine button on a plate picture gets a Plate and a group, and then
 * its letters and icons. The Plate holds shape and kind, from which the names of the pictures and
 * the styles of the letters are worked out. Letters and icons listen to the button's state;
 * SetKind changes the kind and raises that state again, so that they follow. A button from AsPlate
 * has no Plate, so SetKind and AddInactiveLook aren't for it.
 */
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline ViewSystem {
namespace {

// The kind is the index, so the names must keep the order of ButtonKind, and a new kind needs its
// name at the same place.
const char* NameOf(ButtonKind kind) {
  constexpr const char* names[] = {"primary", "confirm", "danger", "neutral"};
  return names[int(kind)];
}

// What a button of this kit shows, for the letters on it.
class Plate final : public Component {
 public:
  Plate(std::string_view shape, ButtonKind kind) : kind(kind), _shape(shape) {}
  // The shape "button-" with Danger gives "button-danger", to which "-disabled" may be added.
  std::string Pictures() const { return std::string(_shape) + NameOf(kind); }

  ButtonKind kind;

 private:
  // Only a view of the text, so the shape must outlive the button. The functions below pass
  // literals.
  std::string_view _shape;
};

// The primary plate keeps the title's own colour. On the others letters are white, with an outline
// of 4.5 above size 46 and of 4 up to it: 50 gets 4.5, 44 gets 4.
TextRole TitleOn(ButtonKind kind, float letters) {
  TextRole style = Style::Title.Sized(letters);
  return kind == ButtonKind::Primary ? style : style.In(Paint::White).Outlined(letters > 46 ? 4.5f : 4, 2);
}

TextRole LineOn(ButtonKind kind, float letters) {
  return Style::Caption.Sized(letters).In(kind == ButtonKind::Primary ? Paint::Rust : Paint::White);
}

constexpr std::string_view InactiveLookName = "inactive";

// Two ways to look disabled: the state itself, or the picture from AddInactiveLook being active.
// In the second case the button can still be pressed, but its letters and icons fade in the same
// way.
bool LooksDisabled(const Button& button) {
  const SceneObject* look = button.Object().FindChild(InactiveLookName);
  return button.State() == ButtonState::Disabled || (look && look->IsActive());
}

// As the plate wants it now, or flat and grey while the button is disabled.
UIText& AddLettering(UIParent parent, Button& button, TextRole (*roleOn)(ButtonKind, float), float letters,
                     std::string_view text, TextAlign align = TextAlign::Center) {
  // Keeps the plate and not its kind, so that each call works out the style for the kind the plate
  // has by then.
  auto style = [&plate = button.Object().Get<Plate>(), roleOn, letters, align] {
    TextRole role = roleOn(plate.kind, letters);
    role.align = align;
    return role;
  };
  UIText& lettering = AddText(parent, style(), text);
  button.OnState.Always([&lettering, &button, style](ButtonState) {
    lettering.SetStyle(LooksDisabled(button) ? style().In(Paint::Grey).Outlined(0, 0) : style());
  });
  return lettering;
}

UIPicture& AddIcon(UIParent parent, Button& button, std::string_view icon, float size) {
  UIPicture& picture = AddPicture(parent, icon).Size({size, size});
  button.OnState.Always(
      [&picture, &button](ButtonState) { picture.Tint.a = LooksDisabled(button) ? 0.5f : 1; });
  return picture;
}

// The Plate has to be there before any lettering is added, since AddLettering fetches it at once.
Button& AddEmptyPlate(UIParent parent, std::string_view shape, ButtonKind kind) {
  Button& button = Engine::AddButton(parent, std::string(shape) + NameOf(kind));
  button.Object().Add<Plate>(shape, kind);
  button.Object().Add<UIGroup>();
  return button;
}

}  // namespace

Button& AddPlate(UIParent parent, ButtonKind kind, std::string_view text, float letters) {
  Button& button = AddEmptyPlate(parent, "button-", kind).Size({400, 148});
  AddLettering(button.Content(), button, TitleOn, letters, text).Fill();
  return button;
}

// The height follows the width as 104 to 96, and the icon is 0.58 of the width. A width of 96
// gives a height of 104; being less than 112, it also gets a hit area of 112 x 112, which goes
// first among the children to lie behind the icon.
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
  UIRect& row = AddRow(button.Content(), {.spacing = 20}).FillX(24, 24).FillY();
  AddIcon(row, button, icon, letters * 1.9f);
  // Negative spacing draws the two lines together: -6.24 for letters of 52. The lower line is then
  // 34.32 high, and stops growing at 36.
  UIRect& lines =
      AddColumn(row, {.spacing = letters * -0.12f, .align = {0, 0.5f}}).SetWish({.least = {0, -1}});
  AddLettering(lines, button, TitleOn, letters, title, TextAlign::Left);
  AddLettering(lines, button, LineOn, std::min(36.0f, letters * 0.66f), line, TextAlign::Left);
  return button;
}

Button& AddPricePlate(UIParent parent, ButtonKind kind, std::string_view icon, std::string_view price,
                      float letters) {
  Button& button = AddEmptyPlate(parent, "button-", kind).Size({276, 104});
  UIRect& row = AddRow(button.Content(), {.spacing = 14}).Fill();
  // Without an icon the row holds the price alone.
  if (!icon.empty()) AddIcon(row, button, icon, letters * 1.42f);
  AddLettering(row, button, TitleOn, letters, price).Rect().SetWish({.least = {0, -1}});
  return button;
}

Button& AddCostPlate(UIParent parent, ButtonKind kind, std::string_view title, std::string_view icon,
                     float letters) {
  Button& button = AddEmptyPlate(parent, "button-", kind).Size({520, 180});
  // The title must be added before the amount: TextOn counts the texts, and callers find the
  // amount as number 1.
  AddLettering(button.Content(), button, TitleOn, letters, title).FillX().Height(72).CenterY(30);
  UIPicture& price = AddPicture(button.Content(), "panel-shade").CenterY(-36);
  price.Object().Add<Layout>(LayoutRule{.spacing = 8, .padding = {0, 0, 24, 0}});
  price.Rect().FitContent(true, false).Height(52);
  AddPicture(price, icon).Size({60, 60});
  // Empty until the caller fills it. As plain text it follows neither the kind nor the state of
  // the button.
  AddText(price, Style::Amount.Sized(36), "");
  return button;
}

Button& AsPlate(UIPicture& picture) {
  // A clear picture takes hits too, but those who read the screen don't see it.
  if (picture.Tint.a == 0) AddHitArea(picture).Fill().Rect().SetWish({.ignored = true});
  picture.Object().Add<UIGroup>();
  Button& button = picture.Object().Add<Button>();
  button.SetLook(picture, {});
  return button;
}

// The shade is fully clear, which is the case for which AsPlate adds a hit area.
BaseButton& AddTapArea(UIParent parent) {
  auto& area = MakeButton<StillButton>(AddShade(parent, Paint::Navy.WithAlpha(0)));
  return area.Name("tap");
}

void SetKind(BaseButton& button, ButtonKind kind) {
  SceneObject& object = button.Object();
  Plate& plate = object.Get<Plate>();
  // The pictures and letters fit this kind already.
  if (plate.kind == kind) return;
  // Has to change before the rest: Pictures() reads it, and so do the letters when the state is
  // raised below.
  plate.kind = kind;
  const std::string pictures = plate.Pictures();
  auto& face = object.Get<Engine::Button>();
  face.SetLook(*face.Target(), FindButtonLook(pictures), &face.Content());
  if (SceneObject* look = object.FindChild(InactiveLookName))
    look->Get<UIPicture>().Show(pictures + "-disabled");
  // The state is the same as before, but its listeners set the letters' style, and that depends on
  // the new kind. It comes last, when all pictures are in place.
  face.OnState(face.State());
}

// The grey picture lies hidden in the button and is handed to it as one of its off-state objects.
// Its name is how LooksDisabled and SetKind find it again.
BaseButton& AddInactiveLook(BaseButton& button) {
  const std::string plate = button.Object().Get<Plate>().Pictures() + "-disabled";
  SceneObject& look = AddPicture(button, plate).Fill().Name(InactiveLookName).Inactive().Object();
  // First among the children, so that letters and icons are drawn over it.
  look.MoveFirst();
  button.offStateObjects.push_back(look);
  return button;
}

// Counts from 0 and includes inactive texts, so hiding one doesn't shift the numbers of the
// others. The text asked for must exist.
UIText& TextOn(const BaseButton& button, size_t line) {
  return *button.Object().FindAllBelow<UIText>(Search::WithInactive).at(line);
}

}  // namespace Game::inline ViewSystem
