/*
 * Lets the player pick unfitted parts of one weapon, confirm the choice and receive Gears for
 * them. RebuildList turns the parts that pass the filters into cards, clicks on these change the
 * selection, and UpdateTotal follows with the reward and the look of the buttons. Recycle then
 * copies the selected parts and starts a coroutine that waits for the answer, removes the parts,
 * pays and waits for the reward panel to close. One such flow runs at a time, and hiding the
 * pop-up ends it and empties the lists. Initialize fetches the views, so it has to run before
 * Show.
 */
#include "Features/Pages/Inventory/RecyclePopUp.hpp"

#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Pages {
namespace {

// Limits the coins that fly, not the amount paid: 3 Gears send 3 coins, 500 send 8.
constexpr int MAX_FLIGHT_COINS = 8;
constexpr int PartsInARow = 4, MostConfirmRows = 3;

}  // namespace

void ConfirmRecyclePopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Common::TIPS));
  AddParagraph(panel, Text(Localization::Recycle::CONFIRM_DESCRIPTION));
  contentRoot = AddPartGrid(panel, 1);
  UIRect& actions = AddActions(panel);
  // Cancel needs no handler of its own. It closes the window, and ConfirmFlow takes a close
  // without confirmation as a no.
  CloseButtons.push_back(AddButton(actions, ButtonKind::Danger, Text(Localization::Common::CANCEL)));
  confirmButton = AddButton(actions, ButtonKind::Confirm, Text(Localization::Common::CONFIRM), 54).FillX();
}

void RecyclePopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Recycle::TITLE));
  UIRect& filters = AddBox(panel, "filters").Height(112);
  partTypeDropdown = AddCustomDropdown(filters).Width(310).Left();
  excludePowerfulToggle =
      AddTickBox(filters, Text(Localization::Recycle::EXCLUDE_POWERFUL)).Width(424).Left(334);
  infoButton = AddIconButton(filters, ButtonKind::Neutral, "icons/info").Right();
  contentRoot = AddPartGrid(panel, 3.6f);  // the cut row shows that there is more
  const std::string explanation = Text(Localization::Recycle::INFO) + " <sprite=icons/gear>";
  emptyText =
      AddText(*contentRoot->Object().Parent(), Style::Label.Sized(46), explanation).FillX(44, 44).FillY();

  UIPicture& total = AddPicture(panel, "panel-board").FillX().Height(136);
  AddText(total, Style::Amount.Sized(46).Left(), Text(Localization::Recycle::REWARD_FOR_RECYCLING))
      .FillX(44, 400)
      .FillY();
  UIRect& gears =
      AddIconText(total, "icons/gear", Style::Amount.Sized(68).In(Paint::Brass), "", 104).Right(44);
  rewardText = gears.Object().FindBelow<UIText>(Search::WithInactive);
  tooltipRoot = total.Rect();

  UIRect& actions = AddRow(panel, {.spacing = 24}).FillX();
  recycleAllButton =
      AddInactiveLook(AddButton(actions, ButtonKind::Neutral, Text(Localization::Recycle::RECYCLE_ALL), 46))
          .Height(160);
  recycleButton = AddInactiveLook(AddPriceButton(actions, ButtonKind::Primary, "icons/recycle",
                                                 Text(Localization::Recycle::RECYCLE), 54))
                      .FillX()
                      .Height(160);

  confirmRecyclePopUp = AddInnerWindow<ConfirmRecyclePopUp>(*this, ViewName::RecyclePopUp);
  infoPopUp = AddInnerWindow<DefaultWindow>(*this, ViewName::RecyclePopUp);
  AddText(AddWindow(*infoPopUp, Text(Localization::Common::INFO)), Style::Label.Sized(46), explanation)
      .FillX()
      .Height(120);
}

void InventoryRewardPanel::Build() {
  UIRect& box = AddCelebration(*this, Text(Localization::Common::REWARD),
                               Text(Localization::Common::TAP_TO_COLLECT), Paint::Teal);
  RewardsRoot = AddRewards(AddBox(box.Height(900), "rewards").Height(0).Top(420));
}

// ---- the list

void RecyclePopUpController::Initialize() {
  _inventoryRewardPanel = GetView<InventoryRewardPanel>(ViewName::InventoryRewardPanel);
  _popUp = GetView<RecyclePopUp>(ViewName::RecyclePopUp);
  _connections += _popUp->recycleButton->OnClicked.Connect([this] { Recycle(); });
  _connections += _popUp->recycleAllButton->OnClicked.Connect([this] {
    // Selects the listed cards and then takes the same way as the other button. Parts left out by
    // the filters are not in _allItems and so stay.
    Select(_allItems);
    Recycle();
  });
  _connections += _popUp->infoButton->OnClicked.Connect([this] { _popUp->infoPopUp->Show(); });
  _connections += _popUp->partTypeDropdown->OnChosen.Connect([this](int) { RebuildList(); });
  _connections += _popUp->excludePowerfulToggle->OnClicked.Connect([this] {
    // The tick has to flip before the rebuild, which reads it.
    _popUp->excludePowerfulToggle->SetActiveState(!_popUp->excludePowerfulToggle->IsActiveState());
    RebuildList();
  });
  _connections += _popUp->OnHidden.Connect([this] { OnHidden(); });
}

