/*
 * Gives the sandbox its look and its building blocks. A table binds each class name to a picture,
 * layout, size, text and colours, much like a small style sheet, and an element merges the looks
 * of its classes in the order in which it got them. AddClasses applies everything, places
 * included, while SetClass goes through Restyle and changes only the appearance. The GymUi
 * functions create elements on top of this, and the last ones turn numbers into short texts.
 */
#include "Scripts/Features/Gym/GymUi.hpp"

#include <optional>

#include "Engine/Data/Enum.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline Gym {
namespace {

// Lengths are layout pixels.
constexpr float Grow = -1;  // takes the room that is left; without a length an element fits its content
// Control is the common height of small controls. GymUnit scales the sizes given for icons, so an
// icon of 18 is 54 layout pixels wide.
constexpr float Control = 88, GymUnit = 3;

constexpr LayoutRule RowOf(float spacing, Edges padding = {}, float align = 0.5f) {
  return {.spacing = spacing, .padding = padding, .align = {align, 0.5f}};
}
constexpr LayoutRule ColumnOf(float spacing, Edges padding = {}, Vec2 align = {0, 1}) {
  return {.kind = LayoutRule::Column, .spacing = spacing, .padding = padding, .align = align};
}
// The cells do not stretch, so width and count belong together: three of 320 with two gaps of 8
// take 976 pixels, and so do four of 238 with three gaps.
constexpr LayoutRule GridOf(int columns, float cellWidth) {
  return {
      .kind = LayoutRule::Grid, .spacing = 8, .align = {0, 1}, .cell = {cellWidth, 112}, .columns = columns};
}

// What a class leaves unsaid stays as the classes before it have it.
struct GymLook {
  std::string_view name;
  const char* picture = nullptr;  // "" is a plain colour
  std::optional<LayoutRule> layout;
  // Zero means unsaid, so a later class can replace a length but cannot bring back fitting to the
  // content.
  float width = 0, height = 0;
  std::optional<TextRole> text;
  // Ink replaces the colour of the text role and leaves its font and size; tint colours the
  // picture.
  std::optional<Color> ink, tint;
  // Multiplied over the classes, unlike the rest, so 1 changes nothing.
  float alpha = 1;
};

constexpr TextRole OnButton = Style::Amount.Sized(34).In(Paint::White).Outlined(4, 2);
constexpr TextRole OnTile = Style::Label.Sized(32).In(Paint::Quiet);
constexpr TextRole Small = Style::Caption.Sized(28);
// Takes the role by value, so the style it was made from stays as it is.
constexpr TextRole Wrapped(TextRole role) { return role.wrap = true, role.lineHeight = 1.12f, role; }
constexpr LayoutRule ButtonRoom = RowOf(12, {26, 0, 26, 12}), TileRoom = RowOf(10, {10, 0, 10, 0});
constexpr Color SeatColor = Paint::Teal, GunColor = Paint::Red;

// clang-format off
const GymLook Looks[] = {
    // ---- states
    {.name = "gym-on", .picture = "panel-tile-selected", .ink = Paint::White},
    {.name = "gym-armed", .picture = "button-danger-normal", .ink = Paint::Brass},
    {.name = "gym-dim", .alpha = 0.45f},
    {.name = "gym-grow", .width = Grow},
    {.name = "gym-equal", .width = Grow},

    // ---- the frame
    {.name = "gym-hud", .layout = ColumnOf(12, {24, 32, 24, 0}), .width = Grow},
    {.name = "gym-hud__top", .layout = RowOf(16), .width = Grow, .height = 128},
    {.name = "gym-hud__toggles", .layout = RowOf(10), .width = Grow},
    {.name = "gym-dps", .picture = "panel-board", .layout = RowOf(14, {30, 0, 18, 0}), .width = Grow, .height = Grow},
    {.name = "gym-dps__value", .text = Style::Amount.Sized(58).In(Paint::Brass)},
    {.name = "gym-dps__unit", .text = Small},
    {.name = "gym-dps__lines", .layout = ColumnOf(0, {10, 0, 0, 0}), .width = Grow},
    {.name = "gym-dps__line", .width = Grow, .text = Small.Left()},
    {.name = "gym-dps__reset", .picture = "button-neutral-normal", .layout = ButtonRoom, .width = 168, .height = 92, .text = OnButton},
    {.name = "gym-exit", .picture = "button-neutral-normal", .layout = ButtonRoom, .width = 192, .height = Grow, .text = OnButton.Sized(40)},
    {.name = "gym-toggle", .picture = "panel-tile", .layout = TileRoom, .width = Grow, .height = 84, .text = OnTile.Sized(30)},
    {.name = "gym-sheet", .picture = "panel-dock", .layout = ColumnOf(10, {24, 44, 24, 20})},
    {.name = "gym-sheet__body", .width = Grow, .height = Grow},
    {.name = "gym-tab", .layout = ColumnOf(10), .width = Grow, .height = Grow},
    {.name = "gym-quickbar", .layout = ColumnOf(12), .width = Grow},
    {.name = "gym-quickbar__row", .layout = RowOf(12), .width = Grow},
    {.name = "gym-quickbar__item", .width = Grow},
    {.name = "gym-quickbar__item--wide", .width = 660},
    {.name = "gym-tabbar", .layout = RowOf(10), .width = Grow},
    {.name = "gym-tabbar__tab", .picture = "panel-tile", .layout = TileRoom, .width = Grow, .height = 96, .text = OnTile.Sized(34)},
    {.name = "gym-tabbar__icon", .picture = "icon-button-neutral-normal", .layout = RowOf(0, {0, 0, 0, 8}), .width = 96, .height = 96},
    {.name = "gym-toast", .picture = "toast", .layout = RowOf(18, {34, 22, 18, 24})},
    {.name = "gym-toast--error", .tint = Color{1, 0.6f, 0.55f}},
    {.name = "gym-toast__text", .width = Grow, .text = Wrapped(Style::Label.Sized(34).Left())},
    {.name = "gym-toast__action", .picture = "button-neutral-normal", .layout = ButtonRoom, .height = 92, .text = OnButton},
    {.name = "gym-toast__close", .picture = "panel-tile", .layout = RowOf(0), .width = 88, .height = 88},

    // ---- rows and buttons
    {.name = "gym-pad", .layout = ColumnOf(10), .width = Grow},
    {.name = "gym-section", .layout = ColumnOf(10), .width = Grow, .height = Grow},
    {.name = "gym-row", .layout = RowOf(12), .width = Grow},
    {.name = "gym-actions", .layout = RowOf(12), .width = Grow},
    {.name = "gym-btn", .picture = "button-neutral-normal", .layout = ButtonRoom, .height = 104, .text = OnButton},
    {.name = "gym-btn--block", .width = Grow},
    {.name = "gym-btn--small", .height = Control, .text = OnButton.Sized(30)},
    {.name = "gym-btn--booster", .height = 96},
    {.name = "gym-btn--danger", .picture = "button-danger-normal"},
    {.name = "gym-btn--apply", .picture = "button-confirm-normal"},
    {.name = "gym-btn--primary", .picture = "button-primary-normal", .layout = ColumnOf(-8, {24, 0, 24, 14}, {0.5f, 0.5f}), .width = Grow, .height = 116},
    {.name = "gym-btn--quick-spawn", .picture = "button-primary-normal", .text = Style::Amount.In(Paint::Ink)},
    {.name = "gym-btn__title", .width = Grow, .text = Style::Amount.Sized(38).In(Paint::Ink)},
    {.name = "gym-btn__sub", .width = Grow, .text = Small.In(Paint::Rust)},
    {.name = "gym-caption", .text = OnTile},
    {.name = "gym-caption--block", .width = Grow, .height = 52, .text = OnTile.Left()},
    {.name = "gym-group", .width = Grow, .height = 52, .text = OnTile.Left().In(Paint::Brass)},
    {.name = "gym-note", .width = Grow, .text = Style::Running.Sized(28).Left().In(Paint::Quiet)},
    {.name = "gym-empty", .width = Grow, .height = 140, .text = Style::Running.In(Paint::Quiet)},

    // ---- controls
    {.name = "gym-chip", .picture = "panel-tile", .layout = RowOf(10, {26, 0, 26, 0}), .height = Control, .text = OnTile},
    {.name = "gym-chip__count", .text = Small.In(Paint::Brass)},
    {.name = "gym-seg", .layout = RowOf(6), .width = Grow},
    {.name = "gym-seg--count", .width = 460},
    {.name = "gym-seg__item", .picture = "panel-tile", .layout = RowOf(0, {6, 0, 6, 0}), .width = Grow, .height = Control, .text = OnTile.Sized(30)},
    {.name = "gym-stepper", .layout = RowOf(6), .width = Grow},
    {.name = "gym-stepper__label", .width = 104},
    {.name = "gym-stepper__btn", .picture = "icon-button-neutral-normal", .layout = RowOf(0, {0, 0, 0, 8}), .width = 92, .height = Control},

    // ---- lists
    {.name = "gym-list", .picture = "panel-well", .width = Grow, .height = Grow},
    {.name = "gym-item", .picture = "panel-tile", .layout = RowOf(12, {26, 12, 22, 14}), .width = Grow},
    {.name = "gym-item--static", .picture = "panel-board"},
    {.name = "gym-item__texts", .layout = ColumnOf(0), .width = Grow},
    {.name = "gym-item__title", .width = Grow, .text = Wrapped(Style::Label.Sized(34).Left())},
    {.name = "gym-item__sub", .width = Grow, .text = Wrapped(Small.Left())},
    {.name = "gym-tag", .picture = "tag-navy", .layout = RowOf(0, {18, 0, 18, 0}), .height = 56, .text = Small.In(Paint::White)},
    {.name = "gym-tag--boss", .picture = "tag-red"},
    {.name = "gym-tag--warn", .picture = "tag-brass", .ink = Paint::Ink},
    {.name = "gym-tag--count", .picture = "tag-teal", .ink = Paint::Ink},
    {.name = "gym-rarities", .layout = RowOf(4)},
    {.name = "gym-rarity", .picture = "panel-tile", .layout = RowOf(0), .width = 76, .height = Control, .text = OnTile.In(Paint::Cream)},
    {.name = "gym-grid--3", .layout = GridOf(3, 320), .width = Grow},
    {.name = "gym-grid--4", .layout = GridOf(4, 238), .width = Grow},
    {.name = "gym-cell", .picture = "panel-tile", .layout = ColumnOf(-2, {12, 0, 12, 0}, {0.5f, 0.5f})},
    {.name = "gym-cell__title", .width = Grow, .text = Style::Label.Sized(32)},
    {.name = "gym-cell__info", .width = Grow, .text = Small.In(Paint::White)},

    // ---- the train
    {.name = "gym-pill", .picture = "panel-well", .layout = RowOf(12), .width = Grow, .height = 68},
    {.name = "gym-pill__value", .text = Style::Amount.Sized(34)},
    {.name = "gym-slots", .layout = RowOf(6, {}, 0), .width = 96},
    {.name = "gym-slot", .picture = "", .width = 26, .height = 26},
    {.name = "gym-slot--gun", .tint = GunColor},
    {.name = "gym-slot--seat", .tint = SeatColor},
    {.name = "gym-slot--small", .width = 18, .height = 18},
    {.name = "gym-hp__text", .width = Grow, .height = Grow, .text = OnButton},

    // ---- presets
    {.name = "gym-save", .layout = ColumnOf(10), .width = Grow},
    {.name = "gym-check", .picture = "", .layout = RowOf(16, {}, 0), .width = Grow, .height = Control, .tint = Color{1, 1, 1, 0}},
    {.name = "gym-check__box", .picture = "panel-tile", .layout = RowOf(0), .width = 76, .height = 76},
    {.name = "gym-preset", .picture = "panel-board", .layout = ColumnOf(10, {22, 20, 22, 22}), .width = Grow},
    {.name = "gym-preset--auto", .tint = Color{0.7f, 1, 0.85f}},
    {.name = "gym-preset__chips", .layout = RowOf(8, {}, 0), .width = Grow},
    {.name = "gym-pchip", .picture = "tag-navy", .layout = RowOf(8, {18, 0, 18, 0}), .height = 56},
    {.name = "gym-pchip__text", .text = Small},
    {.name = "gym-star", .picture = "panel-tile", .layout = RowOf(0), .width = 96, .height = 96},
};
// clang-format on

const GymLook& FindLook(std::string_view name) {
  auto look = std::ranges::find(Looks, name, &GymLook::name);
  // A misspelt class fails at once, and does not leave an element without its style.
  if (look == std::end(Looks)) throw std::logic_error("the sandbox has no look " + std::string(name));
  return *look;
}

// Later classes win. With gym-btn and then gym-btn--small, the picture and layout come from the
// first, while the height goes from 104 to 88 and the text from 34 to 30.
GymLook MergeLooks(const std::vector<std::string_view>& classes) {
  GymLook all;
  for (std::string_view name : classes) {
    const GymLook& look = FindLook(name);
    auto take = [&](auto member) {
      // Works for the pointer and the optionals alike, as both test true once something is said.
      // An empty picture name is a pointer too, so a plain colour does replace an earlier picture.
      if (look.*member) all.*member = look.*member;
    };
    take(&GymLook::picture), take(&GymLook::layout), take(&GymLook::text), take(&GymLook::ink),
        take(&GymLook::tint);
    if (look.width != 0) all.width = look.width;
    if (look.height != 0) all.height = look.height;
    all.alpha *= look.alpha;
  }
  return all;
}

GymElement& AddGymElement(UIParent parent, GymClasses classes) {
  // The object is named after its first class, so the list must not be empty.
  SceneObject& object = parent.object.AddChild(std::string(*classes.begin()));
  object.Add<UIRect>();
  return object.Add<GymElement>();
}

// The file name follows the enumerator: Check becomes icons/gym-check.
std::string IconPicture(GymIconKind kind) { return "icons/gym-" + GymUi::Lower(EnumName(kind)); }

}  // namespace

