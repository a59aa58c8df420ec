#pragma once
#include "Engine/UI/Choices.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline SharedControls {

// Pictures and lengths in layout pixels.
struct TabSwitcherLook {
  Vec2 size{984, 96};
  float spacing = 12;
  std::string_view resting = "segment-normal";  // behind each tab; may be empty
  std::string_view selector = "segment-active";
  float selectorRise = 16;  // it is so much higher than the tabs
  TextRole restingText = Style::Title.Sized(40).In(Paint::Quiet), selectedText = Style::Title.Sized(46);
};

// Tabs with a selector that slides between them, and that the player can drag.
class TabSwitcherView : public Component, public Placed<TabSwitcherView> {
 public:
  Event<int> OnTabClicked;  // the player asks for another tab; the owner answers with SetTab

  void Build(const std::vector<std::string>& labels, const TabSwitcherLook& look = {});
  int CurrentIndex() const { return _tabs->Selected(); }
  void SetTab(int index, bool instant);
  BaseButton& TabButton(int index) const { return _tabs->At(index).Object().Get<BaseButton>(); }

 private:
  void MoveSelector(int index, bool instant);
  void SetSelectorX(float x);
  int GetNearestIndex(float x) const;

  Ref<Tabs> _tabs;
  Ref<UIRect> _selector;
  std::vector<float> _selectorPointsX;
  Tween _tween;
  float _dragStartSelectorX = 0;
};

template <class Item = TabSwitcherView>
Item& AddTabSwitcher(UIParent parent, const std::vector<std::string>& labels,
                     const TabSwitcherLook& look = {}) {
  Item& tabs = AddBox(parent, "tabs").Object().Add<Item>();
  tabs.Build(labels, look);
  return tabs;
}

// The kit's dropdown, whose open list Escape closes. 400 x 112.
using CustomDropdown = Dropdown;
CustomDropdown& AddCustomDropdown(UIParent parent);

}  // namespace Game::inline SharedControls
