/*
 * Runs the reactor's page: it fills the view from the services and turns taps into equips, swaps,
 * upgrades and summons. Show wires the view when there is none yet, syncs the collection and
 * listens while the page is open, so that changes come back as refreshes through events. The
 * view's own hidden event leads to OnClosed, which undoes this. Two states steer the taps: a
 * pending swap, which waits for a slot, and a running summon, which holds off the next one until
 * its result is closed.
 */
#include "Features/Reactor/ReactorPanelController.hpp"

#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/BoosterButton/BoosterKinds.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"

namespace Game::inline Reactor {

void ReactorPanelController::Show() {
  if (IsShown()) return;
  _machinePictures = PictureGroup("games");
  if (!_view) SetUp();
  // Sync comes before the listeners are connected, so whatever it changes is drawn once, by the
  // Refresh below.
  _collection->Sync();
  _whileShown.Clear();
  _whileShown += _collection->OnChanged.Connect([this] { Refresh(); });
  _whileShown += _tokens->OnAmountUpdated.Connect([this] { RefreshSummons(); });
  _whileShown += _gems->OnAmountUpdated.Connect([this] { RefreshSummons(); });
  // Refresh does nothing while the page isn't shown, so the view has to be shown first. OnShown
  // comes last, when cards and buttons are there to be pointed at.
  _view->Show();
  Refresh();
  OnShown();
}

// The rest of the closing hangs on the view's OnHidden, which calls OnClosed.
void ReactorPanelController::Hide() {
  if (IsShown()) _view->Hide();
}

void ReactorPanelController::SetUp() {
  _view = _viewService->GetView<ReactorPageView>(ViewName::ReactorPage);
  // Cards and connections of an earlier view go first. The popups outlive a view, so without the
  // clearing their events would be answered twice.
  _cards.clear();
  _wiring.Clear();
  _wiring += _cardPopUp.EquipRequested.Connect(this, &ReactorPanelController::Equip);
  _wiring +=
      _cardPopUp.Upgraded.Connect([this](const ReactorLevelUpEntry& entry) { _levelUp.Show({entry}); });
  _wiring += _view->OnHidden.Connect([this] { OnClosed(); });
  for (size_t i = 0; i < _view->equippedSlots.size(); ++i)
    _wiring += _view->equippedSlots[i].button->OnClicked.Connect([this, i] { OnSlotClicked(i); });
  _wiring += _view->swapCancelArea->OnClicked.Connect([this] { SetSwapMode(BoosterType::none); });
  _wiring += _view->summons.x1.button->OnClicked.Connect([this] { Summon(_balance->SummonX1()); });
  _wiring += _view->summons.x10.button->OnClicked.Connect([this] { Summon(_balance->SummonX10()); });
  _view->summons.free->SetKey(MirvexAdKeys::REACTOR_SUMMON);
  _wiring += _view->summons.free->OnRewardReceived.Connect([this] { SummonFree(); });
  _wiring += _view->enhanceAllButton->OnClicked.Connect([this] { EnhanceAll(); });
}

void ReactorPanelController::OnClosed() {
  // A lesson may have locked the scroll; closing the page always gives it back.
  SetCardsScrollEnabled(true);
  SetSwapMode(BoosterType::none);
  _view->slotsAnimation->Stop();
  _cardPopUp.Hide();
  _whileShown.Clear();
  _machinePictures = {};
  // New marks stay for as long as the page is open. The listeners are cleared before this, so the
  // change doesn't come back to a closed page.
  _collection->MarkAllAsSeen();
  OnHidden();
}

// ---- for lessons

void ReactorPanelController::SetCardsScrollEnabled(bool enabled) {
  if (!_view) return;
  // Ends a glide that is still going, so that the cards rest while scrolling is off.
  if (!enabled) _view->cardsScroll->StopMotion();
  _view->cardsScroll->SetEnabled(enabled);
}

// Goes through the unlocked boosters in the order in which RefreshCards lays them out, so the
// first match is also the first on the page. Before the cards are made it finds nothing.
std::optional<ReactorPanelController::Card> ReactorPanelController::FindCard(
    const std::function<bool(BoosterType)>& fits) const {
  for (BoosterType type : _collection->Unlocked())
    if (_cards.contains(type) && fits(type)) return Card{type, _cards.at(type).button};
  return std::nullopt;
}

// Free slots aren't asked about, since with all of them taken Equip goes on to a swap.
std::optional<ReactorPanelController::Card> ReactorPanelController::TryGetFirstEquippableCard() const {
  return FindCard([this](BoosterType type) { return !_collection->IsEquipped(type); });
}

std::optional<ReactorPanelController::Card> ReactorPanelController::TryGetFirstUpgradeableCard() const {
  return FindCard([this](BoosterType type) { return _collection->CanUpgrade(type); });
}

// ---- what it shows

void ReactorPanelController::Refresh() {
  // A summon's task also ends here, and the page may have been closed by then.
  if (!IsShown()) return;
  RefreshSlots();
  RefreshCards();
  RefreshSummons();
  bool canEnhance = _collection->HasAnyUpgrade();
  _view->enhanceAllButton->SetActiveState(canEnhance);
  _view->enhanceAllNotify->SetActive(canEnhance);
}

void ReactorPanelController::RefreshSlots() {
  // Read by the view's slot index, so it must have an entry for each slot of the view.
  std::vector<BoosterType> equipped = _collection->Equipped();
  for (size_t i = 0; i < _view->equippedSlots.size(); ++i) {
    const ReactorAbilityView& slot = _view->equippedSlots[i];
    const BoosterViewData* view = _iconService->GetBoosterView(equipped[i]);
    slot.emptySlot->SetActive(equipped[i] == BoosterType::none);
    slot.abilityIcon->Object().SetActive(view);
    if (view) slot.abilityIcon->Show(view->boosterPreview);
    // An alpha of 0 puts the light out on a slot that has no booster view.
    slot.light->Tint = view ? view->reactorPlateColor.WithAlpha(0.85f) : Color().WithAlpha(0);
    slot.swapHighlight->SetActive(IsSwapMode());
    _view->slotsAnimation->SetFilled(i, equipped[i] != BoosterType::none);
  }
}

// Those that the player owns come first, then the table's other boosters as empty cards.
void ReactorPanelController::RefreshCards() {
  std::vector<BoosterType> types = _collection->Unlocked();
  // Counted before the others are appended: with 3 owned out of 8 in the table, cards 0 to 2 are
  // full and 3 to 7 empty.
  const size_t owned = types.size();
  for (const BoosterKind& kind : BoosterKind::All())
    if (BoosterType type = kind.view.boosterType;
        _configs->Get<BoosterBalanceConfig>().IsConfigured(type) && !Contains(types, type))
      types.push_back(type);
  for (size_t i = 0; i < types.size(); ++i) {
    BoosterType type = types[i];
    // A card is made and wired once and afterwards only moved and refilled. Its click holds the
    // type, not the index, because the index changes when another booster is unlocked.
    if (!_cards.contains(type)) {
      _cards[type] = _view->AddCard();
      _wiring += _cards[type].button->OnClicked.Connect([this, type] { OnCardClicked(type); });
    }
    _cards[type].button->Object().SetSiblingIndex(i);
    RefreshCard(type, _cards[type], i < owned);
  }
}

void ReactorPanelController::RefreshCard(BoosterType type, const ReactorAbilityCardView& card, bool isOwned) {
  card.contentRoot->SetActive(isOwned);
  card.emptyRoot->SetActive(!isOwned);
  // The contents of an empty card are hidden, so they needn't be filled.
  if (!isOwned) return;
  const bool isEquipped = _collection->IsEquipped(type), isNew = _collection->IsNew(type);
  card.face.Show(_iconService->GetBoosterView(type));
  card.levelText->SetText(AbilityLevelText(*_localizationService, _collection->GetLevel(type)));
  card.progress->SetCards(_collection->GetCards(type), _collection->GetCardsToUpgrade(type),
                          _collection->CanUpgrade(type));
  card.equippedRoot->SetActive(isEquipped && !isNew);  // both marks have the same place
  card.newNotify->SetActive(isNew);
  // At most one of the three marks is seen: new hides the other two, and this one needs a booster
  // that isn't equipped.
  card.equipNotify->SetActive(!isNew && !isEquipped && _collection->IsReactorUnlocked() &&
                              _collection->HasFreeSlot());
}

void ReactorPanelController::RefreshSummons() {
  // Currency events call this directly, without the check in Refresh.
  if (!IsShown()) return;
  auto show = [this](const SummonButtonView& button, const ReactorSummonOption& option) {
    // Kept apart from isActive: during a summon the button goes inactive, yet the price still
    // counts as payable. The dot asks for tokens alone, so a summon that only gems can pay has
    // none.
    bool canCraft = _craftService->CanCraft(option);
    button.Show(
        {.label = FillText(_localizationService->Localize(Localization::Common::SUMMON_FORMAT), option.count),
         .price = _craftService->GetPrice(option),
         .currency = _craftService->GetPaymentCurrency(option),
         .canPay = canCraft,
         .isActive = canCraft && !_isCrafting,
         .hasDot = !_isCrafting && _craftService->CanCraftForTokens(option)});
  };
  show(_view->summons.x1, _balance->SummonX1());
  show(_view->summons.x10, _balance->SummonX10());

  RerollButton& free = *_view->summons.free;
  free.Object().SetActive(_craftService->CanCraftFree());
  free.SetActiveState(!_isCrafting);
  free.SetLeftCount(_localizationService->Localize(Localization::Common::LEFT_FORMAT),
                    _craftService->FreeSummonsLeft(), _craftService->FreeSummonsPerDay());
}

// ---- slots

void ReactorPanelController::OnCardClicked(BoosterType type) {
  // While a swap waits, a tap on any card only calls it off. Otherwise an empty card does nothing,
  // as its booster isn't unlocked.
  if (IsSwapMode())
    SetSwapMode(BoosterType::none);
  else if (Contains(_collection->Unlocked(), type))
    _cardPopUp.Show(type);
}

void ReactorPanelController::OnSlotClicked(size_t index) {
  if (IsSwapMode()) {
    // The mode has to end last, since Swap needs the pending booster. Ending it also redraws the
    // slots without their highlights.
    _collection->Swap(_pendingSwap, int(index));
    _view->slotsAnimation->PlayFill(index);
    SetSwapMode(BoosterType::none);
  } else if (BoosterType type = _collection->Equipped()[index]; type != BoosterType::none) {
    _cardPopUp.Show(type);
  }
}

// When the collection gives no slot, nothing is equipped yet: the booster stays pending until a
// slot is tapped or the swap is called off.
void ReactorPanelController::Equip(BoosterType type) {
  _cardPopUp.Hide();
  if (std::optional<int> slot = _collection->TryEquipToFreeSlot(type))
    _view->slotsAnimation->PlayFill(size_t(*slot));
  else
    SetSwapMode(type);
}

void ReactorPanelController::SetSwapMode(BoosterType pending) {
  // Only on and off are compared, so a pending booster isn't replaced by another until the mode
  // has been left.
  if (IsSwapMode() == (pending != BoosterType::none)) return;
  _pendingSwap = pending;
  _view->swapCancelArea->Object().SetActive(IsSwapMode());
  RefreshSlots();
}

// ---- summons and levels

void ReactorPanelController::Summon(const ReactorSummonOption& option) {
  if (_isCrafting) return;
  SetSwapMode(BoosterType::none);
  // The task gets its own copy of the option. Without the means to pay, the refill service takes
  // over with the currency and price, and the shortage text is merely its callback.
  if (_craftService->CanCraft(option))
    Run(ShowSummon([this, option] { return _craftService->Craft(option); }), "A summon in the reactor");
  else
    _currencyRefillService->AnswerShortage(_craftService->GetPaymentCurrency(option),
                                           _craftService->GetPrice(option), [this] { ShowShortage(); });
}

void ReactorPanelController::SummonFree() {
  // Asked again here, because the reward can arrive later than the refresh that showed the button.
  if (_isCrafting || !_craftService->CanCraftFree()) return;
  SetSwapMode(BoosterType::none);
  Run(ShowSummon([this] { return _craftService->CraftFree(); }), "A free summon in the reactor");
}

Task<> ReactorPanelController::ShowSummon(std::function<ReactorCards()> craft) {
  // Declared outside the try, so that the lines after it still know of a draw whose window failed.
  ReactorCards cards;
  try {
    _isCrafting = true;
    // The guard ends with the try block, on an exception too, so the Refresh below already finds
    // the summon buttons free.
    ScopeGuard idle([this] { _isCrafting = false; });
    RefreshSummons();
    cards = craft();
    if (!cards.empty()) co_await _craftResult.Show(cards).Completed();
  } catch (const std::exception& error) {
    Log::Rewards::Error("[Reactor] a summon couldn't be shown: {0}", error.what());
  }
  Refresh();
  // Raised even if the result couldn't be shown, as long as cards were drawn; when the craft
  // itself throws, cards stays empty and nothing is raised.
  if (!cards.empty()) CraftResultClosed();
}

void ReactorPanelController::EnhanceAll() {
  SetSwapMode(BoosterType::none);
  // The old levels must be noted before UpgradeAll raises them. A booster that climbs from 3 to 5
  // makes one entry with both numbers, not two entries.
  OrderedMap<BoosterType, int> before;
  for (BoosterType type : _collection->Unlocked()) before[type] = _collection->GetLevel(type);
  std::vector<ReactorLevelUpEntry> entries;
  for (BoosterType type : _collection->UpgradeAll())
    entries.push_back({type, before[type], _collection->GetLevel(type)});
  if (entries.empty()) return ShowShortage();
  _levelUp.Show(entries);
}

void ReactorPanelController::ShowShortage() {
  // The text stands above the enhance button even when it was a summon that couldn't be paid.
  _infoTooltipService->ShowInfoTooltipAbove(
      _localizationService->Localize(Localization::Common::NOT_ENOUGH_RESOURCES),
      _view->enhanceAllButton->ButtonRect());
}

}  // namespace Game::inline Reactor
