#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline ViewSystem {

enum class ButtonKind {
  Primary,  // the one thing to do on this screen
  Confirm,  // agree, buy, done
  Danger,   // leave, close
  Neutral,  // all others
};

// One that doesn't give way under the finger.
class StillButton : public BaseButton {
 protected:
  void SetHoldButtonStyle() override {}
  void SetDefaultStyle() override {}
};

// The engine's button with its looks and its group, for the functions below.
Button& AddPlate(UIParent parent, ButtonKind kind, std::string_view text, float letters);
Button& AddIconPlate(UIParent parent, ButtonKind kind, std::string_view icon, float width);
Button& AddActionPlate(UIParent parent, ButtonKind kind, std::string_view icon, std::string_view title,
                       std::string_view line, float letters);
Button& AddPricePlate(UIParent parent, ButtonKind kind, std::string_view icon, std::string_view price,
                      float letters);
Button& AddCostPlate(UIParent parent, ButtonKind kind, std::string_view title, std::string_view icon,
                     float letters);
// Any picture, pressed as a whole.
Button& AsPlate(UIPicture& picture);

template <class Item>
Item& MakeItem(Button& button) {
  return button.Object().Add<Item>();
}

// Each gives the game's button, or the class of it that is asked for: AddButton<RerollButton>(...).

// 400 x 148 until it is told otherwise.
template <class Item = BaseButton>
Item& AddButton(UIParent parent, ButtonKind kind, std::string_view text, float letters = 50) {
  return MakeItem<Item>(AddPlate(parent, kind, text, letters));
}
// Square, with one of the "icons/...".
template <class Item = BaseButton>
Item& AddIconButton(UIParent parent, ButtonKind kind, std::string_view icon, float width = 96) {
  return MakeItem<Item>(AddIconPlate(parent, kind, icon, width));
}
// A large one with a picture, a title and a line that says what it costs. 520 x 168.
template <class Item = BaseButton>
Item& AddAction(UIParent parent, ButtonKind kind, std::string_view icon, std::string_view title,
                std::string_view line, float letters = 52) {
  return MakeItem<Item>(AddActionPlate(parent, kind, icon, title, line, letters));
}
// With a currency and an amount. 276 x 104.
template <class Item = BaseButton>
Item& AddPriceButton(UIParent parent, ButtonKind kind, std::string_view icon, std::string_view price,
                     float letters = 44) {
  return MakeItem<Item>(AddPricePlate(parent, kind, icon, price, letters));
}
// A title, and below it a currency with what the player has and needs, which is TextOn(button, 1). 520 x 180.
template <class Item = BaseButton>
Item& AddCostButton(UIParent parent, ButtonKind kind, std::string_view title, std::string_view icon,
                    float letters = 56) {
  return MakeItem<Item>(AddCostPlate(parent, kind, title, icon, letters));
}
// A picture, and what is added to it.
template <class Item = BaseButton>
Item& MakeButton(UIPicture& picture) {
  return MakeItem<Item>(AsPlate(picture));
}

// Invisible, over all that a window shows. What is added to it is pressed with it.
BaseButton& AddTapArea(UIParent parent);
// Gives a plate of this kit another colour, which its letters follow.
void SetKind(BaseButton& button, ButtonKind kind);
// Lets a plate of this kit look disabled after SetActiveState(false). It can still be pressed then.
BaseButton& AddInactiveLook(BaseButton& button);

// What is written on a button, for who changes it later.
UIText& TextOn(const BaseButton& button, size_t line = 0);

}  // namespace Game::inline ViewSystem
