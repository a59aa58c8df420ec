/*
 * Drives three reactor windows: the card of one booster, the result of a summon and the list of
 * new levels. Each controller gets its view from the view service in Show and fills it with names,
 * icons and numbers asked from the other services. The card stays bound to the collection while it
 * is open and redraws on each change, and its clicks either change the collection or raise an
 * event for the owner. The other two fill their window once and let the caller wait until it is
 * closed.
 */
#include "Features/Reactor/ReactorPopups.hpp"

#include <cmath>

#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/HideAtExit.hpp"

namespace Game::inline Reactor {

std::string AbilityLevelText(ILocalizationService& texts, int level) {
  return FillText(texts.Localize(Localization::Common::LEVEL_SHORT_FORMAT), level);
}

// ---- the card

void ReactorAbilityCardPopupController::Show(BoosterType type) {
  _type = type;
  // The buttons are connected on the first show only. Connecting them again on a later show would
  // run each handler several times per click.
  if (!_view) {
    _view = _viewService->GetView<ReactorAbilityCardPopupView>(ViewName::ReactorAbilityCardPopup);
    _buttons += _view->equipButton->OnClicked.Connect([this] { OnEquipClicked(); });
    _buttons += _view->upgradeButton->OnClicked.Connect([this] { OnUpgradeClicked(); });
    _buttons += _view->OnHidden.Connect([this] { _onChanged.Disconnect(); });
  }
  // Dropped before MarkAsSeen, which may raise OnChanged: the Refresh below draws the new type
  // anyway, and without the animation that a change brings.
  _onChanged.Disconnect();
  _collection->MarkAsSeen(type);
  _onChanged = _collection->OnChanged.Connect([this] { Refresh(true); });
  Refresh(false);
  _view->Show();
}

void ReactorAbilityCardPopupController::Hide() {
  if (IsShown()) _view->Hide();
}

void ReactorAbilityCardPopupController::Refresh(bool animate) {
  if (!_view) return;
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  const BoosterViewData* view = _iconService->GetBoosterView(_type);
  const int level = _collection->GetLevel(_type);
  const bool canUpgrade = _collection->CanUpgrade(_type), isEquipped = _collection->IsEquipped(_type);

  _view->face.Show(view);
  _view->headerImage->Object().SetActive(view);
  if (view) _view->headerImage->Show(view->reactorHeader);
  _view->titleText->SetText(_descriptionService->GetName(_type));
  _view->descriptionText->SetText(_descriptionService->GetDescription(_type));
  _view->levelText->SetText(AbilityLevelText(*_localizationService, level));
  _view->progress->SetCards(_collection->GetCards(_type), _collection->GetCardsToUpgrade(_type), canUpgrade);
  // Compares this level with the next one, so a booster at level 3 shows its damage at 3 and at 4.
  _view->damageRow->SetData(text(Localization::Stats::DAMAGE), DamageAt(level), DamageAt(level + 1),
                            "icons/attack", animate);

  TextOn(*_view->equipButton)
      .SetText(text(isEquipped ? Localization::Reactor::UNEQUIP : Localization::Common::EQUIP));
  // The inactive state must still let clicks through: OnEquipClicked takes an equipped booster
  // off, and OnUpgradeClicked explains a refused upgrade in a tooltip.
  _view->equipButton->SetActiveState(!isEquipped);
  _view->equipNotify->SetActive(!isEquipped && _collection->IsReactorUnlocked() &&
                                _collection->HasFreeSlot());
  _view->upgradeButton->SetActiveState(canUpgrade);
}

std::string ReactorAbilityCardPopupController::DamageAt(int level) const {
  const auto& table = _configs->Get<BoosterBalanceConfig>();
  CrystalsBoosterParams crystals = table.GetCrystalsParams();
  // Crystals take their base damage from their own parameters while those are valid, and from the
  // common table otherwise.
  float base = _type == BoosterType::crystals && crystals.IsValid() ? crystals.Damage : table.GetValue(_type);
  // Halves go to the even neighbour in the default rounding mode: 50 times 1.25 is 62.5 and shows
  // as 62.
  return fmt::format("{:.0f}", std::nearbyint(base * _balance->GetDamageMultiplier(_type, level)));
}

void ReactorAbilityCardPopupController::OnEquipClicked() {
  // Equipping is left to whoever listens, while taking off is done right here and closes the card.
  if (!_collection->IsEquipped(_type)) return EquipRequested(_type);
  _collection->Unequip(_type);
  Hide();
}

void ReactorAbilityCardPopupController::OnUpgradeClicked() {
  // Read first, since TryUpgrade raises the level. It also notifies, so the card is already
  // redrawn when Upgraded fires.
  int before = _collection->GetLevel(_type);
  if (_collection->TryUpgrade(_type)) return Upgraded({_type, before, _collection->GetLevel(_type)});
  _infoTooltipService->ShowInfoTooltipAbove(
      _localizationService->Localize(Localization::Reactor::NOT_ENOUGH_DUPLICATES),
      _view->upgradeButton->ButtonRect());
}

// ---- the summon's result

Task<> ReactorCraftResultController::Show(ReactorCards result) {
  _view = _viewService->GetView<ReactorAbilityResultPanelView>(ViewName::ReactorAbilityResultPanel);
  std::vector<const BoosterViewData*> items;
  // A booster drawn three times gets three neighbouring entries, one badge for each card.
  for (auto& [type, count] : result)
    items.insert(items.end(), size_t(count), _iconService->GetBoosterView(type));
  SceneObject& root = _view->SetItems(items);
  _view->claimButton->Object().SetActive(false);
  // Stands before the first co_await, so its destructor runs on the early co_return as well.
  HideAtExit shown(*_view);
  _view->Show();
  co_await _showAnimHandler.Play(root);
  // The window may have been closed during the animation, and then there is nothing left to claim.
  if (!IsShown()) co_return;
  _view->claimButton->Object().SetActive(true);
  co_await _view->UntilClosed();
}

// ---- new levels

Wait ReactorLevelUpController::Show(const std::vector<ReactorLevelUpEntry>& entries) {
  if (entries.empty()) return {};
  _view = _viewService->GetView<ReactorLevelUpPanelView>(ViewName::ReactorLevelUpPanel);
  std::vector<ReactorLevelUpPanelView::Item> items;
  for (const ReactorLevelUpEntry& entry : entries)
    items.push_back({_iconService->GetBoosterView(entry.Type), _descriptionService->GetName(entry.Type),
                     AbilityLevelText(*_localizationService, entry.OldLevel),
                     AbilityLevelText(*_localizationService, entry.NewLevel)});
  SceneObject& root = _view->SetItems(items);
  _view->Show();
  // Not awaited, unlike the summon's animation: the returned wait depends on the closing alone.
  _showAnimHandler.Play(root);
  return _view->UntilClosed();
}

}  // namespace Game::inline Reactor
