/*
 * Builds a page from back to front: what is added later lies over what came before, so the order
 * of calls in AddPage is the order of drawing. Ground, picture, stage and dock come first, the
 * sheet with the sign last.
 */
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr float CountersHeight = 160;

UIRect& AddSheet(UIParent parent, std::string_view name) {
  return AddBox(parent, name).Size(ScreenFit::LayoutSize).Bottom();
}

}  // namespace

PageFrame AddPage(BaseWindow& window, const PageDefinition& page) {
  UIRect& content = AddRestingContent(window);
  AddBox(content, "ground")
      .Object()
      .Add<Veil>(Gradient{{0, Color::Hex(0x222A4C)}, {1, Color::Hex(0x2B3760)}})
      .TakesHits = true;
  if (!page.picture.empty())
    AddPicture(AddSheet(AddClipArea(content), "picture"), page.picture).Top(page.pictureTop);
  UIRect& stage = AddSheet(content, "stage");
  // dockTop counts down from the upper edge of the layout, the dock's height up from the lower
  // one: in a layout 2400 high, 1236 gives a dock of 1164.
  if (page.dockTop > 0) AddDock(content, ScreenFit::LayoutSize.y - page.dockTop);
  UIRect& room = AddBox(content, "room").FillY(ToolbarHeight, CountersHeight);
  UIRect& sheet = AddSheet(content, "sheet");
  UIPicture* sign = page.title.empty() ? nullptr : &AddSign(sheet, page.title).Top(page.titleTop);
  return {content, stage, sheet,
          room,    sign,  sign ? sign->Object().FindBelow<UIText>(Search::WithInactive) : nullptr};
}

UIPicture& AddDock(UIParent parent, float height) {
  return AddPicture(parent, "panel-dock").FillX().Bottom().Height(height);
}

}  // namespace Game::inline ViewSystem