void RecyclePopUpController::Show(PlayerWeaponType weaponType) {
  _weaponType = weaponType == PlayerWeaponType::None ? _playerWeaponService->CurrentWeaponType() : weaponType;
  _dropdownPartTypes = _partBalanceService->GetPartTypes(_weaponType);
  std::vector<std::string> options{Text(Localization::Recycle::ALL_FILTER)};
  for (PlayerWeaponPartType type : _dropdownPartTypes)
    options.push_back(_partBalanceService->GetPartTypeName(type));
  _popUp->partTypeDropdown->SetOptions(options);
  // Back to "all" before the rebuild, which reads the chosen option. An index kept from another
  // weapon could point at a different type or past the end of the new list.
  _popUp->partTypeDropdown->SetValue(0);
  RebuildList();
  _popUp->Show();
}

void RecyclePopUpController::OnHidden() {
  // Ended before the windows are hidden: the flow may be waiting for one of them to close, and
  // hiding it first could let the flow run on.
  _flow.End();
  for (BaseWindow* window : std::initializer_list<BaseWindow*>{
           _popUp->confirmRecyclePopUp.Get(), _popUp->infoPopUp.Get(), _inventoryRewardPanel.Get()})
    window->HideImmediately();
  for (auto& grid : {_popUp->contentRoot, _popUp->confirmRecyclePopUp->contentRoot})
    grid->Content().Object().DestroyChildren();
  _allItems.clear();
  _selectedItems.clear();
}

void RecyclePopUpController::RebuildList() {
  PlayerWeaponParts parts = _playerWeaponService->GetNotAppliedWeaponParts(_weaponType);
  // Option 0 is "all"; option n stands for the type at index n - 1, so option 2 keeps the parts of
  // _dropdownPartTypes[1].
  if (int option = _popUp->partTypeDropdown->Value(); option > 0)
    std::erase_if(parts,
                  [&](auto* part) { return part->PartType != _dropdownPartTypes[size_t(option - 1)]; });
  SortByRarity(parts);
  // Has to follow the sort, as it takes the first part of a type for the best one.
  if (_popUp->excludePowerfulToggle->IsActiveState()) RemovePowerful(parts);

  UIRect& grid = _popUp->contentRoot->Content();
  grid.Object().DestroyChildren();
  // Both lists refer to the cards just destroyed, so they are emptied with them. A change of
  // filter therefore drops the selection too.
  _allItems.clear();
  _selectedItems.clear();
  for (const WeaponPart* part : parts) {
    WeaponPartPreview& item = _partsViewFactory->CreatePreview(*part, grid, true);
    item.OnClicked.Always([this, &item] { Toggle(item); });
    _allItems.push_back(item);
  }
  _popUp->contentRoot->ScrollTo(0);
  _popUp->emptyText->Object().SetActive(parts.empty());
  UpdateTotal();
}

// Of parts that are sorted by rarity: the first of each slot, if it beats the one on the gun.
void RecyclePopUpController::RemovePowerful(PlayerWeaponParts& parts) const {
  for (PlayerWeaponPartType type : _dropdownPartTypes) {
    const WeaponPart* applied = _playerWeaponService->GetAppliedWeaponPart(_weaponType, type);
    auto best = std::ranges::find(parts, type, &WeaponPart::PartType);
    // With an applied rarity of 2 and spare parts of 4, 4 and 1, the first 4 leaves the list while
    // the other 4 and the 1 can still be recycled. With nothing applied, the best spare part is
    // held back whatever its rarity. Erasing invalidates iterators, so the search starts anew for
    // each type.
    if (best != parts.end() && (!applied || applied->Rarity < (*best)->Rarity)) parts.erase(best);
  }
}

// The mark on the card and its entry in _selectedItems change together; the total is worked out
// from the entries.
void RecyclePopUpController::Toggle(WeaponPartPreview& item) {
  item.SetSelected(!item.IsSelected());
  if (item.IsSelected())
    _selectedItems.push_back(item);
  else
    std::erase(_selectedItems, &item);
  UpdateTotal();
}

