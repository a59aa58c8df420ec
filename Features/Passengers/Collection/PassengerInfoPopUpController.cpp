/*
 * Runs the popup with a passenger's details from opening to closing: it fills the window, buys
 * levels and plays the arrival of new ability cards. Show connects the collection and the wallet
 * to Refresh, which draws the window from the current state, so a purchase reaches the screen
 * through these events and not through Upgrade. When an upgrade opens ability cards, a coroutine
 * presents them and flies them to their places, and _arrivingRarities keeps them looking locked
 * until they land. Release undoes what Show set up, both on hiding and before the next passenger.
 */
#include "Features/Passengers/Collection/PassengerInfoPopUpController.hpp"

#include "Features/Passengers/Views/PassengerViewConfig.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float AbilityUnlockFlightDuration = 0.45f;  // seconds
constexpr float FlyingItemStartScale = 3;

// The leprechaun's luck has no number, and so no row.
auto ComparedStats(const PassengerConfigData& data, const PassengerUpgradeState& from,
                   const PassengerUpgradeState& to) {
  auto stats = data.GetUpgradeStats(from, to);
  // Both sides have to be 0: a stat that rises from 0 to 5 keeps its row.
  std::erase_if(stats, [](const auto& stat) { return stat.CurrentValue == 0 && stat.NextValue == 0; });
  return stats;
}

}  // namespace

Task<> PassengerInfoPopUpController::Show(std::shared_ptr<PassengerConfig> config) {
  // Has to come before the config changes, or the subscriptions and ability cards of the last
  // passenger would stay.
  Release();
  _config = std::move(config);
  _view = _viewService->GetView<PassengerInfoPopUp>(*_container, ViewName::PassengerInfoPopUp);
  _view->upgradeButton->OnClicked.Set([this] { Upgrade(); });
  _view->goToTowerUpgradeButton->OnClicked.Set([this] {
    Hide();
    _toolbarService->GoTo(PageId::TowerUpgrade);
  });
  _subscriptions += _collection->OnCollectionChanged.Connect(this, &PassengerInfoPopUpController::Refresh);
  // Coins can change without a change of the collection, and the price's colour and the button
  // depend on them.
  _subscriptions += _wallet->TryGet(CurrencyType::SoftCurrency)
                        ->OnAmountUpdated.Connect(this, &PassengerInfoPopUpController::Refresh);
  _subscriptions += _view->OnHidden.Connect(this, &PassengerInfoPopUpController::Release);
  // Fills the popup before its entrance starts, so it doesn't appear with old contents.
  Refresh();
  co_await _view->ShowAsync();
}

void PassengerInfoPopUpController::Hide() {
  if (IsShown()) _view->Hide();
  _unlocking.End();
}

// Also when the popup was hidden from outside.
void PassengerInfoPopUpController::Release() {
  _subscriptions.Clear();
  _unlocking.End();
  _abilityCards.clear();
  // Makes the next first Refresh fill the table without animation, since the rows still hold this
  // passenger's values.
  _areStatsFilled = false;
  // There is no view before the first Show, so the steps above must do without one.
  if (!_view) return;
  _statViewFactory->Clear(*_view->statsRoot);
  // Destroys the cards that _abilityCards referred to. The map is empty by now, so the next
  // Refresh builds new ones.
  _view->abilityUnlocksRoot->DestroyChildren();
  _view->abilityUnlockBubble->Hide();
}

// ---- what it shows

void PassengerInfoPopUpController::Refresh() {
  const int level = _collection->GetLevel(Kind());
  // The description, the ability values and their unlock checks below are read from the data, so
  // it has to carry the current level first.
  Data().SetUpgrade(StateAt(level));
  RefreshHeader(level);
  _view->skillDescriptionText->SetText(Data().GetDescription(*_localizationService));
  _view->abilityIcon->Show(_iconService->GetPassengerAbilityIcon(Kind()));
  const auto stats = ComparedStats(Data(), StateAt(level), StateAt(level + 1));
  _view->statsRoot->Parent()->SetActive(!stats.empty());  // with its heading
  // The exchange yields false on the first Refresh after Release and true on later ones, so only
  // changes within one opening are animated.
  _statViewFactory->Refresh(*_view->statsRoot, stats, std::exchange(_areStatsFilled, true));
  RefreshAbilityCards();
  RefreshUpgradeButton();
}

