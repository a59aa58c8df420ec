/*
 * Lays out and drives three pop-ups around one weapon part slot: levelling the slot, picking
 * another owned part for it, and comparing that part with the fitted one before it goes on. A
 * view's Build creates the widgets and keeps references to them; its controller connects the
 * buttons in Initialize, so Build has to come first, and fills the view in Show. The controllers
 * don't call one another: a wish to change, a confirmed choice and a finished change leave as
 * events. Levels, costs and applied parts are read again from the weapon service on every refresh,
 * so the controllers keep little more than the part or slot they are about.
 */
#include "Features/Pages/Inventory/PartPopUps.hpp"

#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline Pages {

// ---- one slot

void InventoryWeaponPartSlotPopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Common::LEVEL_UP));
  tooltipRoot = TitleOf(panel).Object().Parent()->Get<UIRect>();  // clear of the stats
  UIRect& head = AddBox(panel, "part").Height(296);
  previewRoot = AddBox(head, "card").Size({288, 288}).Left().Bottom();
  partName = AddText(head, Style::Name.Sized(58).Left(), "").FillX(320).Height(76).Top();
  UIRect& rarity = AddRow(head, {.spacing = 16, .align = {0, 0.5f}}).FillX(320).Height(56).Top(84);
  rarityImage = AddPicture(rarity, "pips-common");
  slotRarityName = AddText(rarity, Style::Amount.Sized(40), "");
  UIPicture& level = AddPicture(head, "row-single").Size({258, 120}).Left(320).Bottom(4);
  slotLvlNum = AddText(level, Style::Amount.Sized(46), "").FillX(20, 20).FillY(8);
  changeButton = AddButton(head, ButtonKind::Neutral, Text(Localization::Common::CHANGE), 44)
                     .Size({278, 128})
                     .Right()
                     .Bottom();
  notifyGroup = AddDot(*changeButton).Object();

  statsRoot = AddColumn(panel).FillX();
  AddText(panel, Style::Caption.Sized(36), Text(Localization::Weapon::LEVEL_UP_ALL_PARTS)).FillX().Height(64);
  UIPicture& gears = AddPicture(panel, "panel-counter").Size({380, 80});
  AddPicture(gears, "icons/gear").Size({100, 100}).Left(-28);
  gearsForUpgrade = AddText(gears, Style::Amount.Sized(44), "").FillX(76, 24).FillY();

  UIRect& actions = AddActions(panel);
  fullUpgradeButton =
      AddInactiveLook(AddButton(actions, ButtonKind::Confirm, Text(Localization::Common::MAX_ENHANCE), 44))
          .Height(176);
  quickUpgradeButton =
      AddInactiveLook(AddButton(actions, ButtonKind::Primary, Text(Localization::Common::ENHANCE), 60))
          .FillX()
          .Height(176);
}

void InventoryWeaponPartSlotPopUpController::Initialize(InventoryWeaponPartSlotPopUp& view) {
  _view = view;
  _connections += view.quickUpgradeButton->OnClicked.Connect([this] { Upgrade(false); });
  _connections += view.fullUpgradeButton->OnClicked.Connect([this] { Upgrade(true); });
  // Reads _currentConfig at the moment of the click, so this one connection serves whichever part
  // is on show.
  _connections += view.changeButton->OnClicked.Connect([this] { ChangeRequestedListener(_currentConfig); });
  // Gears can change while the pop-up is open, and both the counter and the look of the upgrade
  // buttons depend on them.
  _connections += _lateRefresh.Follow(*_gearsCurrencyService);
}

// The part is stored first because Refresh and the button handlers read it from _currentConfig.
// What depends on the part itself (card, name, rarity) is filled here; what can change while it
// stays open (level, cost, stats) is left to Refresh.
void InventoryWeaponPartSlotPopUpController::Show(const WeaponPart& part) {
  _currentConfig = part;
  _infoTooltipService->ClearTooltips();
  _view->previewRoot->Object().DestroyChildren();
  _partsViewFactory->CreatePreview(part, *_view->previewRoot, false);
  _view->partName->SetText(_localizationService->Localize(
      GetPartNameLocalizationKey(part.WeaponType, part.PartType), part.PartName));
  const RarityColorConfig& rarity = *_iconService->GetRarityColorConfig(part.Rarity);
  _view->rarityImage->Show(rarity.topRarityIcon);
  _view->slotRarityName->SetText(Text(rarity.rarityNameLocalizationKey));
  _view->slotRarityName->SetStyle(Style::Amount.Sized(40).In(rarity.titleImageGlare));
  // Refresh returns at once while the view is hidden, so the view has to be shown before it. When
  // the pop-up is already open for another part, it is not shown a second time.
  if (!_view->IsShown()) _view->Show();
  Refresh();
}