void GymElement::AddClasses(GymClasses classes) {
  // Keeps the name from the table and not the caller's view, whose text may be gone before the
  // element is.
  for (std::string_view name : classes) _classes.push_back(FindLook(name).name);
  const GymLook look = MergeLooks(_classes);
  // May run more than once on an element, so an existing picture or layout is used again and not
  // added twice.
  if (look.picture && !Object().Find<UIPicture>()) Object().Add<UIPicture>().TakesHits = true;
  if (look.layout)
    (Object().Find<Layout>() ? Object().Get<Layout>() : Object().Add<Layout>()).SetRule(*look.layout);
  // Lengths and layout are set only here. A class switched by SetClass therefore moves nothing
  // until AddClasses runs again.
  if (look.width != 0) look.width == Grow ? FillX() : Width(look.width);
  if (look.height != 0) look.height == Grow ? FillY() : Height(look.height);
  Restyle();
}

void GymElement::SetClass(std::string_view name, bool on) {
  if (on == HasClass(name)) return;
  // The class goes to the end and so wins over those before it: gym-on turns the panel-tile of a
  // gym-toggle into panel-tile-selected, and once it is erased the merge yields panel-tile again.
  // The check above keeps a class from being added twice.
  on ? _classes.push_back(FindLook(name).name) : void(std::erase(_classes, name));
  Restyle();
}

