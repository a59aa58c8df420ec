/*
 * Builds a row of tabs with a sliding selector, and a dropdown that Escape closes. A tap on a tab
 * or a drag to another one ends in OnTabClicked, which only asks; the selector settles there when
 * the owner calls SetTab. _selectorPointsX, filled once in Build, holds the tab centres that
 * layout, slides and drags all use.
 */
#include "Features/Global/UI/SharedControls/ChoiceControls.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Scripts/Modules/ViewSystem/ClosesOnEscape.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"

namespace Game::inline SharedControls {
namespace {

constexpr float SlideDuration = 0.15f;  // seconds
constexpr float TabTouchHeight = 112;   // layout pixels

}  // namespace

void TabSwitcherView::Build(const std::vector<std::string>& labels, const TabSwitcherLook& look) {
  Size(look.size);
  const auto count = float(labels.size());
  const Vec2 tabSize{(look.size.x - look.spacing * (count - 1)) / count, look.size.y};
  for (size_t i = 0; i < labels.size(); ++i) {
    // Centres lie around 0: with the default look, 3 tabs are 320 wide and stand at -332, 0 and
    // 332. At least one label is needed, as MoveSelector(0) throws on an empty list.
    _selectorPointsX.push_back((float(i) - (count - 1) / 2) * (tabSize.x + look.spacing));
    if (!look.resting.empty()) AddPicture(*this, look.resting).Size(tabSize).CenterX(_selectorPointsX[i]);
  }
  _selector = AddPicture(*this, look.selector).Size(tabSize + Vec2{0, look.selectorRise}).Bottom().Rect();

  _tabs = Object().Add<Tabs>();
  for (size_t i = 0; i < labels.size(); ++i) {
    UIRect& place = AddBox(*this, "tab").Size({tabSize.x, std::max(tabSize.y, TabTouchHeight)});
    UIPicture& area = place.CenterX(_selectorPointsX[i]).Object().Add<UIPicture>();
    area.Tint.a = 0;
    MakeButton<StillButton>(area);
    UIText& label = AddText(area, look.restingText, labels[i]).FillX(24, 24).FillY();
    // The look is captured by copy, since a default argument doesn't outlive the call.
    _tabs->Add(area.Object().Get<Button>(), [&label, look](bool selected) {
      label.SetStyle(selected ? look.selectedText : look.restingText);
      label.FillY(selected ? look.selectorRise / 2 : 0, 0);
    });
  }
  _tabs->OnChosen.Always([this](int index) { OnTabClicked(index); });
  MoveSelector(0, true);

  auto& touch = Object().Add<Touchable>();
  touch.OnBeginDrag.Always([this](auto&) {
    // Stops a running slide, which would otherwise keep moving the selector during the drag.
    _tween.Kill();
    _dragStartSelectorX = _selector->AnchoredPosition().x;
  });
  touch.OnDrag.Always([this](const PointerEvent& event) {
    SetSelectorX(std::clamp(_dragStartSelectorX + event.fromStart.x, _selectorPointsX.front(),
                            _selectorPointsX.back()));
  });
  touch.OnEndDrag.Always([this](auto&) {
    int nearest = GetNearestIndex(_selector->AnchoredPosition().x);
    // Nearest to its own tab the selector slides home; near another it stays where it was dropped
    // until SetTab is called.
    nearest == CurrentIndex() ? MoveSelector(nearest, false) : OnTabClicked(nearest);
  });
}

void TabSwitcherView::SetTab(int index, bool instant) {
  // The selector goes first: at() throws for an index out of range before the tabs change.
  MoveSelector(index, instant);
  _tabs->Select(index);
}

void TabSwitcherView::MoveSelector(int index, bool instant) {
  float target = _selectorPointsX.at(size_t(index));
  _tween.Kill();
  if (instant) return SetSelectorX(target);
  _tween =
      TweenValue(_selector->AnchoredPosition().x, target, SlideDuration, [this](float x) { SetSelectorX(x); })
          .Target(*this)
          .Unscaled();
}

void TabSwitcherView::SetSelectorX(float x) {
  _selector->SetAnchoredPosition({x, _selector->AnchoredPosition().y});
}

int TabSwitcherView::GetNearestIndex(float x) const {
  // Halfway between two points the left one wins, as min_element returns the first.
  auto nearest =
      std::ranges::min_element(_selectorPointsX, {}, [x](float point) { return std::abs(point - x); });
  return int(nearest - _selectorPointsX.begin());
}

CustomDropdown& AddCustomDropdown(UIParent parent) {
  Dropdown& dropdown = AddDropdown(parent, {}, 40).Height(TabTouchHeight);
  // This child, and ClosesOnEscape with it, is active only while the list is open.
  SceneObject& escape = dropdown.Object().AddChild("escape");
  escape.SetActive(false);
  escape.Add<ClosesOnEscape>([&dropdown] { dropdown.Close(); });
  dropdown.OnOpen.Always([&escape](bool isOpen) { escape.SetActive(isOpen); });
  return dropdown;
}

}  // namespace Game::inline SharedControls