void InventoryWeaponPartSlotPopUpController::HideKeepingTooltips() {
  // Has to come before Hide, which otherwise takes the notes along.
  _infoTooltipService->KeepTooltips();
  _view->Hide();
}

void InventoryWeaponPartSlotPopUpController::Refresh() {
  // The currency can ask for a refresh while the pop-up is closed. Skipping it loses nothing, as
  // Show refreshes again.
  if (!_view || !_view->IsShown()) return;
  auto& weapons = *_playerWeaponService;
  const PlayerWeaponType weapon = _currentConfig.WeaponType;
  const PlayerWeaponPartType slot = _currentConfig.PartType;
  const int64_t cost = weapons.GetSlotUpgradeCost(weapon, slot), gears = _gearsCurrencyService->Amount();
  _view->slotLvlNum->SetText(LevelOfMax(*_localizationService, weapons.GetSlotLevel(weapon, slot),
                                        weapons.GetSlotMaxLevel(weapon, slot),
                                        PlayerWeaponUIConst::PlayerWeaponPartPopUpDefaultColorHex,
                                        PlayerWeaponUIConst::PlayerWeaponPartPopUpSlashedColorHex));
  // Both buttons follow the same test: the slot is below its maximum and one level is affordable.
  // With 120 Gears and a cost of 100 both look active, even though the full upgrade may then gain
  // just one level. Upgrade repeats the two tests and answers a click that fails them.
  for (auto& button : {_view->quickUpgradeButton, _view->fullUpgradeButton})
    button->SetActiveState(!weapons.IsSlotMaxLevel(weapon, slot) && gears >= cost);
  _view->notifyGroup->SetActive(weapons.HasBetterPartOfType(weapon, slot));
  _view->gearsForUpgrade->SetText(OwnedOfCost(gears, cost));
  // The stats are built anew on each refresh, so the old rows must go first or they would pile up.
  _view->statsRoot->Object().DestroyChildren();
  _statsViewFactory->CreateGroupView(_currentConfig, *_view->statsRoot);
}

// Buys one level, or as many as the slot and the Gears allow. The maximum is tested before the
// price, so a full slot gets the note about its level even when Gears are short as well.
void InventoryWeaponPartSlotPopUpController::Upgrade(bool asFarAsPossible) {
  auto& weapons = *_playerWeaponService;
  const PlayerWeaponType weapon = _currentConfig.WeaponType;
  const PlayerWeaponPartType slot = _currentConfig.PartType;
  if (weapons.IsSlotMaxLevel(weapon, slot))
    return ShowNote(Localization::Common::MAX_LEVEL_REACHED, *_view->tooltipRoot);
  if (int64_t cost = weapons.GetSlotUpgradeCost(weapon, slot);
      !_gearsCurrencyService->HasEnoughCurrency(cost))
    return AnswerShortage(CurrencyType::Gears, cost, *_view->tooltipRoot);

  // Must be taken before the first level is bought: the note at the end shows the difference
  // between this capture and one made after the last level.
  const PlayerWeaponStats before = _statsTooltipService->CapturePartStats(_currentConfig);
  if (!weapons.TryLevelUpSlot(weapon, slot)) return;
  // A refused level just ends the loop and keeps what was gained. From level 3, if the purchase
  // above and two here succeed and the next is refused, the slot stays at level 6. For a single
  // upgrade the loop is not entered.
  for (bool goesOn = asFarAsPossible; goesOn && !weapons.IsSlotMaxLevel(weapon, slot);)
    goesOn = weapons.TryLevelUpSlot(weapon, slot);
  // One sound, one refresh and one event cover the whole run, however many levels it bought.
  _audioService->PlaySound(UISoundType::WeaponUpgrade);
  Refresh();
  RefreshListener();
  _statsTooltipService->ShowStatsChange(before, _statsTooltipService->CapturePartStats(_currentConfig),
                                        *_view->tooltipRoot);
}