void GymElement::SetAvailable(bool available) {
  // Needs a Button, so it is meant for elements made by Btn or IconBtn.
  Object().Get<Button>().SetInteractable(available);
  SetClass("gym-dim", !available);
}

// What a state may change: pictures and colours, but no place.
void GymElement::Restyle() {
  const GymLook look = MergeLooks(_classes);
  if (auto* picture = Object().Find<UIPicture>()) {
    // An element with a picture must keep a class that names one, or this reads a null pointer. An
    // empty name means a plain colour and loads nothing.
    if (*look.picture) picture->Show(look.picture);
    // Written even when no class has a tint, so that the tint of a removed class does not linger.
    picture->Tint = look.tint.value_or(Color());
  }
  if (_label) {
    TextRole style = look.text.value_or(OnTile);
    style.tags = false;
    // Without an ink the role keeps its own colour, so the text turns back when gym-on is removed.
    _label->SetStyle(style.In(look.ink.value_or(style.color)));
  }
  UIGroup* group = Object().Find<UIGroup>();
  // A group is added only once something is to be dimmed. After that it stays, and has to be set
  // back to 1.
  if (group || look.alpha < 1) (group ? *group : Object().Add<UIGroup>()).Alpha = look.alpha;
}

// ---- elements

GymElement& GymUi::Box(UIParent parent, GymClasses classes) {
  GymElement& box = AddGymElement(parent, classes);
  box.AddClasses(classes);
  // AddClasses lets a new picture take hits. A mere box must not, or it would catch the taps meant
  // for what lies behind it.
  if (auto* picture = box.Object().Find<UIPicture>()) picture->TakesHits = false;
  return box;
}