void RecyclePopUpController::Select(const std::vector<Ref<WeaponPartPreview>>& items) {
  // The old marks go first, so cards in both the old and the new selection end up marked. An empty
  // list clears the selection.
  for (auto& item : _selectedItems) item->SetSelected(false);
  _selectedItems = items;
  for (auto& item : _selectedItems) item->SetSelected(true);
  UpdateTotal();
}

// Sums the yield by rarity, not by level: two parts worth 5 and one worth 20 give 30.
int RecyclePopUpController::GetRecycleResult() const {
  int gears = 0;
  for (auto& item : _selectedItems) gears += _playerWeaponService->GetPartRecycleGears(item->config.Rarity);
  return gears;
}

void RecyclePopUpController::UpdateTotal() {
  _popUp->rewardText->SetText(std::to_string(GetRecycleResult()));
  _popUp->recycleAllButton->SetActiveState(!_allItems.empty());
  _popUp->recycleButton->SetActiveState(!_selectedItems.empty());
}

// ---- recycling

void RecyclePopUpController::Recycle() {
  // A further click is ignored while an earlier question or reward is still open.
  if (!_flow.IsOver()) return;
  if (_selectedItems.empty()) return ShowNote(Localization::Recycle::NO_ITEMS_SELECTED, *_popUp->tooltipRoot);
  std::vector<WeaponPart> parts;
  // Copies of the parts, not the cards: Pay rebuilds the list and destroys the cards while the
  // flow is still running.
  for (auto& item : _selectedItems) parts.push_back(item->config);
  if (int count = GetRecycleResult(); count > 0)
    Run(_flow = ConfirmFlow(std::move(parts), count), "Recycling parts");
}

Task<> RecyclePopUpController::ConfirmFlow(std::vector<WeaponPart> parts, int count) {
  ConfirmRecyclePopUp& question = *_popUp->confirmRecyclePopUp;
  UIRect& grid = question.contentRoot->Content();
  grid.Object().DestroyChildren();
  for (const WeaponPart& part : parts) _partsViewFactory->CreatePreview(part, grid, false);
  // Rounds up to whole rows: 4 parts take 1 row, 5 take 2, and 13 would take 4 but are held to 3,
  // with the rest reached by scrolling. Recycle never passes an empty list.
  SetPartGridRows(*question.contentRoot,
                  std::min((int(parts.size()) - 1) / PartsInARow + 1, MostConfirmRows));
  question.contentRoot->ScrollTo(0);

  bool isConfirmed = false;
  // The handler refers to locals of this coroutine, so its connection is kept beside them and
  // declared after the flag it sets.
  Connection confirm = question.confirmButton->OnClicked.Connect([&] {
    isConfirmed = true;
    question.Hide();
  });
  question.Show();
  // Resumes however the window was closed; the flag tells a confirmation from the rest. A refusal
  // also clears the selection, including one made by the button that recycles everything.
  co_await question.UntilClosed();
  if (!isConfirmed) co_return Select({});

  // Parts and Gears change in one frame, and so in one write of the save.
  for (const WeaponPart& part : parts) _playerWeaponService->RemoveWeaponPart(part.ID);
  // Pay applies the reward before its first wait. A wait placed ahead of that would split the
  // removal from the payment.
  co_await Pay(count);
}

Task<> RecyclePopUpController::Pay(int count) {
  const RewardData reward{.CurrencyRewards = {{CurrencyType::Gears, count}}};
  _globalRewardsService->ApplyReward(reward, RewardFlightData::Deferred());
  // The Gears are already credited, but the counter on screen lags behind by this amount until
  // something reveals it.
  int hidden = count;
  // Covers leaving before the reveal at the end: whatever is still hidden is added to the counter
  // as the scope is left.
  ScopeGuard reveal([&hidden, &gears = *_gearsCurrencyService] {
    if (hidden > 0) gears.VisualAdd(hidden);
  });
  RebuildList();
  RefreshListener();

  Ref<RewardsViewLayoutComponent> rewards = _inventoryRewardPanel->RewardsRoot;
  rewards->Setup(_rewardsFactory->ItemsOf(reward));
  _inventoryRewardPanel->Show();
  rewards->Play();
  co_await _inventoryRewardPanel->UntilClosed();
  // After the wait the rewards view may be gone, and then there is no place for coins to start
  // from; a paused game gets the bounce as well. Both ways set hidden to 0 as they take it, so the
  // guard doesn't add the amount a second time.
  if (_timeScaleService->IsGamePaused() || !rewards)
    _currencyFlightService->RevealWithBounce(CurrencyType::Gears, std::exchange(hidden, 0));
  else
    _currencyFlightService->PlayRewardFromUi(CurrencyType::Gears, rewards->Object().Get<UIRect>(),
                                             std::exchange(hidden, 0), std::min(count, MAX_FLIGHT_COINS));
}

}  // namespace Game::inline Pages
