#pragma once
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

// What fills the screen between runs: a page of the lobby, or a panel that lies over one.
//
//   PageFrame page = AddPage(*this, {.title = title, .picture = "workbench", .dockTop = 1236});
//   AddButton(page.sheet, ButtonKind::Primary, text).Top(1988);
namespace Game::inline ViewSystem {

inline constexpr float ToolbarHeight = 204;  // layout pixels

// Lengths are layout pixels from the upper edge of the sheet.
struct PageDefinition {
  std::string_view title;  // without one there is no sign
  float titleTop = 164;
  std::string_view picture;  // as wide as the layout; without one the ground is plain
  float pictureTop = 0;
  float dockTop = 0;  // the dock reaches from there to the lower edge; 0: there is none
};

struct PageFrame {
  UIRect& content;  // fills the screen and holds all the rest; inactive while the page is hidden
  UIRect& stage;    // 1080 x 2400 on the lower edge of the screen, between picture and dock
  UIRect& sheet;    // the same, in front of the dock
  UIRect& room;     // the screen between counters and toolbar
  UIPicture* sign;
  UIText* title;
};

// The ground covers all that a wide window shows of the world, and lets no press through.
PageFrame AddPage(BaseWindow& window, const PageDefinition& page);
// From the lower edge of the screen, and as wide as a page's ground.
UIPicture& AddDock(UIParent parent, float height);

}  // namespace Game::inline ViewSystem
