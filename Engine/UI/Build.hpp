#pragma once
#include <string_view>

#include "Engine/UI/Button.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Engine/UI/ClipArea.hpp"
#include "Engine/UI/HitArea.hpp"
#include "Engine/UI/Layout.hpp"
#include "Engine/UI/Pointer.hpp"
#include "Engine/UI/Slider.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Engine/UI/UIText.hpp"

// What templates of windows are written with. Each call adds a child object and gives its main component:
//
//   UIPicture& panel = AddPicture(window, "panel-window").Size({984, 1184});
//   AddPicture(panel, "sign-title").Top(-62).Size({580, 128});
//   _done = AddButton(panel, "button-confirm", ButtonText, "DONE").Bottom(56).Right(52).Size({456, 148});
namespace Engine {

// Whatever children can be added to: an object, or any component on it.
struct UIParent {
  UIParent(SceneObject& object) : object(object) {}
  UIParent(const Component& component) : object(component.Object()) {}
  SceneObject& object;
};

// Fills its parent until it is told otherwise.
UIRect& AddBox(UIParent parent, std::string_view name);
UIPicture& AddPicture(UIParent parent, std::string_view picture);
// The room that a panel, sign or button leaves for its content.
UIRect& AddContent(UIPicture& picture);
// A plain colour that lets no press through. Until its place is said it covers the whole height of its parent
// and all that a wide window shows beside the layout.
UIPicture& AddShade(UIParent parent, const Color& color);
UIText& AddText(UIParent parent, const TextStyle& style, std::string_view text);
HitArea& AddHitArea(UIParent parent);
// Takes a press at any place of the window at the height of its parent.
HitArea& AddWideHitArea(UIParent parent);
UIRect& AddClipArea(UIParent parent);

// Rows, columns and grids are as large as their content until they are told otherwise.
UIRect& AddRow(UIParent parent, const LayoutRule& rule = {});
UIRect& AddColumn(UIParent parent, const LayoutRule& rule = {});
UIRect& AddGrid(UIParent parent, const LayoutRule& rule = {});

// `pictures` is the common beginning of "-normal", "-pressed" and "-disabled".
ButtonLook FindButtonLook(std::string_view pictures);
// What belongs on the button goes into its Content.
Button& AddButton(UIParent parent, std::string_view pictures);
Button& AddButton(UIParent parent, std::string_view pictures, const TextStyle& style, std::string_view text);
// A track with a filling that lies inside its padding.
Slider& AddBar(UIParent parent, std::string_view track, std::string_view filling);

// A place for sprites and effects among the elements, where 120 layout pixels are a unit as in the battle.
// They are drawn as one thing, by their own orders. Effects are as large there as on an element.
SceneObject& AddStage(UIParent parent, std::string_view name);
class Stage final : public Component {};  // marks it

Canvas& AddCanvas(SceneObject& parent, std::string_view name, CanvasKind kind, int order = 0);

}  // namespace Engine
