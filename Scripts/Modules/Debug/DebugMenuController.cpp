/*
 * Builds the debug menu's panel and fills it with a tab and a scrolling page for each definition
 * that isn't hidden. Created has to run before SetupPages, which puts its rows and pages into the
 * areas made there. After that, tab clicks swap the visible page, and a page is refreshed whenever
 * it is about to be seen.
 */
#include "Scripts/Modules/Debug/DebugMenuController.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"

namespace Game::inline DebugTools {
namespace {

constexpr size_t TabsInARow = 3;
constexpr float TabHeight = 84;
constexpr float FullPage = 0.8f, UsualPage = 0.55f;  // of the layout's height

}  // namespace

void DebugMenuController::Created() {
  auto& panel = Object().Get<UIPicture>();
  panel.TakesHits = true;
  Object().Add<Layout>(LayoutRule{.kind = LayoutRule::Column, .spacing = 16, .padding = {40, 52, 8, 36}});
  panel.Rect().FitContent(false, true).Width(1032).Bottom(8);
  _tabRows = AddColumn(panel, {.spacing = 8, .padding = {0, 0, 32, 0}}).FillX();
  _pageArea = AddBox(panel, "pages").Height(ScreenFit::LayoutSize.y * UsualPage);
  BaseButton& close =
      AddIconButton(panel, ButtonKind::Danger, "icons/close").Name("close").Right(-16).Top(-52);
  close.Object().Get<UIRect>().SetWish({.ignored = true});
  close.OnClicked.Always([this] { SetActive(false); });
}

void DebugMenuController::SetupPages(const std::vector<DebugPageDefinition>& definitions) {
  if (IsInitialized()) return;
  UIRect* row = nullptr;
  for (const DebugPageDefinition& definition : definitions) {
    if (definition.HidePage) continue;
    // Counted from the pages built, not from the definitions, so hidden ones leave no gap and a
    // tab and its page share an index.
    const size_t index = _pages.size();
    const std::string name =
        definition.OverrideName.empty() ? EnumName(definition.PageType) : definition.OverrideName;
    // Starts a row at pages 0, 3 and 6. Index 0 qualifies, so row is set before its first use.
    if (index % TabsInARow == 0) row = &AddToolRow(*_tabRows, TabHeight);
    _tabs.push_back(AddToolTile(*row, name, [this, index] { OnTabClick(index); }));
    _tabs.back()->Name("tab").Height(TabHeight);
    ScrollView& view = AddScrollList(
        *_pageArea, {.kind = LayoutRule::Column, .spacing = ToolSpacing, .padding = {0, 4, 32, 4}});
    view.Name(name).Inactive().Thumb()->Right(8);
    _pages.push_back({view, definition.AddPresenter(view.Content().Object()), definition.IsFullPage});
    // Every page is built here, before any refresh, because RefreshView may count on what this
    // call made.
    _pages.back().presenter->InitializeOnStart();
  }
  if (_pages.empty()) return Console::Warning("In-game debug menu has no available pages.");
  OnTabClick(0);
}

void DebugMenuController::OnTabClick(size_t index) {
  for (size_t i = 0; i < _tabs.size(); ++i) _tabs[i]->SetOn(i == index);
  // Hides the old page before the new one is shown. In the first call both are page 0, which the
  // reverse order would leave hidden.
  _pages[std::exchange(_activePage, index)].view->Object().SetActive(false);
  const Page& page = _pages[index];
  page.view->Object().SetActive(true);
  page.presenter->RefreshView();
  _pageArea->Height(ScreenFit::LayoutSize.y * (page.isFull ? FullPage : UsualPage));
}

void DebugMenuController::Activate() {
  const bool opens = !Object().IsActive();
  // Only the page in sight needs fresh values, as the others get theirs on a tab click. Without
  // pages there is nothing to index.
  if (opens && IsInitialized()) _pages[_activePage].presenter->RefreshView();
  SetActive(opens);
}

}  // namespace Game::inline DebugTools
