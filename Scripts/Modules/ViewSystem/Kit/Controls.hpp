#pragma once
#include "Engine/UI/Choices.hpp"
#include "Engine/UI/ScrollView.hpp"
#include "Engine/UI/TextField.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

// The engine's controls in the game's look.
namespace Game::inline ViewSystem {

// A column or grid that scrolls, with a thumb at its right edge. Rows go into its Content. It fills its
// parent until it is told otherwise.
ScrollView& AddScrollList(UIParent parent,
                          const LayoutRule& rule = {.kind = LayoutRule::Column, .spacing = 24});

enum class TabLook {
  Segments,  // brass when selected; they stand on a panel
  Tiles,     // teal when selected
};
// Side by side and equally wide. As wide as its parent and 96 high until it is told otherwise.
Tabs& AddTabs(UIParent parent, const std::vector<std::string>& labels, TabLook look = TabLook::Segments,
              float letters = 36);
// One more, for tabs that are laid out in another way.
Button& AddTab(Tabs& tabs, UIParent parent, std::string_view label, TabLook look, float letters = 36);

// 400 x 104.
Dropdown& AddDropdown(UIParent parent, std::vector<std::string> options, float letters = 36);
// With a handle. 392 x 112, of which the track takes the middle 40.
Slider& AddSlider(UIParent parent, float least, float most, float step = 0);
// 400 x 104.
TextField& AddTextField(UIParent parent, std::string_view placeholder = {}, float letters = 40);
// Gives the field a red edge, until this is taken back or the field gets or loses the keyboard.
void ShowFieldError(TextField& field, bool wrong);

}  // namespace Game::inline ViewSystem