GymElement& GymUi::Text(UIParent parent, std::string_view text, GymClasses classes) {
  GymElement& label = AddGymElement(parent, classes);
  const bool standsOnPicture = MergeLooks(classes).picture != nullptr;
  // With a picture the text becomes a child, so that the layout and padding of the class place it.
  // Without one it stands on the element itself.
  label._label = standsOnPicture ? AddText(label, {}, "") : label.Object().Add<UIText>();
  if (standsOnPicture) label._label->Rect().SetWish({.least = {0, -1}});
  // Comes after the label is set, because the Restyle within it gives the label its style.
  label.AddClasses(classes);
  label.SetText(text);
  if (standsOnPicture) label.Object().Get<UIPicture>().TakesHits = false;
  return label;
}

GymElement& GymUi::Btn(UIParent parent, std::string_view text, std::function<void()> onClick,
                       GymClasses classes) {
  GymElement& button = text.empty() ? Box(parent, classes) : Text(parent, text, classes);
  // The classes must supply a picture, as the button is made from it. That is why gym-check has a
  // plain colour of zero alpha. An empty text gives a bare box, which callers such as the wagon
  // rows fill themselves.
  MakeButton(button.Object().Get<UIPicture>()).OnClicked.Always(std::move(onClick));
  return button;
}

