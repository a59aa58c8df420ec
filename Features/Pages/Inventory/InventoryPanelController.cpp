/*
 * Runs the inventory page: it fills the cards from the weapon service, switches between arsenal
 * and skins, and works out the dots that call for attention. Initialize must come first, as it
 * fetches the view and connects the events. After that, changes in money, parts or skins flow into
 * RefreshNotifications, which also reports to the outside through OnUpgradeAvailableChanged, while
 * drawing the cards is left to BindCards and happens only when they can be seen. Cards are tied to
 * guns by position in GetDisplayList, which clicks, drawing and lessons all share.
 */
#include "Features/Pages/Inventory/InventoryPanelController.hpp"

#include "Scripts/Extensions/NumbersConverter.hpp"

namespace Game::inline Pages {

Task<> InventoryPanelController::Initialize() {
  _page = GetView<InventoryPageView>(ViewName::InventoryPage);
  _recyclePopUp->Initialize();
  _weaponTree->Initialize();
  _weaponPanel->Initialize();
  _heroSkinsPanel->Initialize(*_page->skinsPanel, *_page->heroPreview);

  _connections += _weaponPanel->RefreshListener.Connect([this] { RefreshView(); });
  _connections += _page->weaponTreeButton->OnClicked.Connect([this] { _weaponTree->Show(); });
  _connections += _page->tabSwitcher->OnTabClicked.Connect(
      [this](int index) { SelectTab(index == InventoryPageView::SkinsTabIndex); });
  // The index is captured by value, and OnCardClicked finds the gun for it when the click comes.
  for (size_t i = 0; i < _page->weaponItems.size(); ++i)
    _connections += _page->weaponItems[i]->OnClicked.Connect([this, i] { OnCardClicked(i); });

  _connections += _heroSkinsPanel->OnCategoryChanged.Connect([this] { RefreshNotifications(); });
  _connections += _heroSkinService->OnCollectionChanged.Connect([this] { RefreshNotifications(); });
  // Money and parts can change the cards as well as the dots, so they go through _flagRefresh,
  // which does both. The skin events above need the dots alone.
  _connections += _flagRefresh.Follow(*_gearsCurrencyService);
  _connections += _flagRefresh.Follow(*_blueprintsCurrencyService);
  _connections += _playerStuff->OnDataUpdated.Connect([this] { _flagRefresh.Request(); });  // new parts
  // Reports the first state right away, before the page has ever been shown.
  RefreshNotifications();
  co_return;
}

void InventoryPanelController::Show() {
  _page->Show();
  // Called directly because SelectTab skips a tab that is already active, and the counters and the
  // hero's look must be set afresh at each visit.
  ApplyTabState(false, true);
  // Must follow the page's Show, since on a hidden page it would stop after the dots.
  RefreshView();
}

void InventoryPanelController::Hide() {
  // Hiding a page that is not shown must not touch the counters or mark new guns as seen.
  if (!_page->IsShown()) return;
  _page->Hide();
  _weaponPanel->Hide();
  _weaponTree->Hide();
  _heroSkinsPanel->Hide();
  _countersPanelController->ClearCountersOverride(ViewName::InventoryPage);
  _countersPanelController->SetCountersVisible(true);
  // Done on leaving, so that new guns keep their mark during the visit unless they are clicked.
  _playerWeaponService->MarkNewWeaponsAsSeen();
}

// ---- the two tabs

void InventoryPanelController::SelectTab(bool skins) {
  if (skins != _isSkinsTabActive) ApplyTabState(skins, false);
}

void InventoryPanelController::ApplyTabState(bool skins, bool instant,
                                             std::optional<HeroSkinCategory> category) {
  // Set before the dots are refreshed at the end, which depend on it.
  _isSkinsTabActive = skins;
  _page->tabSwitcher->SetTab(skins ? InventoryPageView::SkinsTabIndex : InventoryPageView::ArsenalTabIndex,
                             instant);
  _page->titleText->SetText(Text(skins ? Localization::Inventory::SKINS : Localization::Inventory::ARSENAL));
  _page->arsenalContent->SetActive(!skins);
  if (skins) {
    // These windows belong to the arsenal and would otherwise stay above the skins.
    _weaponPanel->Hide();
    _weaponTree->Hide();
    _countersPanelController->OverrideCounters(ViewName::InventoryPage,
                                               {CurrencyType::SoftCurrency, CurrencyType::Gem});
    _heroSkinsPanel->Show(category);
  } else {
    _countersPanelController->ClearCountersOverride(ViewName::InventoryPage);
    _heroSkinsPanel->Hide();
    // The skins panel works on the same preview, so the arsenal puts the equipped look back.
    _page->heroPreview->SetLook(_heroSkinService->Resolve(_heroSkinService->GetEquippedLook()));
  }
  _countersPanelController->SetCountersVisible(true);
  RefreshNotifications();
}

// The next visit to the lobby asks again, so a run is spared the work.
void InventoryPanelController::RefreshNotifications() {
  // The view is empty until Initialize has fetched it.
  if (!_page || _gameContextService->IsInGameplay()) return;
  const bool hasWeaponNotify =
      std::ranges::any_of(GetDisplayList(), [&weapons = *_playerWeaponService](PlayerWeaponType type) {
        // Only the guns that have a card are asked, so the dot does not point to one that the page
        // cannot show.
        return weapons.IsAnyUpgradeAvailable(type) || weapons.HasRecyclableParts(type);
      });
  const bool hasNewSkin = _heroSkinService->HasAnyNew();
  // This dot shows only from the other tab. The skins dot stays in use on its own tab, where it
  // tells of categories that are not open.
  _page->arsenalTabNewBadge->SetActive(_isSkinsTabActive && hasWeaponNotify);
  _page->skinsTabNewBadge->SetActive(_isSkinsTabActive ? _heroSkinsPanel->HasInactiveCategoryNotifications()
                                                       : hasNewSkin);
  // Sent whatever tab is open: on the arsenal with an upgrade and no new skin neither dot is lit,
  // yet this reports true.
  OnUpgradeAvailableChanged(hasWeaponNotify || hasNewSkin);
}

// ---- the arsenal

// The chain first, then what is open beside it, then all others. Places that are left over hold None.
InventoryPanelController::WeaponList InventoryPanelController::GetDisplayList() const {
  WeaponList list{};
  size_t count = 0;
  auto add = [&](PlayerWeaponType type) {
    // Skips guns already listed and stops when the list is full. Free places hold None, so None
    // itself always counts as listed and is never added.
    if (count < list.size() && std::ranges::count(list, type) == 0) list[count++] = type;
  };
  // With 4 guns in the chain and 3 open ones, 2 of them in the chain, the first two calls fill 5
  // of the 6 places and leave one for the rest.
  std::ranges::for_each(_playerWeaponService->GetWeaponChain(), add);
  std::ranges::for_each(_playerWeaponService->GetAllOpenWeapons(), add);
  for (auto& member : MembersOf<PlayerWeaponType>()) add(PlayerWeaponType(member.value));
  return list;
}

void InventoryPanelController::RefreshView() {
  RefreshNotifications();
  // The dots matter on a hidden page as well, but rendering previews for it would be wasted.
  if (!_page->IsShown()) return;
  const PlayerWeaponType carried = _playerWeaponService->CurrentWeaponType();
  _page->dmgText->SetText(
      NumbersConverter::ConvertDamage(_playerWeaponService->GetFinalDamageWithDirtiness(carried)));
  _page->playerWeaponImage
      ->Show(_previewService->Render(*_page, _playerWeaponService->GetAppliedWeaponParts(carried)))
      .Center(_iconService->GetPlayerWeaponHandsPreviewOffset(carried))
      .Scale(_iconService->GetPlayerWeaponHandsPreviewScale(carried));
  BindCards();
}

// Draws every card anew from the current list, so a gun may move to another card between two
// calls.
void InventoryPanelController::BindCards() {
  // Below the weapon panel they wait until that is left.
  if (!_page || !_page->IsShown() || _weaponPanel->View()->IsShown()) return;
  auto& weapons = *_playerWeaponService;
  const WeaponList list = GetDisplayList();
  for (size_t i = 0; i < list.size(); ++i) {
    PlayerWeaponItemUI& card = *_page->weaponItems[i];
    const PlayerWeaponType type = list[i];
    if (type == PlayerWeaponType::None) {
      // Empty data has no texture, which turns the card into an empty place.
      card.SetData({});
      continue;
    }
    const bool isOpen = weapons.IsWeaponOpen(type);
    // An open gun is drawn with the parts it carries, a locked one with its default parts.
    // Equipped and new need an open gun, while the upgrade and recycling flags are passed on as
    // the service gives them.
    card.SetData({.texture = _previewService->Render(card, isOpen ? weapons.GetAppliedWeaponParts(type)
                                                                  : weapons.GetDefaultWeaponParts(type)),
                  .previewOffset = _iconService->GetPlayerWeaponCardPreviewOffset(type),
                  .name = NameOf(type),
                  .rank = weapons.GetWeaponRank(type),
                  .isOpen = isOpen,
                  .isEquipped = isOpen && type == weapons.CurrentWeaponType(),
                  .isNew = isOpen && weapons.IsWeaponNew(type),
                  .hasUpgrade = weapons.IsAnyUpgradeAvailable(type),
                  .hasRecyclableParts = weapons.HasRecyclableParts(type)});
  }
}

void InventoryPanelController::OnCardClicked(size_t index) {
  // Looked up again at the click, since a card stands for a place in the list and not for a fixed
  // gun.
  const PlayerWeaponType type = GetDisplayList()[index];
  if (!_playerWeaponService->IsWeaponOpen(type)) return;
  // Clears the mark of this one gun at once; the others keep theirs until the page is hidden.
  _playerWeaponService->MarkWeaponAsSeen(type);
  ShowWeaponPanel(type);
}

// ---- for lessons

std::optional<InventoryPanelController::TutorialTarget> InventoryPanelController::TryGetFirstTutorialTarget()
    const {
  auto& weapons = *_playerWeaponService;
  const PlayerWeaponType carried = weapons.CurrentWeaponType();
  const WeaponList list = GetDisplayList();
  auto place = std::ranges::find(list, carried);
  // A carried gun that has no place among the cards gives no target, because the lesson needs a
  // card to point at. The view is checked here too, before its cards are used below.
  if (!_page || place == list.end() || !weapons.IsWeaponOpen(carried) || !weapons.CanMaxEnhance(carried))
    return std::nullopt;
  // The first applied part with a better one to swap in wins, in the order in which the service
  // lists them.
  for (const WeaponPart* part : weapons.GetAppliedWeaponParts(carried))
    if (weapons.HasBetterPartOfType(carried, part->PartType))
      return TutorialTarget{carried, part->PartType, _page->weaponItems[size_t(place - list.begin())]};
  return std::nullopt;
}

bool InventoryPanelController::IsTutorialTargetAvailable(PlayerWeaponType weapon,
                                                         PlayerWeaponPartType part) const {
  auto& weapons = *_playerWeaponService;
  // Unlike the search above, this does not ask whether the gun is carried, and it looks at the
  // level of this one slot.
  return weapons.IsWeaponOpen(weapon) && weapons.HasBetterPartOfType(weapon, part) &&
         !weapons.IsSlotMaxLevel(weapon, part);
}

BaseButton* InventoryPanelController::PartChangeButton() const {
  // The weapon panel's view is checked first, since its pop-ups are reached only through it.
  return _weaponPanel->View() ? _weaponPanel->View()->slotPopUp->changeButton.Get() : nullptr;
}

BaseButton* InventoryPanelController::PartEquipBestButton() const {
  return _weaponPanel->View() ? _weaponPanel->View()->partChangePopUp->equipBestButton.Get() : nullptr;
}

BaseButton* InventoryPanelController::EnhanceButton() const {
  // The quick upgrade sits in the same pop-up as the change button, while the button for the best
  // part is in the pop-up for changing parts.
  return _weaponPanel->View() ? _weaponPanel->View()->slotPopUp->quickUpgradeButton.Get() : nullptr;
}

}  // namespace Game::inline Pages
