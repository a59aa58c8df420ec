#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr float CountersHeight = 160;
constexpr Color PictureBeside = Color::Hex(0x565C80);  // what multiplies it outside the layout

UIRect& AddSheet(UIParent parent, std::string_view name) {
  return AddBox(parent, name).Size(ScreenFit::LayoutSize).Bottom();
}

// Its mirror images go on beside it.
void AddPagePicture(UIRect& content, const PageDefinition& page) {
  UIRect& sheet = AddSheet(AddClipArea(content).FillX(-WorldBeside, -WorldBeside), "picture");
  for (float side : {-1.0f, 1.0f}) {
    UIPicture& beside =
        AddPicture(sheet, page.picture).Top(page.pictureTop).CenterX(side * (ScreenFit::LayoutSize.x - 2));
    beside.Object().SetLocalScale({-1, 1});
    beside.Tint = PictureBeside;
  }
  AddPicture(sheet, page.picture).Top(page.pictureTop);
}

}  // namespace

PageFrame AddPage(BaseWindow& window, const PageDefinition& page) {
  UIRect& content = AddRestingContent(window);
  AddBox(content, "ground")
      .FillX(-WorldBeside, -WorldBeside)
      .Object()
      .Add<Veil>(Gradient{{0, Color::Hex(0x222A4C)}, {1, Color::Hex(0x2B3760)}})
      .TakesHits = true;
  if (!page.picture.empty()) AddPagePicture(content, page);
  UIRect& stage = AddSheet(content, "stage");
  if (page.dockTop > 0) AddDock(content, ScreenFit::LayoutSize.y - page.dockTop);
  UIRect& room = AddBox(content, "room").FillY(ToolbarHeight, CountersHeight);
  UIRect& sheet = AddSheet(content, "sheet");
  UIPicture* sign = page.title.empty() ? nullptr : &AddSign(sheet, page.title).Top(page.titleTop);
  return {content, stage, sheet,
          room,    sign,  sign ? sign->Object().FindBelow<UIText>(Search::WithInactive) : nullptr};
}

UIPicture& AddDock(UIParent parent, float height) {
  return AddPicture(parent, "panel-dock").FillX(-WorldBeside, -WorldBeside).Bottom().Height(height);
}

}  // namespace Game::inline ViewSystem