// ---- all parts that fit it

void InventoryWeaponPartChangePopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Common::CHANGE));
  partsRoot = AddPartGrid(panel, 3);
  showOnlyPowerfulToggle =
      AddTickBox(AddBox(panel, "filter").Height(88), Text(Localization::Weapon::SHOW_ONLY_MORE_POWERFUL))
          .Left();
  UIRect& actions = AddRow(panel, {.spacing = 24}).FillX();
  equipBestButton =
      AddInactiveLook(AddButton(actions, ButtonKind::Confirm, Text(Localization::Common::EQUIP_BEST), 46))
          .Height(160);
  notifyGroup = AddDot(*equipBestButton).Object();
  changeButton =
      AddInactiveLook(AddButton(actions, ButtonKind::Primary, Text(Localization::Common::CHANGE), 58))
          .FillX()
          .Height(160);
}

void InventoryWeaponPartChangePopUpController::Initialize(InventoryWeaponPartChangePopUp& view) {
  _view = view;
  // Passes the opposite of the present tick. RenderParts sets the tick itself, so the box and the
  // list change together.
  _connections += view.showOnlyPowerfulToggle->OnClicked.Connect(
      [this] { RenderParts(!_view->showOnlyPowerfulToggle->IsActiveState()); });
  _connections += view.equipBestButton->OnClicked.Connect([this] { EquipBest(); });
  // With no card selected a click does nothing; Select gives the button its inactive look in that
  // case.
  _connections += view.changeButton->OnClicked.Connect([this] {
    if (_selectedItem) ConfirmRequestedListener(_selectedItem->config);
  });
  _connections += view.OnHidden.Connect([this] { _view->partsRoot->Content().Object().DestroyChildren(); });
}

// Takes just the weapon and the slot from the given part; the part marked as equipped is looked up
// in RenderParts. The filter is off at each opening, whatever it was before.
void InventoryWeaponPartChangePopUpController::Show(const WeaponPart& slotPart) {
  _weaponType = slotPart.WeaponType;
  _partType = slotPart.PartType;
  RenderParts(false);
  _view->Show();
}

void InventoryWeaponPartChangePopUpController::RenderParts(bool onlyPowerful) {
  _view->showOnlyPowerfulToggle->SetActiveState(onlyPowerful);
  // Null when nothing is fitted in the slot. The filter then removes nothing, as there is no
  // rarity to beat.
  const WeaponPart* applied = _playerWeaponService->GetAppliedWeaponPart(_weaponType, _partType);
  PlayerWeaponParts parts = _playerWeaponService->GetOwnedPartsOfType(_weaponType, _partType);
  // Equal rarity goes too. With an applied part of rarity 3, owned parts of 2, 3 and 5 shrink to
  // the 5, and the applied part itself drops out of the filtered list.
  if (onlyPowerful && applied)
    std::erase_if(parts, [&](auto* part) { return part->Rarity <= applied->Rarity; });
  SortByRarity(parts);

  UIRect& grid = _view->partsRoot->Content();
  grid.Object().DestroyChildren();
  bool hasEquipped = false;
  for (const WeaponPart* part : parts) {
    WeaponPartPreview& card = _partsViewFactory->CreatePreview(*part, grid, true);
    // Parts can share an ID, but one card at most is marked as equipped. With IDs 7, 7 and 9 and 7
    // applied, the first 7 gets the mark, while the second 7 and the 9 can be selected. The
    // exchange runs only after the IDs match, so other cards don't use up the flag. The equipped
    // card gets no click handler and so can't be chosen as its own replacement.
    if (applied && part->ID == applied->ID && !std::exchange(hasEquipped, true))
      card.SetEquipped(true);
    else
      card.OnClicked.Always([this, &card] { Select(&card); });
  }
  _view->partsRoot->ScrollTo(0);
  // A rebuilt list starts without a choice. This call also brings the buttons and the dot up to
  // date.
  Select(nullptr);
}

