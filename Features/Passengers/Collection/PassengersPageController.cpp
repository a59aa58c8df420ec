/*
 * Runs the passengers page: a grid of cards, buttons for summons, and the windows that open from
 * them. Initialize builds the cards once and subscribes to the collection, wallet, clock and view;
 * after that, Show and the events redraw the page from the services. Clicks lead to the info
 * popup, to the locked bubble or to a summon whose result opens in its own window. The page keeps
 * no levels or prices itself. NotificationStateChanged tells listeners to ask
 * ShouldShowNotification again.
 */
#include "Features/Passengers/Collection/PassengersPageController.hpp"

namespace Game::inline Passengers {

Task<> PassengersPageController::Initialize() {
  _view = _viewService->GetView<PassengersPageView>(*_container, ViewName::PassengersPage);
  // The view must be there first, as the cards are added to it.
  MakeCards();
  SummonButtons& summons = _view->summons;
  // The count is read at the click and not here, so it agrees with what the balance service gives
  // at that time.
  summons.x1.button->OnClicked.Set([this] { Summon(_balance->GetSummonX1Count()); });
  summons.x10.button->OnClicked.Set([this] { Summon(_balance->GetSummonX10Count()); });
  summons.free->SetKey(MirvexAdKeys::PASSENGER_SUMMON);
  // The card is granted when the button reports the reward, not at the click.
  summons.free->OnRewardReceived.Set([this] { ShowResult(_summonService->SummonForReward()); });
  Subscribe();
  co_return;
}

// The barman is the first whom a player meets. The others follow by rarity.
void PassengersPageController::MakeCards() {
  for (const auto& special : _passengerHolder->GetAllSpecials()) _cards.push_back({special, {}});
  std::ranges::stable_sort(_cards, {}, [this](const Card& card) {
    // False sorts before true, so the barman leads whatever his rarity. With barman of rarity 2, A
    // of 1 and B of 0 the order is barman, B, A. The stable sort keeps the holder's order among
    // equals.
    return std::pair(card.Kind() != PassengerType::barman, _balance->GetRarityIndex(card.Kind()));
  });
  for (Card& card : _cards) {
    card.item = _view->AddItem();
    // The handler holds a copy of the card, so the item has to be assigned before this line.
    card.item->OnClicked.Set([this, card] { OnCardClicked(card); });
  }
}

void PassengersPageController::Subscribe() {
  // A hidden page needs no redraw, since Show refreshes everything before it appears.
  _subscriptions += _collection->OnCollectionChanged.Connect([this] {
    if (IsShown()) Refresh();
  });
  for (CurrencyType type : {CurrencyType::PassengerTokens, CurrencyType::Gem, CurrencyType::SoftCurrency})
    _subscriptions += _wallet->TryGet(type)->OnAmountUpdated.Connect([this] {
      if (IsShown()) Refresh();
      // Raised for a hidden page too, because the answer of ShouldShowNotification can change with
      // the amounts while nobody looks at the page.
      NotificationStateChanged();
    });
  // A shifted clock may change the day, and the running wait still aims at a time worked out
  // before the shift. So the buttons are redrawn and the wait starts over.
  _subscriptions += _dateTime->DebugProgress.OnDateTimeOffsetChanged.Connect([this] {
    if (!IsShown()) return;
    RefreshSummonButtons();
    ScheduleRewardRefresh();
  });
  _subscriptions += _view->OnHidden.Connect(this, &PassengersPageController::OnPageHidden);
  _subscriptions += _view->cardsScroll->OnBeginDrag.Connect([this] { _view->lockedInfoBubble->Hide(); });
  _subscriptions += _summonResult->OnClosed.Connect([this] { SummonResultClosed(); });
}

void PassengersPageController::Show() {
  // Comes before the view is shown, so that it doesn't appear with old levels and prices.
  Refresh();
  _view->Show();
  ScheduleRewardRefresh();
}

void PassengersPageController::Hide() {
  if (IsShown()) _view->Hide();
}

// Leaving the page counts as having seen everybody.
void PassengersPageController::OnPageHidden() {
  // Follows the view's own event, so the cleanup happens however the page was closed. The daily
  // wait ends here and starts again with the next Show.
  _rewardRefresh.End();
  _view->lockedInfoBubble->Hide();
  _infoPopUp->Hide();
  _summonResult->Hide();
  _collection->MarkNewPassengersAsSeen();
  // Must come after the marking, since ShouldShowNotification looks at which passengers are new.
  NotificationStateChanged();
}

bool PassengersPageController::ShouldShowNotification() const {
  // Only a summon payable with tokens counts. One that would cost gems, or a free one, raises no
  // notification by itself.
  return CanSummonForTokens(_balance->GetSummonX1Count()) ||
         std::ranges::any_of(_cards, [this](const Card& card) {
           return _collection->IsNew(card.Kind()) || _collection->CanUpgrade(card.Kind());
         });
}

std::optional<PassengersPageController::Upgradeable>
PassengersPageController::TryGetFirstUpgradeablePassenger() const {
  // First in the page's order: the barman if he can be upgraded, then the lowest rarity.
  for (const Card& card : _cards)
    if (card.item && _collection->CanUpgrade(card.Kind())) return Upgradeable{card.Kind(), *card.item};
  return std::nullopt;
}

// ---- cards

void PassengersPageController::Refresh() {
  for (const Card& card : _cards) RefreshCard(card);
  RefreshSummonButtons();
}

void PassengersPageController::RefreshCard(const Card& card) const {
  const PassengerType kind = card.Kind();
  card.item->SetPassenger(*card.config, _collection->IsUnlocked(kind));
  card.item->newGroup->SetActive(_collection->IsNew(kind));
  // Levels count from 0 in the collection and from 1 on the card, so level 0 reads as 1.
  card.item->lvlText->SetText(
      FillText(_localizationService->Localize(Localization::Common::LEVEL_SHORT_FORMAT),
               _collection->GetLevel(kind) + 1));
  _infoPopUp->ShowCards(*card.item->cardsProgress, kind);
}

void PassengersPageController::OnCardClicked(const Card& card) {
  // A bubble left from another card goes first, also when this click opens the popup instead.
  _view->lockedInfoBubble->Hide();
  if (_collection->IsUnlocked(card.Kind())) return Run(OpenInfo(card), "Opening a passenger");
  _view->lockedInfoBubble->Show(_localizationService->Localize(Localization::Passengers::LOCKED_HINT_FORMAT),
                                card.config->ConfigData->GetDisplayName(*_localizationService),
                                card.item->preview->ColorsOf(*card.config).gradientTop,
                                card.item->ButtonRect());
}

// Takes the card by value, because the coroutine goes on after the caller's reference may have
// ended.
Task<> PassengersPageController::OpenInfo(Card card) {
  co_await _infoPopUp->Show(card.config);
  // Checked after the wait: the item may be gone by then, or the page may have been hidden, which
  // marks everybody as seen.
  if (!card.item || !_collection->IsNew(card.Kind())) co_return;
  _collection->MarkPassengerAsSeen(card.Kind());
  card.item->newGroup->SetActive(false);
  NotificationStateChanged();
}

// ---- summons

bool PassengersPageController::CanSummonForTokens(int count) const {
  // Being able to pay isn't enough: there must also be a kind that can still take cards, and gems
  // don't count here.
  return _summonService->CanSummon(count) &&
         _summonService->GetPaymentCurrency(count) == CurrencyType::PassengerTokens;
}

void PassengersPageController::RefreshSummonButtons() {
  SummonButtons& summons = _view->summons;
  RefreshSummonButton(summons.x1, _balance->GetSummonX1Count());
  RefreshSummonButton(summons.x10, _balance->GetSummonX10Count());
  summons.free->SetLeftCount(_localizationService->Localize(Localization::Common::LEFT_FORMAT),
                             _summonService->RewardSummonsLeft(), _summonService->RewardSummonsPerDay());
  // The button goes away when today's allowance is used up, and also when no card could be
  // granted.
  summons.free->Object().SetActive(_summonService->CanSummonForReward());
}

void PassengersPageController::RefreshSummonButton(SummonButtonView& button, int count) const {
  // canPay looks at the price alone, while isActive also needs a kind that can be raised. With
  // enough gems but every unlocked passenger at the highest level, the first is true and the
  // second false.
  button.Show({.label = FillText(_localizationService->Localize(Localization::Common::SUMMON_FORMAT), count),
               .price = _summonService->GetPrice(count),
               .currency = _summonService->GetPaymentCurrency(count),
               .canPay = _summonService->CanAfford(count),
               .isActive = _summonService->CanSummon(count),
               .hasDot = CanSummonForTokens(count)});
}

void PassengersPageController::Summon(int count) {
  // If the price can be paid but no card can be granted, Summon takes nothing and returns an empty
  // list, and no result window opens.
  if (_summonService->CanAfford(count)) return ShowResult(_summonService->Summon(count));
  // Payment falls back to gems when the tokens don't suffice, so what is lacking at this point is
  // gems.
  _shopOffersService->HandleGemsShortage();
}

void PassengersPageController::ShowResult(const std::vector<PassengerType>& summoned) {
  // Done even for an empty result, as the summon may have used up the allowance or changed which
  // currency pays next.
  RefreshSummonButtons();
  if (!summoned.empty()) Run(_summonResult->Show(summoned), "Showing summoned cards");
}

void PassengersPageController::ScheduleRewardRefresh() {
  // Ends the earlier wait first, so that repeated calls don't leave several loops running side by
  // side.
  _rewardRefresh.End();
  _rewardRefresh = RefreshRewardEachDay();
  Run(_rewardRefresh, "Waiting for the next free summon");
}

// It watches the calendar, which also moves on while the computer sleeps.
Task<> PassengersPageController::RefreshRewardEachDay() {
  for (;;) {
    // One second past the next UTC midnight, so that the new day has surely begun when the buttons
    // ask for it. A page opened at 14:00 UTC wakes at 00:00:01. The time is worked out anew in
    // each round, so a page left open also refreshes on the days after.
    const int64_t due = _dateTime->UtcToday() + RichDateTime::TicksPerDay + RichDateTime::TicksPerSecond;
    co_await Until([this, due] { return _dateTime->UtcNow() >= due; });
    RefreshSummonButtons();
  }
}

}  // namespace Game::inline Passengers
