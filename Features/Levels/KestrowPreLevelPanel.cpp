#include "Features/Levels/KestrowPreLevelPanel.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"

namespace Game::inline Levels {
namespace {

// Layout pixels, from the lower edge.
constexpr float DockHeight = 1164, CarouselMiddle = 812, CarouselHeight = 620, ActionsMiddle = 330;
constexpr float CarouselAside = 600;  // of the layout, so that wide windows show further levels

StartButton& AddStartButton(UIParent parent) {
  auto& start = AddButton<StartButton>(parent, ButtonKind::Primary, "", 98);
  start.Size({640, 212});
  SceneObject& content = start.Object().Get<Button>().Content();
  AddPicture(content, "start-chevrons").Left();
  AddPicture(content, "start-chevrons").Right();
  start.buttonTitle = TextOn(start).FillX(100, 100);
  UIRect& price =
      AddIconText(content, "icons/energy", Style::Amount.In(Paint::Ink).Sized(48), "", 60).Bottom(-4);
  start.price = price.Object();
  start.energyCost = price.Object().FindBelow<UIText>();
  price.Object().SetActive(false);
  return start;
}

}  // namespace

void KestrowPreLevelPanel::Build() {
  showDuration = hideDuration = 0.25f;
  AddTopVeil(Object(), 420);
  BaseButton& settings = AddIconButton(Object(), ButtonKind::Neutral, "icons/settings").Top(162).Right(48);
  settings.OnClicked.Always([this] { ShowSettings(); });

  _battlePage = AddBox(Object(), "battle page").Object();
  AddPicture(*_battlePage, "panel-dock").FillX(-WorldBeside, -WorldBeside).Bottom().Height(DockHeight);
  // Beside the world there is nothing to be seen of them.
  UIRect& seen = AddClipArea(*_battlePage).FillX(-WorldBeside, -WorldBeside);
  UIRect& levels = AddBox(seen, "levels").FillX(WorldBeside - CarouselAside, WorldBeside - CarouselAside);
  levels.Height(CarouselHeight);
  levels.Bottom(CarouselMiddle - CarouselHeight / 2);
  UIRect& actions = AddColumn(*_battlePage, {.spacing = 24}).FillX().Height(0).Bottom(ActionsMiddle);
  StartButton = AddStartButton(actions);
  LevelScrollPanelView = levels.Object().Add<class LevelScrollPanelView>();
  LevelScrollPanelView->Build(actions);
}

Task<> KestrowPreLevelPanel::Initialize() {
  _onNavigation = _toolbarService->OnNavigationRequested.Connect(
      [this](const PageNavigationRequest& request) { OnPageSelected(request.Page); });
  co_return;
}

void KestrowPreLevelPanel::OnPageSelected(PageId id) {
  if (id == _currentPageId) return;
  switch (id) {
    case PageId::Battle:
    case PageId::None:
      break;
    case PageId::Inventory:
    case PageId::Passengers:
    case PageId::Store:
    case PageId::TowerUpgrade:
      return Log::App::Info("Page {0} can't be opened yet.", int(id));
    default:
      throw std::out_of_range("id");
  }
  _currentPageId = id;
  _battlePage->SetActive(id == PageId::Battle);
  _toolbarHandler->InvokePageChanged();
}

void KestrowPreLevelPanel::ShowSettings() {
  Run(_settingsPopUpProvider->Show(_localizationService->Localize(Localization::Settings::TITLE)),
      "Opening the settings");
}

}  // namespace Game::inline Levels