void PassengerInfoPopUpController::RefreshHeader(int levelIndex) {
  const RarityColorConfig& colors = *_iconService->GetRarityColorConfig(_balance->GetRarityIndex(Kind()));
  _view->headerBack->Show(colors.passengerHeaderBack);
  _view->rarityBadge->Show(colors.topRarityIcon);
  _view->rarityText->SetStyle(Style::Amount.Sized(38).In(colors.titleImageGlare).Outlined(4, 0));
  _view->rarityText->SetText(_localizationService->Localize(colors.rarityNameLocalizationKey));
  _view->titleText->SetText(Data().GetDisplayName(*_localizationService));
  // Levels are counted from 0 inside and from 1 on screen: index 4 reads as level 5.
  _view->lvlText->SetText(
      FillText(_localizationService->Localize(Localization::Common::LEVEL_SHORT_FORMAT), levelIndex + 1));
  _view->ShowFigure(_config->viewConfig->figure);
  ShowCards(*_view->cardsProgress, Kind());
}

void PassengerInfoPopUpController::ShowCards(CardsBar& bar, PassengerType kind) const {
  if (_collection->IsMaxLevel(kind))
    return bar.SetMax(_localizationService->Localize(Localization::Common::MAX));
  bar.SetCards(_collection->GetCards(kind), _balance->GetCardsToUpgrade(kind, _collection->GetLevel(kind)),
               _collection->CanUpgrade(kind));
}

void PassengerInfoPopUpController::RefreshAbilityCards() {
  _view->abilityUnlocksGroup->SetActive(!Data().AbilityValues().empty());
  for (const PassengerAbilityValue& value : Data().AbilityValues()) {
    // The first access creates an empty reference, which the next line fills. Later calls find the
    // card and only dress it again.
    Ref<PassengerAbilityUnlockItemView>& card = _abilityCards[value.rarityIndex];
    if (!card) card = PassengerAbilityUnlockItemView::Add(*_view->abilityUnlocksRoot);
    const bool isUnlocked = Data().IsAbilityRarityUnlocked(value.rarityIndex);
    // A card that is still to fly in looks locked, although the data has it unlocked.
    ShowAbility(*card, value.rarityIndex, isUnlocked && !Contains(_arrivingRarities, value.rarityIndex));
    // A card that was opened since the last Refresh must lose the handler that says when it
    // unlocks.
    card->OnClicked.Clear();
    if (isUnlocked) continue;
    // The level is copied, because the handler outlives the loop.
    card->OnClicked.Set([this, card, level = value.unlockLevel] {
      _view->abilityUnlockBubble->Show(
          FillText(_localizationService->Localize(Localization::Passengers::UNLOCKS_AFTER_LEVEL_FORMAT),
                   level),
          card->ButtonRect());
    });
  }
}

void PassengerInfoPopUpController::ShowAbility(PassengerAbilityUnlockItemView& card, int rarityIndex,
                                               bool isUnlocked) const {
  // The kind needs ability icons, since value() throws on an empty optional.
  card.SetView(*_iconService->GetRarityColorConfig(rarityIndex),
               _iconService->GetPassengerAbilityIcons(Kind()).value().spriteForBuff, isUnlocked);
}

void PassengerInfoPopUpController::RefreshUpgradeButton() {
  const bool isMax = _collection->IsMaxLevel(Kind()), can = _collection->CanUpgrade(Kind());
  const bool hasTowerLevel = _collection->HasEnoughTowerLevel(Kind());
  // Of all levels that can be paid, or in red of the one for which only coins are missing.
  const int64_t cost = LacksOnlyCoins() ? NextPrice() : _collection->GetMaxUpgradeCost(Kind());
  // Just one of the three is active: the note at the highest level, otherwise the lock while the
  // train is too low, otherwise the button.
  _view->maxLevelGroup->SetActive(isMax);
  _view->towerLevelLockGroup->SetActive(!isMax && !hasTowerLevel);
  _view->requiredTowerLevelText->SetText(std::to_string(_collection->GetRequiredTowerLevel(Kind())));
  _view->upgradeButton->Object().SetActive(!isMax && hasTowerLevel);
  _view->upgradeButton->SetActiveState(can);
  _view->upgradeIndicator->SetActive(can);
  _view->upgradePriceText->SetText(std::to_string(cost));
  _view->upgradePriceText->Tint = _collection->HasEnoughCurrency(Kind()) ? Paint::White : NotEnoughColor;
  // The cost is 0 when the next level takes only cards, or when something other than coins is
  // missing. The price is hidden then and the label takes the middle.
  _view->upgradePriceBack->SetActive(cost > 0);
  _view->upgradeText->CenterY(cost > 0 ? 32 : 0);
}

// ---- the upgrade

