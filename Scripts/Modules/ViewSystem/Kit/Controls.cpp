/*
 * Puts the kit's pictures and text styles on the engine's scroll views, tabs, dropdowns, sliders
 * and text fields. What can be chosen, a tab, a dropdown or one of its options, stands on a click
 * plate. Tabs, the dropdown's arrow and text fields change their look in callbacks, which hold
 * references to the pictures and texts made here, so these must live as long as their control.
 */
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline ViewSystem {
namespace {

// Layout pixels.
constexpr float OptionHeight = 96, OptionSpacing = 8, OptionsPadding = 18;

// The game's button on it gives the sound of a click and the look of a press.
Button& AddClickPlate(UIParent parent, std::string_view picture) {
  // MakeButton adds the game's button to the engine's one. The engine's is returned, since the
  // callers need its clicks and its picture.
  return MakeButton(AddPicture(parent, picture)).Object().Get<Button>();
}

// Builds the rows of a dropdown's list and returns the height that they need. Three options take 3
// * 104 - 8 + 2 * 18 = 340: there is one gap fewer than there are options.
float FillOptions(Dropdown& dropdown, UIRect& list, float letters) {
  AddPicture(list, "field-focus").Fill().TakesHits = true;
  list.Object().Add<Touchable>().OnClick.Always([](auto&) {});  // a press between two options closes nothing
  ScrollView& options =
      AddScrollList(list, {.kind = LayoutRule::Column, .spacing = OptionSpacing}).Fill(OptionsPadding);
  const int count = int(dropdown.Options().size());
  for (int i = 0; i < count; ++i) {
    const bool chosen = i == dropdown.Value();
    Button& option = AddClickPlate(options.Content(), chosen ? "panel-tile-selected" : "panel-tile");
    // The index is copied, as each row must keep its own.
    option.Name("option").FillX().Height(OptionHeight).OnClick.Always([&dropdown, i] { dropdown.Choose(i); });
    AddText(option, Style::Label.Sized(letters).Left(), dropdown.Options()[size_t(i)]).FillX(26, 26).FillY();
  }
  // Rows are added in the order of the options, so the value is also the number of the child. It
  // has to be a valid index here.
  options.ScrollIntoSight(options.Content().Object().Child(size_t(dropdown.Value())).Get<UIRect>(),
                          OptionHeight * 2);
  return float(count) * (OptionHeight + OptionSpacing) - OptionSpacing + 2 * OptionsPadding;
}

}  // namespace

ScrollView& AddScrollList(UIParent parent, const LayoutRule& rule) {
  ScrollView& list = AddScrollView(parent, rule);
  // The thumb belongs to the view and not to its Content, so it doesn't scroll away with the rows.
  list.SetThumb(AddPicture(list, "scroll-thumb").Width(20).Right(12));
  return list;
}

Button& AddTab(Tabs& tabs, UIParent parent, std::string_view label, TabLook look, float letters) {
  const bool segment = look == TabLook::Segments;
  const char* resting = segment ? "segment-normal" : "panel-tile";
  const char* active = segment ? "segment-active" : "panel-tile-selected";
  Button& button = AddClickPlate(parent, resting).Name("tab").Fill();
  UIText& text = AddText(button, Style::Label.Sized(letters), label).FillX(14, 14).FillY(0, segment ? 6 : 0);
  // Sets picture and letters together, for both states: quiet letters at rest, dark ones on a
  // selected segment, white ones on a selected tile.
  tabs.Add(button, [&button, &text, resting, active, segment, letters](bool selected) {
    button.Target()->Show(selected ? active : resting);
    text.SetStyle(Style::Label.Sized(letters).In(!selected ? Paint::Quiet
                                                 : segment ? Paint::Ink
                                                           : Paint::White));
  });
  return button;
}

// The Tabs component sits on the row itself. Segments stand 6 apart, tiles 12.
Tabs& AddTabs(UIParent parent, const std::vector<std::string>& labels, TabLook look, float letters) {
  UIRect& row = AddRow(parent, {.spacing = look == TabLook::Segments ? 6.0f : 12.0f});
  auto& tabs = row.Name("tabs").FillX().Height(96).Object().Add<Tabs>();
  for (const std::string& label : labels) AddTab(tabs, row, label, look, letters);
  return tabs;
}

Dropdown& AddDropdown(UIParent parent, std::vector<std::string> options, float letters) {
  Button& button = AddClickPlate(parent, "field-normal").Name("dropdown").Size({400, 104});
  UIText& caption = AddText(button, Style::Label.Sized(letters).Left(), "").FillX(32, 80).FillY();
  UIPicture& arrow = AddPicture(button, "icons/next").Name("arrow").Size({44, 44}).Right(28).Turn(-90);
  // The list may be filled long after this function has returned, so the size of the letters is
  // copied into the callback.
  auto& dropdown = button.Object().Add<Dropdown>(
      caption, [letters](Dropdown& owner, UIRect& list) { return FillOptions(owner, list, letters); });
  // The same picture serves both ways: turned by -90 while closed and by 90 while open.
  dropdown.OnOpen.Always([&arrow](bool open) { arrow.Turn(open ? 90 : -90); });
  dropdown.SetOptions(std::move(options));
  return dropdown;
}

// The hit area is the slider itself, so that it can be caught above and below its thin track. The
// knob sits in a box 30 shorter at each end: 332 wide for a slider of 392.
Slider& AddSlider(UIParent parent, float least, float most, float step) {
  constexpr float HandleInset = 30;
  auto& slider = AddHitArea(parent).Name("slider").Size({392, 112}).Object().Add<Slider>();
  slider.Least = least, slider.Most = most, slider.Step = step;
  AddPicture(slider, "slider-track").FillX();
  slider.SetFilling(AddPicture(slider, "slider-fill").FillX());
  slider.SetHandle(
      AddPicture(AddBox(slider, "way").FillX(HandleInset, HandleInset), "slider-knob").Size({80, 88}).Rect());
  return slider;
}

TextField& AddTextField(UIParent parent, std::string_view placeholder, float letters) {
  UIPicture& plate = AddPicture(parent, "field-normal").Name("field").Size({400, 104});
  plate.TakesHits = true;
  auto& field = plate.Object().Add<TextField>(AddBox(plate, "room").FillX(30, 26),
                                              Style::Label.Sized(letters), Paint::Teal);
  field.SetPlaceholder(placeholder);
  // Either change of focus takes an error back, and ShowFieldError then picks the edge by whether
  // the field has the focus.
  field.OnFocus.Always([&field](bool) { ShowFieldError(field, false); });
  return field;
}

void ShowFieldError(TextField& field, bool wrong) {
  // An error goes before the focus, so a field that is being typed in can show it too.
  field.Object().Get<UIPicture>().Show(wrong              ? "field-error"
                                       : field.HasFocus() ? "field-focus"
                                                          : "field-normal");
}

}  // namespace Game::inline ViewSystem
