/*
 * Runs the train's upgrade page, turning the leveling service's numbers into offers and progress,
 * and taps into purchases. Initialize fetches the view and connects the events, and Show fills the
 * page. A tap goes to Buy, which calls the service's Upgrade; the service's events lead to
 * HandleMilestoneReached, which pays the reward, and to RefreshOnTowerUpgraded, which redraws.
 * Redrawing is skipped while the page is hidden, but milestones are paid regardless.
 */
#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"

#include "Scripts/GeneralServices/Localization/Localization.hpp"

namespace Game::inline Pages {

Task<> TowerLevelingPanelController::Initialize() {
  _view = _viewService->GetView<TowerLevelingPageView>(_container, ViewName::TowerUpgradePage);
  // Capturing the row by reference is fine after the loop, because it refers to an element of the
  // global table and not to a local copy.
  for (const TowerStatLook& look : TowerStatLooks)
    _connections += _view->cards[size_t(look.stat)]->OnClicked.Connect([this, &look] { Buy(look.stat); });
  // Takes any arguments, since one lambda serves events with different parameters.
  auto refresh = [this](auto...) { Refresh(); };
  _connections += _view->amountSelector->OnAmountSelected.Connect(refresh);
  _connections += _softCurrencyService->OnAmountUpdated.Connect(refresh);
  _connections += _leveling->OnTowerLevelingUpgraded.Connect([this] { RefreshOnTowerUpgraded(); });
  _connections +=
      _leveling->OnMilestoneReached.Connect(this, &TowerLevelingPanelController::HandleMilestoneReached);
  // Nothing is awaited, but this keyword makes the function a coroutine that can return a Task.
  co_return;
}

void TowerLevelingPanelController::Show() {
  // Has to come before Refresh, which returns at once for a page that isn't shown.
  _view->Show();
  for (const TowerLevelingMultiplierData& row : Config().multipliers)
    _view->amountSelector->SetLabel(
        row.button,
        row.isMax ? _localizationService->Localize(Localization::Common::MAX) : FillText("x{0}", row.mult));
  _view->train->SetLook(_heroSkinService->Resolve(_heroSkinService->GetEquippedLook()));
  _view->progressBarAnimator->SetupProgressBar(GetProgress());
  _view->FinishPercentAnimation();
  // Ranks gained while the page was hidden are taken as seen, so the next purchase doesn't
  // celebrate them.
  _lastRank = _leveling->CurrentRank();
  Refresh();
}

// ---- buying

int TowerLevelingPanelController::GetRequestedCount(TowerStatType stat, int segment) const {
  const int left = _leveling->GetUpgradesToMax(stat);
  const auto& rows = Config().multipliers;
  auto row = std::ranges::find(rows, segment, &TowerLevelingMultiplierData::button);
  const int wanted = row == rows.end() ? 1 : row->isMax ? left : row->mult;
  return left < 1 ? 0 : std::clamp(wanted, 1, left);
}

int TowerLevelingPanelController::GetPurchaseCount(TowerStatType stat, int segment) const {
  const int count = GetRequestedCount(stat, segment);
  // All or nothing: if 10 are requested and the money covers 4, the result is 0, not 4.
  return _leveling->GetAffordableUpgrades(stat, count) >= count ? count : 0;
}

void TowerLevelingPanelController::Buy(TowerStatType stat) {
  if (_leveling->IsStatMaxed(stat)) return ShowNote(Localization::Common::MAX_LEVEL_REACHED);
  const int segment = _view->amountSelector->SelectedIndex();
  // Read before Upgrade changes it, as both the tooltip and the counting animation need the old
  // total.
  const float before = _leveling->GetStatTotalPercent(stat);
  _view->FinishPercentAnimation();
  if (_leveling->Upgrade(stat, GetPurchaseCount(stat, segment)) == 0) {
    // Uses the requested count, because the purchase count is 0 when the money falls short and
    // would not give the price shown on the card.
    const int64_t price = _leveling->GetUpgradePrice(stat, GetRequestedCount(stat, segment));
    return _currencyRefillService->AnswerShortage(
        CurrencyType::SoftCurrency, price, [this] { ShowNote(Localization::Common::NOT_ENOUGH_RESOURCES); });
  }

  // The purchase may have used up the money for the chosen segment. It stays if at least one stat
  // can still be bought with it; otherwise the selector steps down.
  _view->amountSelector->SelectHighestAvailableAmount([this](int index) {
    return std::ranges::any_of(TowerStatLooks,
                               [&](auto& look) { return GetPurchaseCount(look.stat, index) > 0; });
  });
  const float after = _leveling->GetStatTotalPercent(stat);
  const TowerStatLook& look = TowerStatLooks[size_t(stat)];
  // The tooltip shows the gain, not the total: from 10 to 12.5 it says "+2.5%".
  if (after != before)
    _infoTooltipService->ShowInfoTooltipAbove(
        {{std::string(look.icon), _localizationService->Localize(look.nameKey),
          "+" + _localizationService->Number(after - before, "0.#") + "%", StatStatusType::UP}},
        *_view->tooltipPos);
  // Comes last, because a refresh during the purchase writes the final total at once, and the
  // animation then counts up to it from the old one.
  _view->PlayUpgrade(stat, before, after);
}

void TowerLevelingPanelController::ShowNote(std::string_view key) {
  _infoTooltipService->ShowInfoTooltipAbove(_localizationService->Localize(key), *_view->tooltipPos);
}

// Milestones of skins may move on in the table, and then come up once more.
TowerMilestoneReward TowerLevelingPanelController::WithoutOwnedSkin(
    const TowerMilestoneReward& reward) const {
  // An owned skin is exchanged for the coins of the same reward. Both the payment and the targets
  // on the bar pass through here, so the page promises what it will pay.
  const bool isOwned = reward.IsSkin() && _heroSkinService->IsOwned(reward.SkinId);
  return isOwned ? TowerMilestoneReward::FromCoins(reward.Coins) : reward;
}

void TowerLevelingPanelController::HandleMilestoneReached(const TowerMilestoneReward& reached) {
  // Leaves word for RefreshOnTowerUpgraded, which picks the animation. This works for the same
  // purchase only if the milestone's event comes before the upgrade's.
  _milestoneJustReached = true;
  const TowerMilestoneReward reward = WithoutOwnedSkin(reached);
  switch (reward.Kind) {
    case TowerMilestoneRewardKind::Coins:
      _inLevelCurrencyService->AddToCounter(CurrencyType::SoftCurrency, reward.Coins, {},
                                            PositionType::localInHolder);
      break;
    case TowerMilestoneRewardKind::Skin:
      // Unlocked before the reward window starts, so owning the skin doesn't depend on how that
      // window ends.
      _heroSkinService->Unlock(reward.SkinId);
      Run(_skinRewardResult->Show(reward.SkinId), "Showing the skin of a milestone");
      break;
    case TowerMilestoneRewardKind::Booster:  // its unlock follows from the level
      Run(_boosterRewardResult->Show(reward.Booster), "Showing the booster of a milestone");
      break;
  }
}

// ---- showing

void TowerLevelingPanelController::Refresh() {
  // Currency can change at any time after Initialize, even with the page hidden; Show catches up
  // later.
  if (!_view || !_view->IsShown()) return;
  for (const TowerStatLook& look : TowerStatLooks) {
    const TowerStatType stat = look.stat;
    // May exceed what the player can pay for, so the card shows the full price as too dear. At 2%
    // per upgrade, with 4 bought and 3 requested, it offers 14%.
    const int count = GetRequestedCount(stat, _view->amountSelector->SelectedIndex());
    const int upgrades = _leveling->GetStatUpgrades(stat);
    const int64_t price = _leveling->GetUpgradePrice(stat, count);
    _view->cards[size_t(stat)]->SetOffer(
        {.upgrades = upgrades,
         .percent = _leveling->GetStatPerUpgradePercent(stat) * float(upgrades + count),
         .price = price,
         .isMaxed = _leveling->IsStatMaxed(stat),
         .isAffordable = _softCurrencyService->HasEnoughCurrency(price)});
    _view->SetPercent(stat, _leveling->GetStatTotalPercent(stat));
  }
  const int rank = _leveling->CurrentRank();
  _view->SetRank(_leveling->GetRankTitle(rank), TowerRankBadge(Config(), rank));
}

void TowerLevelingPanelController::RefreshOnTowerUpgraded() {
  // Cleared before the early return, or a milestone reached with the page hidden would trigger its
  // animation at a later purchase.
  const bool hasMilestone = std::exchange(_milestoneJustReached, false);
  if (!_view || !_view->IsShown()) return;
  _view->FinishPercentAnimation();
  Refresh();
  const int rank = _leveling->CurrentRank();
  // Compares with the old rank and stores the new one in a single step: from 2 to 3 it is true
  // once, then false.
  const bool hasNewRank = rank > std::exchange(_lastRank, rank);
  TowerProgress progress = GetProgress();
  // A large purchase can pass the rank and reach milestones of the new band as well; the rank
  // takes precedence as the completed one.
  if (hasNewRank) progress.completed = RankMilestone(rank);
  if (hasNewRank || hasMilestone)
    _view->progressBarAnimator->AnimateMilestoneReached(progress);
  else
    _view->progressBarAnimator->AnimateProgressBar(progress);
}

TowerProgress TowerLevelingPanelController::GetProgress() const {
  const int perMilestone = _leveling->UpgradesPerMilestone(), rank = _leveling->CurrentRank();
  // Number of the milestone being worked on, counted from 1. With 10 upgrades per milestone and 25
  // in the band, it is 25 / 10 + 1 = 3. The test avoids a division by zero.
  const int index = perMilestone < 1 ? 1 : _leveling->UpgradesInBand() / perMilestone + 1;
  TowerProgress progress{.fill = _leveling->MilestoneProgress(),
                         .level = _leveling->CurrentLevel() - 1,
                         .current = GetTarget(index),
                         .next = GetTarget(index + 1)};
  // The completed reward is taken as it stands. Its skin is owned by now, so WithoutOwnedSkin
  // would show coins in its place. At the start of a band the rank itself is the last thing
  // completed, except for the first rank.
  if (index > 1)
    progress.completed = RewardMilestone(_leveling->GetMilestoneReward(index - 1));
  else if (rank > 1)
    progress.completed = RankMilestone(rank);
  return progress;
}

// The band ends with its rank, and promises nothing beyond it.
std::optional<TowerMilestoneInfo> TowerLevelingPanelController::GetTarget(int index) const {
  const int perMilestone = _leveling->UpgradesPerMilestone();
  // With 40 upgrades for the rank and 10 per milestone there are 4: targets 1 to 3 are rewards, 4
  // is the next rank, and 5 is nothing. Without milestones the count is 0 and there is no target.
  const int perBand = perMilestone < 1 ? 0 : _leveling->UpgradesForRank() / perMilestone;
  if (index > perBand) return std::nullopt;
  return index == perBand ? RankMilestone(_leveling->CurrentRank() + 1)
                          : RewardMilestone(WithoutOwnedSkin(_leveling->GetMilestoneReward(index)));
}

TowerMilestoneInfo TowerLevelingPanelController::RankMilestone(int rank) const {
  return {TowerMilestoneKind::Rank, "icons/" + TowerRankBadge(Config(), rank), _leveling->GetRankTitle(rank)};
}

TowerMilestoneInfo TowerLevelingPanelController::RewardMilestone(const TowerMilestoneReward& reward) const {
  if (reward.IsBooster()) {
    const BoosterViewData* view = _iconService->GetBoosterView(reward.Booster);
    // A booster without an entry is logged and still gets its name, with an empty picture, so the
    // bar can go on.
    if (!view)
      Log::Gameplay::Error("Booster {0} has no entry in {1}", EnumName(reward.Booster),
                           "BoosterButtonViewConfig");
    return {TowerMilestoneKind::Booster, std::string(view ? view->boosterPreview : ""),
            _boosterDescriptionService->GetName(reward.Booster)};
  }
  if (reward.IsSkin())
    return {TowerMilestoneKind::Skin, std::string(_heroSkinService->GetCardSprite(reward.SkinId)),
            _localizationService->Localize(Localization::Tower::SKIN),
            _iconService->GetRarityColorConfig(_heroSkinService->GetRarity(reward.SkinId))->tileBack};
  return {TowerMilestoneKind::Coins, "icons/coin", FillText("+{0}", reward.Coins)};
}

}  // namespace Game::inline Pages