void PassengerInfoPopUpController::Upgrade() {
  if (!_collection->CanUpgrade(Kind())) return TellWhatIsMissing();
  const int before = _collection->GetLevel(Kind());
  const int after = before + _collection->TryUpgradeMax(Kind());
  // A level without a price is not bought by TryUpgradeMax, even where CanUpgrade allows it.
  if (after == before) return;
  // Going from index 2 to 5 visits 3, 4 and 5, and asks for the abilities of levels 4, 5 and 6,
  // which are counted from 1. Levels skipped by a purchase of several are thus included.
  for (int levelIndex = before + 1; levelIndex <= after; ++levelIndex)
    for (int rarity : Data().GetAbilityRaritiesUnlockedAtLevel(levelIndex + 1))
      _arrivingRarities.push_back(rarity);
  if (_arrivingRarities.empty()) return ShowGains(before, after);
  _unlocking = ShowUnlockedCards();
  Run(_unlocking, "Showing new ability cards");
}

bool PassengerInfoPopUpController::LacksOnlyCoins() const {
  return _collection->IsUnlocked(Kind()) && _collection->HasEnoughTowerLevel(Kind()) &&
         _collection->HasEnoughCards(Kind()) && !_collection->HasEnoughCurrency(Kind());
}

int64_t PassengerInfoPopUpController::NextPrice() const {
  return _balance->GetCoinsToUpgrade(Kind(), _collection->GetLevel(Kind()));
}

void PassengerInfoPopUpController::TellWhatIsMissing() {
  // The price is passed on only if coins alone would do; with cards or the train level missing
  // too, it is 0.
  const int64_t price = LacksOnlyCoins() ? NextPrice() : 0;
  _refillService->AnswerShortage(CurrencyType::SoftCurrency, price, [this] {
    _infoTooltipService->ShowInfoTooltipAbove(
        _localizationService->Localize(Localization::Common::NOT_ENOUGH_RESOURCES), *_view->tooltipRoot);
  });
}

void PassengerInfoPopUpController::ShowGains(int fromLevelIndex, int toLevelIndex) const {
  std::vector<StatVisualTooltip> rows;
  for (const PassengerUpgradeStatViewData& stat :
       ComparedStats(Data(), StateAt(fromLevelIndex), StateAt(toLevelIndex))) {
    // A change too small to show gives 0 and gets no row.
    const float gain = _statViewFactory->GainOf(stat);
    if (gain == 0) continue;
    // Only a gain needs its sign added, as a negative number brings its own: a time from 5.5 to 5
    // reads -0.5s. It still counts as an improvement.
    rows.push_back({std::string(_statViewFactory->IconOf(stat)), _statViewFactory->NameOf(stat),
                    (gain > 0 ? "+" : "") + _statViewFactory->Format(stat, gain), StatStatusType::UP});
  }
  if (!rows.empty()) _infoTooltipService->ShowInfoTooltipAbove(rows, *_view->tooltipRoot);
}

Task<> PassengerInfoPopUpController::ShowUnlockedCards() {
  // Also runs when the coroutine is ended during a wait. Otherwise the cards would go on looking
  // locked and the popup would stay closed to input.
  const ScopeGuard done([this] {
    _arrivingRarities.clear();
    if (!_view) return;
    _view->abilityUnlockFlyingItem->Inactive();
    // A popup that is no longer shown stays closed to input.
    _view->SetInteractable(_view->IsShown());
  });
  // The purchase's events came before the list was filled and drew the new cards as open, so they
  // are drawn locked again before the first wait.
  RefreshAbilityCards();
  _view->SetInteractable(false);
  co_await _newCardController->Show(Kind(), _arrivingRarities);
  // Goes through a copy, because FlyIn removes each landed rarity from the list.
  for (int rarity : std::vector(_arrivingRarities)) co_await FlyIn(rarity);
}

Task<> PassengerInfoPopUpController::FlyIn(int rarityIndex) {
  // A reference of its own, since Release can empty the map during the flight.
  const Ref<PassengerAbilityUnlockItemView> target = _abilityCards[rarityIndex];
  if (!target) co_return;
  ShowAbility(*_view->abilityUnlockFlyingItem, rarityIndex, true);
  SceneObject& flying = _view->abilityUnlockFlyingItem->Center().Scale(FlyingItemStartScale).Object();
  flying.SetActive(true);
  // Both tweens last 0.45 seconds: the card shrinks from 3 to 1 mostly at the start, while its
  // movement begins slowly and speeds up.
  co_await Sequence(flying)
      .Append(TweenMove(flying, target->Object().Position().XY(), AbilityUnlockFlightDuration)
                  .Ease(Ease::InQuart))
      .Join(TweenScale(flying, 1, AbilityUnlockFlightDuration).Ease(Ease::OutQuad))
      .Unscaled()
      .WhileActive(flying);
  // The card may have been destroyed during the flight.
  if (!target) co_return;
  flying.SetActive(false);
  // Removed before the landing animation, so a Refresh during it draws the card as unlocked.
  std::erase(_arrivingRarities, rarityIndex);
  target->SetUnlocked(true);
  co_await _showAnimHandler->PlayItem(target->Object());
}

}  // namespace Game::inline Passengers