GymElement& GymUi::IconBtn(UIParent parent, GymIconKind kind, float size, std::function<void()> onClick,
                           GymClasses classes) {
  GymElement& button = Btn(parent, "", std::move(onClick), classes);
  Icon(button, kind, size);
  return button;
}

UIPicture& GymUi::Icon(UIParent parent, GymIconKind kind, float size, const Color& color) {
  // The name is what SetIcon looks for later, so the two must agree.
  UIPicture& icon = AddPicture(parent, IconPicture(kind)).Name("icon").Size(Vec2{size, size} * GymUnit);
  icon.Tint = color;
  return icon;
}

void GymUi::SetIcon(const GymElement& button, GymIconKind kind) {
  button.Object().FindChild("icon")->Get<UIPicture>().Show(IconPicture(kind));
}

void GymUi::Texts(UIParent row, std::string_view title, std::string_view sub) {
  GymElement& texts = Box(row, {"gym-item__texts"});
  Text(texts, title, {"gym-item__title"});
  Text(texts, sub, {"gym-item__sub"});
}

GymElement& GymUi::SlotMark(UIParent parent, std::string_view slotClass) {
  // The base class has only the picture and the size, and the second adds the colour. AddClasses
  // may follow with gym-slot--small, which takes the mark from 26 to 18.
  return Box(parent, {"gym-slot", slotClass});
}

ScrollView& GymUi::VerticalList(UIParent column) {
  return AddScrollView(Box(column, {"gym-list"}), ColumnOf(8, {20, 8, 20, 8})).FillY(8, 8);
}

TextField& GymUi::Search(UIParent row, std::string_view placeholder,
                         std::function<void(std::string)> onChanged) {
  TextField& field = AddTextField(row, placeholder, 32).Size({300, Control});
  // The hint is hidden while the field has the focus. It is copied into the closure, since the
  // view passed in may not last that long.
  field.OnFocus.Always(
      [&field, hint = std::string(placeholder)](bool on) { field.SetPlaceholder(on ? "" : hint); });
  // The callback gets the text trimmed and in lower case, so what it is compared with must be in
  // lower case too.
  field.OnChanged.Always([onChanged](const std::string& text) { onChanged(Lower(std::string(Trim(text)))); });
  return field;
}

// ---- texts. Halves are rounded away from zero.

std::string GymUi::Lower(std::string text) {
  for (char& letter : text)
    if (letter >= 'A' && letter <= 'Z') letter = char(letter - 'A' + 'a');
  return text;
}

std::string GymUi::Number(double value) {
  // Rounded before formatting, because fmt alone would print 2.5 as 2 and not as 3. The sign is
  // left off here so that it does not count as a digit.
  std::string digits = fmt::format("{:.0f}", std::abs(std::round(value)));
  // Commas go in from the right while more than three digits are left: 1234567 becomes 1234,567
  // and then 1,234,567. With 123456 it stops at three, so no comma leads the number.
  for (size_t end = digits.size(); end > 3;) digits.insert(end -= 3, ",");
  // From -0.5 on the rounded value is at least 1 in size and gets its sign; -0.4 gives a plain 0
  // and not -0.
  return value <= -0.5 ? "-" + digits : digits;
}

std::string GymUi::OneDecimalAtMost(double value) {
  const double tenths = std::round(value * 10);
  // The precision is an argument of the format: 12.34 makes 123 tenths and prints 12.3, while
  // 12.04 makes 120 and prints 12.
  return fmt::format("{:.{}f}", tenths / 10, std::fmod(tenths, 10) == 0 ? 0 : 1);
}

std::string GymUi::Short(double value) {
  // Millions keep two decimals, thousands at most one: 1,234,567 gives 1.23M, 2,000,000 gives
  // 2.00M and 1,500 gives 1.5K. Smaller values, and negative ones of any size, are printed whole.
  if (value >= 1e6) return fmt::format("{:.2f}M", std::round(value / 1e4) / 100);
  if (value >= 1e3) return OneDecimalAtMost(std::round(value / 100) / 10) + "K";
  return fmt::format("{:.0f}", std::round(value));
}

}  // namespace Game::inline Gym
