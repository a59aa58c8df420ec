/*
 * Builds the lobby: a battle page with the level carousel and the start button, and a toolbar that
 * switches between it and the other pages. Build makes the objects and must come before
 * Initialize, which prepares the page controllers and connects the events. _currentPageId holds
 * the chosen page even while the panel is hidden; the show methods apply it through PageVisible.
 * Toolbar clicks and navigation requests both change it through OnPageSelected.
 */
#include "Features/Levels/KestrowPreLevelPanel.hpp"

#include "Features/DailyRewards/DailyRewardsPanel.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Passengers/Collection/PassengersPageController.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Features/Shop/Views/ShopHubOffers.hpp"
#include "MirvexExtensions/Promo/CrossPromo.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"

namespace Game::inline Levels {
namespace {

constexpr float FadeSeconds = 0.25f;
// Layout pixels, from the lower edge.
constexpr float DockHeight = 1164, CarouselMiddle = 812, CarouselHeight = 620, ActionsMiddle = 402;

StartButton& AddStartButton(UIParent parent) {
  auto& start = AddButton<StartButton>(parent, ButtonKind::Primary, "", 98);
  start.Size({640, 212});
  start.hideDuration = FadeSeconds;  // with the lobby
  SceneObject& content = start.Object().Get<Button>().Content();
  AddPicture(content, "start-chevrons").Left();
  AddPicture(content, "start-chevrons").Right();
  start.buttonTitle = TextOn(start).FillX(100, 100);
  UIRect& price = AddIconText(content, "icons/energy", StartButton::CostLetters, "", 60).Bottom(-4);
  start.price = price.Object();
  start.energyCost = price.Object().FindBelow<UIText>();
  // Hidden at first, as LevelScrollPanelController sets a cost only when an energy service is
  // bound.
  price.Object().SetActive(false);
  return start;
}

}  // namespace

void KestrowPreLevelPanel::Build() {
  showDuration = hideDuration = FadeSeconds;
  BuildBattlePage();
  toolbarGroup = AddBox(Object(), "toolbar").Object().Add<ToolbarView>();
  toolbarGroup->Build();
  // The counterpart of Enable in both show methods; it waits for the end of the hiding, so the
  // toolbar isn't disabled during the fade.
  OnHidden.Always([this] { toolbarGroup->Disable(); });
}

void KestrowPreLevelPanel::BuildBattlePage() {
  _battlePage = AddBox(Object(), "battle page").Object();
  AddTopVeil(*_battlePage, 420);
  BaseButton& settings =
      AddIconButton(*_battlePage, ButtonKind::Neutral, "icons/settings").Top(162).Right(48).Name("settings");
  settings.OnClicked.Always([this] { ShowSettings(); });
  ProfileButton = AddIconButton(*_battlePage, ButtonKind::Neutral, "icons/profile").Top(162).Left(48);
  ProfileButton->OnClicked.Always([this] { _playerProfileProvider->Show(); });

  AddDailyRewardsButton(*_battlePage, Texts());
  AddHubOffers(*_battlePage);

  _promotion = AddCrossPromo(*_battlePage);
  _promotion->Object().Get<UIRect>().Left(48).Bottom(DockHeight + 24);
  AddDock(*_battlePage, DockHeight);
  _continueView =
      AddSign(*_battlePage, Text(Localization::Common::CONTINUE)).Bottom(DockHeight).Inactive().Object();
  UIRect& levels = AddBox(*_battlePage, "levels").FillX().Height(CarouselHeight);
  // The lower edge lies at 812 - 310 = 502, which puts the upper one at 1122, a little below the
  // top of the dock at 1164.
  levels.Bottom(CarouselMiddle - CarouselHeight / 2);
  UIRect& actions = AddColumn(*_battlePage, {.spacing = 24}).FillX().Height(0).Bottom(ActionsMiddle);
  // Added before the hint and the way back, which LevelScrollPanelView::Build puts into the same
  // column.
  StartButton = AddStartButton(actions);
  // The member of the same name hides the type here, so the type has to be named with the word
  // class.
  LevelScrollPanelView = levels.Object().Add<class LevelScrollPanelView>();
  LevelScrollPanelView->Build(actions);
}

Task<> KestrowPreLevelPanel::Initialize() {
  auto& inventory = _container.Get<InventoryPanelController>();
  _connections += inventory.OnUpgradeAvailableChanged.Connect(
      [this](bool state) { toolbarGroup->SetNotification(PageId::Inventory, state); });
  // A run can bring a part without any Gears.
  _connections += OnShowing.Connect([&inventory] { inventory.RefreshNotifications(); });
  // One after another, and before FollowPassengers, which at once asks the passengers' controller
  // about its notification. Pages without a controller are passed over.
  for (const LobbyPage& page : LobbyPage::All())
    if (page.controller) co_await page.controller(_container).Initialize();
  FollowPassengers();
  UpdateButtonsLockedState();
  RefreshShopNotification();
  _connections += _shopTabBadgeService->OnChanged.Connect([this] { RefreshShopNotification(); });
  _connections += toolbarGroup->OnItemClicked.Connect(this, &KestrowPreLevelPanel::OnPageSelected);
  toolbarGroup->OffsetSelector(_currentPageId, 0);
  _connections +=
      _toolbarService->OnNavigationRequested.Connect(this, &KestrowPreLevelPanel::HandleNavigationRequest);
}

// ---- the page comes and goes with the lobby

Wait KestrowPreLevelPanel::ShowAsync() {
  Wait fade = BaseWindow::ShowAsync();
  toolbarGroup->Enable();
  // Needed on each showing: a page chosen while the panel was hidden has not been shown by
  // OnPageSelected.
  PageVisible(_currentPageId, true);
  return fade;
}

void KestrowPreLevelPanel::ShowImmediately() {
  BaseWindow::ShowImmediately();
  toolbarGroup->Enable();
  PageVisible(_currentPageId, true);
}

Wait KestrowPreLevelPanel::HideAsync() {
  // IsShown is asked before the base class starts to hide the window. The battle page is left
  // active, so it can fade with the panel; only its promotion is hidden here.
  if (IsShown() && _currentPageId != PageId::Battle) PageVisible(_currentPageId, false);
  _promotion->Hide();
  return BaseWindow::HideAsync();
}

void KestrowPreLevelPanel::HideImmediately() {
  if (IsShown() && _currentPageId != PageId::Battle) PageVisible(_currentPageId, false);
  _promotion->Hide();
  BaseWindow::HideImmediately();
}

// ---- pages

void KestrowPreLevelPanel::FollowPassengers() {
  for (Event<>* change : {&_container.Get<IPassengerCollectionService>().OnCollectionChanged,
                          &_container.Get<PassengersPageController>().NotificationStateChanged,
                          &_container.Get<ITowerLevelingService>().OnTowerLevelingUpgraded})
    _connections += change->Connect(this, &KestrowPreLevelPanel::RefreshPassengersNotification);
  RefreshPassengersNotification();
}

// The tab opens with the first passenger, mostly in mid-run.
void KestrowPreLevelPanel::RefreshPassengersNotification() {
  // Unlocks only while the page is still locked and at least one passenger is there. The
  // notification is refreshed either way.
  if (!_toolbarService->IsPageUnlocked(PageId::Passengers) &&
      !_container.Get<IPassengerCollectionService>().GetUnlockedTypes().empty()) {
    _toolbarService->Unlock({PageId::Passengers});
    UpdateButtonsLockedState();
  }
  toolbarGroup->SetNotification(PageId::Passengers,
                                _container.Get<PassengersPageController>().ShouldShowNotification());
}

void KestrowPreLevelPanel::UpdateButtonsLockedState() {
  toolbarGroup->UpdateLockedState(
      [this](PageId page) { return _toolbarService->IsPageLockedOnToolbar(page); });
}

void KestrowPreLevelPanel::HandleNavigationRequest(PageNavigationRequest request) {
  UpdateButtonsLockedState();
  OnPageSelected(request.Page);
  // With the panel hidden, the request still selects Inventory for the next showing, but its skins
  // tab isn't opened.
  if (request.OpenInventorySkins && _currentPageId == PageId::Inventory && IsShown())
    _container.Get<InventoryPanelController>().OpenSkinsTab(request.SkinCategory);
}

void KestrowPreLevelPanel::OnPageSelected(PageId id) {
  if (id == _currentPageId) return;
  // Thrown before anything changes, so an unknown id leaves the page and the selector as they
  // were. None is let through.
  if (id != PageId::None && !LobbyPage::Find(id)) throw std::out_of_range("id");
  toolbarGroup->OffsetSelector(id, ToolbarView::SlideSeconds);
  // The new id is stored and the old page hidden in one step. From Battle to Inventory, the battle
  // page goes inactive first, then the inventory controller is told to show, if the panel itself
  // is shown.
  PageVisible(std::exchange(_currentPageId, id), false);
  if (IsShown()) PageVisible(id, true);
  _toolbarHandler->InvokePageChanged();
}

void KestrowPreLevelPanel::PageVisible(PageId id, bool state) {
  // The battle page has no controller to call: the panel switches its object and its promotion
  // directly.
  if (id == PageId::Battle) {
    _battlePage->SetActive(state);
    return state ? _promotion->Show() : _promotion->Hide();
  }
  const LobbyPage* page = LobbyPage::Find(id);
  if (!page) return;
  // A listed page other than Battle must have a controller, as it is called here without the test
  // that Initialize makes.
  IPageController& controller = page->controller(_container);
  state ? controller.Show() : controller.Hide();
}

void KestrowPreLevelPanel::ShowSettings() {
  // A click handler can't await the task, so Run takes it over.
  Run(_settingsPopUpProvider->Show(Text(Localization::Settings::TITLE)), "Opening the settings");
}

}  // namespace Game::inline Levels