// Null clears the choice. The old card loses its mark before the new one gets it, so one card at
// most is marked, and clicking the selected card again leaves it selected.
void InventoryWeaponPartChangePopUpController::Select(WeaponPartPreview* card) {
  if (_selectedItem) _selectedItem->SetSelected(false);
  _selectedItem = card;
  if (card) card->SetSelected(true);
  // Doesn't depend on the selected card or on the filter: the best part can be equipped straight
  // away, without choosing one.
  const bool hasBetter = _playerWeaponService->HasBetterPartOfType(_weaponType, _partType);
  _view->changeButton->SetActiveState(card != nullptr);
  _view->equipBestButton->SetActiveState(hasBetter);
  _view->notifyGroup->SetActive(hasBetter);
}

void InventoryWeaponPartChangePopUpController::EquipBest() {
  // If nothing was equipped, the pop-up stays open and no event goes out.
  if (!_playerWeaponService->EquipBestPartOfType(_weaponType, _partType)) return;
  _view->notifyGroup->SetActive(false);
  RefreshListener(_partType);
  _view->Hide();
}

// ---- the old part beside the new one

void InventoryReplaceWeaponPartPopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Common::CHANGE));
  UIRect& head = AddBox(panel, "parts").Height(330);
  AddGlow(head, Paint::Brass.WithAlpha(0.5f)).Size({520, 420}).Center({236, 30});
  AddPicture(head, "icons/next").Size({104, 104}).CenterY(30);
  // Makes a card with a line for its rarity beneath, x units from the centre. The glow above is
  // centred on 236 as well, so it lies around the new part on the right and not the old one on the
  // left.
  auto addSide = [&head](float x) -> Side {
    return {AddBox(head, "card").Size({248, 248}).CenterX(x).Top(12),
            AddText(head, Style::Amount, "").Size({320, 56}).CenterX(x).Bottom()};
  };
  oldPart = addSide(-236);
  newPart = addSide(236);
  statsRoot = AddColumn(panel).FillX();
  replaceButton = AddButton(AddActions(panel), ButtonKind::Primary, Text(Localization::Common::CONFIRM), 58)
                      .Size({520, 160});
}

void InventoryReplaceWeaponPartPopUpController::Initialize(InventoryReplaceWeaponPartPopUp& view) {
  _view = view;
  // The part goes on before the event is raised, so listeners that read the weapon service find
  // the new part in its slot.
  _connections += view.replaceButton->OnClicked.Connect([this] {
    _playerWeaponService->ApplyWeaponPart(_newPart.ID);
    RefreshListener(_newPart.PartType);
    _view->Hide();
  });
}

void InventoryReplaceWeaponPartPopUpController::Show(const WeaponPart& newPart) {
  // Kept as a copy, because the confirm button needs the part long after this call and the
  // caller's reference may be gone by then.
  _newPart = newPart;
  // Null for an empty slot. ShowSide then leaves the left side blank, and the comparison gets the
  // null as well.
  const WeaponPart* oldPart =
      _playerWeaponService->GetAppliedWeaponPart(newPart.WeaponType, newPart.PartType);
  ShowSide(_view->oldPart, oldPart);
  ShowSide(_view->newPart, &newPart);
  _view->statsRoot->Object().DestroyChildren();
  _statsViewFactory->CreateComparisonGroupView(oldPart, newPart, *_view->statsRoot);
  _view->Show();
}

void InventoryReplaceWeaponPartPopUpController::ShowSide(const InventoryReplaceWeaponPartPopUp::Side& side,
                                                         const WeaponPart* part) {
  // Cleared before the test for null; otherwise an empty slot would still show the card and rarity
  // of an earlier opening.
  side.root->Object().DestroyChildren();
  side.rarityName->SetText("");
  if (!part) return;
  _partsViewFactory->CreatePreview(*part, *side.root, false);
  const RarityColorConfig& rarity = *_iconService->GetRarityColorConfig(part->Rarity);
  side.rarityName->SetStyle(Style::Amount.Sized(40).In(rarity.titleImageGlare));
  side.rarityName->SetText(Text(rarity.rarityNameLocalizationKey));
}

}  // namespace Game::inline Pages
