/*
 * Runs the panel of one gun, the one in _weapon, which every query and action here uses.
 * Initialize has to come first, since it fetches the view and makes the connections; Show then
 * sets the gun, and RefreshData redraws it from the weapon service. An action checks with the
 * service, changes it, redraws and, where stats may change, compares them with a snapshot taken
 * beforehand. Changing a single part travels through a chain of pop-ups, whose events lead back to
 * OnPartChanged. When the view is hidden, running flows end and RefreshListener is raised.
 */
#include "Features/Pages/Inventory/InventoryPlayerWeaponPanelController.hpp"

#include "Scripts/Extensions/NumbersConverter.hpp"

namespace Game::inline Pages {

void InventoryPlayerWeaponPanelController::Initialize() {
  // The view comes first because both Connect methods dereference it. Call this once, or each
  // click would be handled twice.
  _view = GetView<InventoryPlayerWeaponPanelView>(ViewName::InventoryPlayerWeaponPanel);
  ConnectButtons();
  ConnectPopUps();
  _connections += _gearsRefresh.Follow(*_gearsCurrencyService);
  // Tied to the view's event and not to Hide, so it also runs when the view closes by itself.
  // Ending the celebration keeps it from opening the weapon tree after the player has left.
  _connections += _view->OnHidden.Connect([this] {
    _celebration.End();
    _shines.End();
    _recyclePopUpController->Hide();
    RefreshListener();
  });
}

// Once and for all, since lessons listen to them too.
void InventoryPlayerWeaponPanelController::ConnectButtons() {
  // The handlers read _weapon at the time of the click, so one set of connections serves every
  // gun.
  _connections += _view->EquipWeaponButton->OnClicked.Connect([this] { EquipWeapon(); });
  _connections += _view->EquipBestButton->OnClicked.Connect([this] { EquipBest(); });
  _connections += _view->MaxEnhanceButton->OnClicked.Connect([this] { MaxEnhance(); });
  _connections += _view->RaiseRankButton->OnClicked.Connect([this] { UpgradeRank(); });
  _connections += _view->recycleButton->OnClicked.Connect([this] { _recyclePopUpController->Show(_weapon); });
  _connections += _view->cleanupButton->OnClicked.Connect([this] { _cleanupPanelController->Show(_weapon); });
  for (size_t i = 0; i < _view->slots.size(); ++i)
    _connections += _view->slots[i]->OnClicked.Connect([this, i] {
      // The parts are fetched anew on each click, so the pop-up gets what is in the slot now. With
      // three parts the slot at index 3 does nothing.
      if (PlayerWeaponParts parts = AppliedParts(); i < parts.size()) _slotPopUpController->Show(*parts[i]);
    });
}

void InventoryPlayerWeaponPanelController::ConnectPopUps() {
  _slotPopUpController->Initialize(*_view->slotPopUp);
  _partChangePopUpController->Initialize(*_view->partChangePopUp);
  _replacePopUpController->Initialize(*_view->replacePopUp);
  _cleanupPanelController->Initialize(*_view->playerWeaponCleanupPanel, *_view->statePopup);
  // These three only report that something has changed, so a full redraw is enough for them.
  for (Event<>* changed : {&_slotPopUpController->RefreshListener, &_cleanupPanelController->RefreshListener,
                           &_recyclePopUpController->RefreshListener})
    _connections += changed->Connect([this] { RefreshData(); });

  // The snapshot is taken when a change is asked for, while the old part is still in place.
  // OnPartChanged needs it later, when the service can no longer tell the old stats.
  _connections += _slotPopUpController->ChangeRequestedListener.Connect([this](const WeaponPart& part) {
    _statsBeforePartChange = _statsTooltipService->CaptureWeaponStats(_weapon);
    _partChangePopUpController->Show(part);
  });
  _connections += _partChangePopUpController->ConfirmRequestedListener.Connect(
      [this](const WeaponPart& part) { _replacePopUpController->Show(part); });
  _connections += _partChangePopUpController->RefreshListener.Connect(
      [this](PlayerWeaponPartType type) { OnPartChanged(type); });
  // A confirmed replacement also settles the choice of a part, so that pop-up is closed before
  // OnPartChanged brings the slot's pop-up back.
  _connections += _replacePopUpController->RefreshListener.Connect([this](PlayerWeaponPartType type) {
    _view->partChangePopUp->Hide();
    OnPartChanged(type);
  });
}

void InventoryPlayerWeaponPanelController::Show(PlayerWeaponType weapon) {
  // The gun is set before the view is shown, and the redraw comes last because RefreshData does
  // nothing while the view is hidden.
  _weapon = weapon;
  _view->Show();
  RefreshData();
}

PlayerWeaponPartSlot* InventoryPlayerWeaponPanelController::GetPartSlot(PlayerWeaponPartType type) const {
  const PlayerWeaponParts parts = AppliedParts();
  // A part's place in the list is also the index of its slot. If the type is missing, find returns
  // the end: with four parts the place is 4, which fails the test against min(4, 4), and the
  // result is null. The list is kept in a local so that find and begin work on the same copy.
  const auto place = size_t(std::ranges::find(parts, type, &WeaponPart::PartType) - parts.begin());
  return _view && place < std::min(parts.size(), _view->slots.size()) ? _view->slots[place].Get() : nullptr;
}

// ---- showing

void InventoryPlayerWeaponPanelController::RefreshData() {
  // Pop-up events can arrive while the panel is hidden; Show redraws everything, so nothing is
  // lost by skipping them.
  if (!_view->IsShown()) return;
  _view->WeaponNameText->SetText(NameOf(_weapon));
  _view->SetPreview(_previewService->Render(*_view, AppliedParts()),
                    _iconService->GetPlayerWeaponPanelPreviewOffset(_weapon));
  RefreshSlots();
  RefreshNumbers();
  RefreshButtons();
}

void InventoryPlayerWeaponPanelController::RefreshSlots() {
  auto& weapons = *_playerWeaponService;
  const PlayerWeaponParts parts = AppliedParts();
  for (size_t i = 0; i < _view->slots.size(); ++i) {
    PlayerWeaponPartSlot& slot = *_view->slots[i];
    // A slot without a part is hidden and left as it was, which is why nothing below may index
    // parts before the check.
    slot.Object().SetActive(i < parts.size());
    if (i >= parts.size()) continue;
    const PlayerWeaponPartType type = parts[i]->PartType;
    const RarityColorConfig& rarity = *_iconService->GetRarityColorConfig(parts[i]->Rarity);
    slot.SetBack(rarity.tileBack, rarity.topRarityIcon);
    slot.SetPreview(_iconService->GetPlayerWeaponPart(parts[i]->ID, PlayerWeaponPartIconSize::UI),
                    {0.68f, 0.52f}, 30);
    slot.levelText->SetText(LevelOfMax(*_localizationService, weapons.GetSlotLevel(_weapon, type),
                                       weapons.GetSlotMaxLevel(_weapon, type),
                                       PlayerWeaponUIConst::PlayerWeaponPartDefaultColorHex,
                                       PlayerWeaponUIConst::PlayerWeaponPartSlashedColorHex));
    // The tag for the top level and the dot for a better part may show together, but the arrow
    // gives way to both: a better part in stock hides it even when the gears suffice. The order of
    // the test also means that no upgrade cost is asked for at the top level.
    const bool isMax = weapons.IsSlotMaxLevel(_weapon, type),
               hasBetter = weapons.HasBetterPartOfType(_weapon, type);
    slot.maxObject->SetActive(isMax);
    slot.notifyGroup->SetActive(hasBetter);
    slot.lvlUpArrow->SetActive(
        !isMax && !hasBetter &&
        _gearsCurrencyService->HasEnoughCurrency(weapons.GetSlotUpgradeCost(_weapon, type)));
  }
}

void InventoryPlayerWeaponPanelController::RefreshNumbers() {
  auto& weapons = *_playerWeaponService;
  const int rank = weapons.GetWeaponRank(_weapon);
  _view->rank->Set(_iconService->GetPlayerWeaponRankIcon(rank), std::to_string(rank));
  // Progress to the next rank is the sum over all slots. Levels of 24, 30, 30 and 30 with a
  // maximum of 35 each give 114/140, a bar of about 0.81. Without parts most is 0, and the check
  // avoids dividing by it.
  int levels = 0, most = 0;
  for (const WeaponPart* part : AppliedParts()) {
    levels += weapons.GetSlotLevel(_weapon, part->PartType);
    most += weapons.GetSlotMaxLevel(_weapon, part->PartType);
  }
  _view->rankProgressFill->SetValue(most < 1 ? 0 : float(levels) / float(most));
  _view->rankProgressText->SetText(FillText("{0}/{1}", levels, most));

  using enum PlayerWeaponPartBufType;
  auto bonus = [&](PlayerWeaponPartBufType type) { return weapons.GetAppliedBuffSum(_weapon, type); };
  _view->DamageText->SetText(NumbersConverter::ConvertDamage(weapons.GetFinalDamageWithDirtiness(_weapon)));
  auto number = [this](float value) { return _localizationService->Number(value, "0.#"); };
  // The bonus is a percentage off the base time: 2 seconds with a bonus of 25 become 1.5. Over 100
  // the result would be negative, so it is cut to 0 when shown. The critical bonuses are added as
  // points instead, so 5 and 10 make 15%.
  const float reload = weapons.GetBaseReloadTime(_weapon) * (1 - bonus(ReloadSpeed) / 100);
  _view->CritChanceText->SetText(number(weapons.GetBaseCritChance(_weapon) + bonus(CritChance)) + "%");
  _view->CritDamageText->SetText("+" + number(weapons.GetBaseCritMultiplier(_weapon) + bonus(CritDamage)) +
                                 "%");
  _view->ReloadText->SetText(number(std::max(0.0f, reload)) + Text(Localization::Time::SECONDS));
}

void InventoryPlayerWeaponPanelController::RefreshButtons() {
  auto& weapons = *_playerWeaponService;
  // Three states result. A gun that is not carried offers only to be equipped; a carried one
  // offers the best parts, along with either enhancing or, once all slots are at their top level,
  // raising the rank.
  const bool isCarried = IsCarried(), isRipe = weapons.AreAllSlotsMaxLevel(_weapon);
  _view->EquipWeaponButton->Object().SetActive(!isCarried);
  _view->EquipBestButton->Object().SetActive(isCarried);
  // The action checks the same condition again and answers with a note if there is nothing better.
  _view->EquipBestButton->SetActiveState(weapons.HasBetterPartsAvailable(_weapon));
  _view->MaxEnhanceButton->Object().SetActive(isCarried && !isRipe);
  _view->MaxEnhanceButton->SetActiveState(weapons.CanMaxEnhance(_weapon));
  _view->RaiseRankButton->Object().SetActive(isCarried && isRipe);
  if (isCarried && isRipe) _view->RaiseRankButton->SetCost(weapons.GetRankUpgradeCost(_weapon));

  const float cleanliness = weapons.GetWeaponDirtiness(_weapon);
  _view->cleanupButton->Object().SetActive(weapons.IsDirtinessEnabled());
  _view->cleanupButton->Refresh(cleanliness, _iconService->GetPlayerWeaponCleanIndicator(cleanliness));
  _view->recycleNotification->SetActive(weapons.HasRecyclableParts(_weapon));
}

// ---- acting

void InventoryPlayerWeaponPanelController::EquipWeapon() {
  _playerWeaponService->SetCurrentWeaponType(_weapon);
  _audioService->PlaySound(UISoundType::EquipGun);
  // Of all that is drawn here, only the buttons depend on which gun is carried.
  RefreshButtons();
}

void InventoryPlayerWeaponPanelController::EquipBest() {
  if (!_playerWeaponService->HasBetterPartsAvailable(_weapon))
    return ShowNote(Localization::Weapon::BEST_PARTS_ALREADY_EQUIPPED, *_view->tooltipRoot);
  // Must precede EquipBestParts, which changes the stats that this snapshot is compared with.
  const PlayerWeaponStats before = _statsTooltipService->CaptureWeaponStats(_weapon);
  std::vector<PlayerWeaponPartType> changed = _playerWeaponService->EquipBestParts(_weapon);
  _audioService->PlaySound(UISoundType::EquipGun);
  RefreshData();
  _statsTooltipService->ShowWeaponStatsChange(_weapon, before, *_view->tooltipRoot);
  // Kept in _shines so that hiding the panel can end it.
  Run(_shines = PlayShines(std::move(changed)), "The shine of new parts");
}

void InventoryPlayerWeaponPanelController::OnPartChanged(PlayerWeaponPartType type) {
  _audioService->PlaySound(UISoundType::EquipGun);
  RefreshData();
  const WeaponPart* part = _playerWeaponService->GetAppliedWeaponPart(_weapon, type);
  // With no part in the slot there is nothing to show or compare, but the redraw has already been
  // done.
  if (!part) return;
  // Shown before the stats change, which is placed at a root inside this pop-up.
  _slotPopUpController->Show(*part);
  _statsTooltipService->ShowWeaponStatsChange(_weapon, _statsBeforePartChange,
                                              *_view->slotPopUp->tooltipRoot);
  Run(_shines = PlayShines({type}), "The shine of a new part");
}

// Plays the shines one after another and drops the rest as soon as one reports false. The list is
// taken by value because the coroutine outlives the call that started it.
Task<> InventoryPlayerWeaponPanelController::PlayShines(std::vector<PlayerWeaponPartType> slots) {
  for (PlayerWeaponPartType slot : slots)
    if (!co_await _previewService->PlayShineAsync(*_view, AppliedParts(), slot)) break;
}

void InventoryPlayerWeaponPanelController::MaxEnhance() {
  if (!_playerWeaponService->CanMaxEnhance(_weapon))
    return AnswerShortage(CurrencyType::Gears, _playerWeaponService->GetMaxEnhanceStepCost(_weapon),
                          *_view->tooltipRoot);
  const PlayerWeaponStats before = _statsTooltipService->CaptureWeaponStats(_weapon);
  // Each spending of gears also asks for a late redraw; the one below shows the result at once.
  _playerWeaponService->MaxEnhanceSlots(_weapon);
  RefreshData();
  _statsTooltipService->ShowWeaponStatsChange(_weapon, before, *_view->tooltipRoot);
}

void InventoryPlayerWeaponPanelController::UpgradeRank() {
  auto& weapons = *_playerWeaponService;
  _infoTooltipService->ClearTooltips();
  // Checked before the cost, so that a gun at its top rank gets a note and not an offer of
  // blueprints.
  if (weapons.IsMaxRank(_weapon)) return ShowNote(Localization::Weapon::MAX_RANK, *_view->tooltipRoot);
  if (!weapons.CanUpgradeRank(_weapon))
    return AnswerShortage(CurrencyType::Blueprints, weapons.GetRankUpgradeCost(_weapon), *_view->tooltipRoot);

  // Read before the upgrade, since afterwards the service knows only the new damage.
  const float damageBefore = weapons.GetFinalDamageWithDirtiness(_weapon);
  if (!weapons.TryUpgradeRank(_weapon)) return;
  _audioService->PlaySound(UISoundType::WeaponUpgrade);
  PlayerWeaponType opened = PlayerWeaponType::None;
  // A failed attempt is reset to None, the value by which Celebrate knows that no gun was opened.
  if (!weapons.TryOpenNewWeapon(_weapon, opened)) opened = PlayerWeaponType::None;
  RefreshData();
  Run(_celebration = Celebrate(damageBefore, opened), "Showing a gun's new rank");
}

Task<> InventoryPlayerWeaponPanelController::Celebrate(float damageBefore, PlayerWeaponType opened) {
  // Rank and new damage are read here, after the upgrade. The wait lasts until the level-up panel
  // is done; only a newly opened gun then leads away to the weapon tree.
  co_await _view->levelUpPanel->ShowRank(_playerWeaponService->GetWeaponRank(_weapon), damageBefore,
                                         _playerWeaponService->GetFinalDamageWithDirtiness(_weapon));
  if (opened == PlayerWeaponType::None) co_return;
  Hide();
  _weaponTreePageController->ShowUnlockFlow(_weapon, opened);
}

}  // namespace Game::inline Pages
