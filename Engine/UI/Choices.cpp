/*
 * Lets the player pick one of several things, by tabs or by a list that opens from a button. A
 * choice of the player raises OnChosen, one set through Select or SetValue doesn't. The list
 * exists only while it is open: Open builds it, Close destroys it, and IsOpen asks whether _list
 * is there.
 */
#include "Engine/UI/Choices.hpp"

namespace Engine {
namespace {

// Layout pixels.
constexpr float ListGap = 6, ListScreenMargin = 24, HighestList = 900;
constexpr float AnyScreen = 10000;

}  // namespace

// The index is taken before the push, so that it is the one of this tab. The button's handler
// holds a Ref, as the button may outlive the Tabs.
void Tabs::Add(Button& button, std::function<void(bool)> show) {
  const int index = Count();
  show(index == _selected);
  _tabs.push_back({button, std::move(show)});
  button.OnClick.Always([self = Ref<Tabs>(*this), index] {
    if (!self || self->_selected == index) return;
    self->Select(index);
    self->OnChosen(index);
  });
}

void Tabs::Select(int index) {
  _selected = index;
  for (int i = 0; i < Count(); ++i) _tabs[size_t(i)].show(i == index);
}

Dropdown::Dropdown(UIText& caption, MakeList makeList) : _caption(caption), _makeList(std::move(makeList)) {}

void Dropdown::Created() {
  Object().Get<Button>().OnClick.Always([this] { IsOpen() ? Close() : Open(); });
}

void Dropdown::SetOptions(std::vector<std::string> options) {
  Close();
  _options = std::move(options);
  SetValue(_value);
}

void Dropdown::SetValue(int index) {
  // The inner max keeps the upper bound from being -1 without options, since std::clamp needs
  // bounds in order.
  _value = std::clamp(index, 0, std::max(int(_options.size()) - 1, 0));
  _caption->SetText(_options.empty() ? "" : _options[size_t(_value)]);
}

void Dropdown::Choose(int index) {
  const int before = _value;
  Close();
  SetValue(index);
  if (_value != before) OnChosen(_value);
}

// The list is a canvas of its own: it lies over the rest of its window, and no scroll view clips it.
void Dropdown::Open() {
  if (IsOpen() || _options.empty()) return;
  const UIRect& own = Object().Get<UIRect>();
  _list = AddCanvas(Object(), "options", CanvasKind::Below, own.GetCanvas()->Order() + 1).Object();
  _list->Get<UIRect>().SetWish({.ignored = true});
  auto& beside = AddHitArea(*_list).Fill(-AnyScreen).Name("beside").Object().Add<Touchable>();
  beside.OnDown.Always([this](auto&) { Close(); });
  auto& around = _list->Add<Touchable>();  // nothing reaches a scroll view around the dropdown
  around.OnWheel.Always([](auto&) {});
  around.OnDrag.Always([](auto&) {});

  UIRect& list = AddBox(*_list, "list").Height(HighestList);
  const float wanted = std::min(_makeList(*this, list), HighestList);
  const ScreenFit& screen = ScreenFit::Current();
  const Bounds place = own.AreaInWindow();
  const float below = place.min.y / screen.Scale() - ListScreenMargin;
  const float above = (screen.Window().y - place.max.y) / screen.Scale() - ListScreenMargin;
  // Below is preferred unless above has more to offer: for a wanted 400, 300 below and 500 above
  // open it upward, 300 and 200 open it downward, cut to 300.
  if (below >= std::min(wanted, above))
    list.Height(std::min(wanted, below)).Top(own.Size().y + ListGap);
  else
    list.Height(std::min(wanted, above)).Bottom(own.Size().y + ListGap);
  OnOpen(true);
}

void Dropdown::Close() {
  if (!IsOpen()) return;
  // _list is cleared first, so that IsOpen is already false for whoever hears of the closing.
  std::exchange(_list, nullptr)->Destroy();
  OnOpen(false);
}

void Dropdown::LateFrame() {
  if (IsOpen() && !Object().Get<Button>().IsInteractable()) Close();  // its window is being hidden
}

}  // namespace Engine
