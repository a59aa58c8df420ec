/*
 * Leads the player through lobby pages to a purchase. Each flow gives false while its lesson is
 * passed or has nothing to offer; otherwise it marks the lesson and walks through the steps of one
 * Lesson, giving true even if the player breaks off. A step pairs a test for being done with one
 * for still being possible, both read from live services or pages. Pages can vanish during a wait,
 * so they are tested again before their next use.
 */
#include "Features/Tutorial/PageTutorialLogics.hpp"

#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"

namespace Game::inline Tutorial {

// The lobby is tested in both functions because it may go while the step waits. The step is
// awaited here, not handed on, as the functions refer to locals of this task.
Task<bool> LeadToTab(Lesson& lesson, PageId page) {
  InGame<IGameUIHolder> windows;
  Ref<KestrowPreLevelPanel> lobby = windows ? windows->PreLevelPanel : nullptr;
  if (!lobby) co_return false;
  auto isOpen = [&] { return lobby && lobby->CurrentPageId() == page; };
  auto isAvailable = [&] { return lobby && lobby->toolbarGroup->IsButtonAvailable(page); };
  co_return co_await lesson.Tab(lobby->toolbarGroup->GetButton(page), isOpen, isAvailable);
}

// ---- the train

Task<bool> TowerUpgradeTutorialLogic::TutorialFlow() {
  if (_passed->IsPassed(TutorialIDs::TowerUpgradeTutor) || !_page || !TryGetFirstAvailableStat())
    co_return false;
  // Set before the first step, so a lesson that is broken off does not return. The exit above
  // leaves the mark alone, and the lesson can come once an upgrade is affordable.
  _passed->MarkPassed(TutorialIDs::TowerUpgradeTutor);

  Lesson lesson(*this);
  if (!co_await LeadToTab(lesson, PageId::TowerUpgrade)) co_return true;

  std::vector<TowerStatType> upgradedStats;
  // Stats already upgraded are excluded, so there are at most three passes. If the coins reach for
  // Attack and Health but not Defense, the lesson shows Attack, then Health, and ends.
  while (std::optional<TowerStatType> stat = TryGetFirstAvailableStat(upgradedStats)) {
    UIRect* card = _page ? _page->GetCardRect(*stat) : nullptr;
    if (!card) break;
    bool isUpgraded = false;
    // Connected before the step starts, so the purchase cannot be missed, and dropped at the end
    // of the pass.
    Connection onUpgraded =
        _towerLevelingService->OnTowerLevelingUpgraded.Connect([&] { isUpgraded = true; });
    auto canUpgrade = [&] { return _towerLevelingService->CanUpgrade(*stat); };
    if (!co_await lesson.Buy({.Button = card->Object().Find<BaseButton>(),
                              .Condition = [&] { return isUpgraded; },
                              .IsAvailable = canUpgrade}))
      break;
    upgradedStats.push_back(*stat);
  }
  co_return true;
}

std::optional<TowerStatType> TowerUpgradeTutorialLogic::TryGetFirstAvailableStat(
    const std::vector<TowerStatType>& excludedStats) const {
  // The order of this list is the order in which the stats are taught.
  for (TowerStatType stat : {TowerStatType::Attack, TowerStatType::Defense, TowerStatType::Health})
    if (!Contains(excludedStats, stat) && _towerLevelingService->CanUpgrade(stat)) return stat;
  return std::nullopt;
}

// ---- the hero's weapon

Task<bool> InventoryTutorialLogic::TutorialFlow() {
  if (_passed->IsPassed(TutorialIDs::InventoryPageTutor) ||
      !_toolbarService->IsPageUnlocked(PageId::Inventory) || !_page || !_page->TryGetFirstTutorialTarget())
    co_return false;
  _passed->MarkPassed(TutorialIDs::InventoryPageTutor);

  Lesson lesson(*this);
  if (!co_await LeadToTab(lesson, PageId::Inventory) || !_page) co_return true;
  // Asked anew after the tab, since the target found before the wait may no longer be the right
  // one.
  const auto target = _page->TryGetFirstTutorialTarget();
  if (!target) co_return true;
  // From here on the lesson keeps to this weapon and part, even if the page would now choose
  // another.
  const PlayerWeaponType weapon = target->weapon;
  const PlayerWeaponPartType part = target->part;

  auto isAvailable = [&] { return _page && _page->IsTutorialTargetAvailable(weapon, part); };
  // The page is tested after the wait, and before the next line asks it for a button.
  if (!co_await lesson.Click(target->card.Get(), isAvailable) || !_page) co_return true;
  if (!co_await lesson.Click(_page->GetWeaponPartSlot(part), isAvailable) || !_page) co_return true;
  if (!co_await lesson.Click(_page->PartChangeButton(), isAvailable) || !_page) co_return true;

  auto hasBetterPart = [&] { return _weapons->HasBetterPartOfType(weapon, part); };
  // Condition and availability are opposites: the step can be done while a better part exists, and
  // is done when none is left.
  TutorialStep equipBest{.Button = _page->PartEquipBestButton(),
                         .Condition = std::not_fn(hasBetterPart),
                         .IsAvailable = hasBetterPart};
  if (!co_await lesson.Buy(equipBest) || !_page) co_return true;

  // Taken after the equipping, because the sum runs over the applied parts and a part put on later
  // would change it.
  const int slotLevelsSum = GetSlotLevelsSum(weapon);
  // A higher level in any counted slot completes the step: levels 3, 1 and 2 give 6, and one
  // enhancement makes 7. Whether it is possible is judged by the chosen part's slot alone.
  TutorialStep enhance{
      .Button = _page->EnhanceButton(),
      .Condition = [&] { return GetSlotLevelsSum(weapon) > slotLevelsSum; },
      .IsAvailable =
          [&] { return _weapons->GetSlotLevel(weapon, part) < _weapons->GetSlotMaxLevel(weapon, part); }};
  co_await lesson.Buy(enhance);
  co_return true;
}

// Slots without an applied part do not count.
int InventoryTutorialLogic::GetSlotLevelsSum(PlayerWeaponType weapon) const {
  int sum = 0;
  for (const auto* part : _weapons->GetAppliedWeaponParts(weapon))
    sum += _weapons->GetSlotLevel(weapon, part->PartType);
  return sum;
}

// ---- the passengers

Task<bool> PassengerTutorialLogic::TutorialFlow() {
  // Serves twice, as the entry test and as the summon step's availability.
  auto canSummon = [this] { return _summonService->CanSummon(SummonCount); };
  if (_passed->IsPassed(TutorialIDs::PassengerPageTutor) || _collection->GetUnlockedTypes().empty() ||
      !_toolbarService->IsPageUnlocked(PageId::Passengers) || !canSummon())
    co_return false;
  _passed->MarkPassed(TutorialIDs::PassengerPageTutor);

  Lesson lesson(*this);
  if (!co_await LeadToTab(lesson, PageId::Passengers) || !_page) co_return true;
  // The claim button is given as a function, so it is looked up when the step asks for it and not
  // before the summon.
  SummonStep summon{.Button = _page->SummonX1Button(),
                    .IsAvailable = canSummon,
                    .IsResultShown = [this] { return _page && _page->IsSummonResultShown(); },
                    .ClaimButton = [this] { return _page ? _page->SummonClaimButton() : nullptr; },
                    .ResultClosed = _page->SummonResultClosed};
  if (!co_await lesson.Summon(summon) || !_page) co_return true;

  const auto passenger = _page->TryGetFirstUpgradeablePassenger();
  // The summon may not have brought enough for an upgrade; the lesson then ends here, already
  // marked.
  if (!passenger) co_return true;
  const PassengerType type = passenger->type;
  auto canUpgrade = [&] { return _collection->CanUpgrade(type); };
  // Done when the pop-up is shown, not at the press, because the upgrade button is fetched from
  // the page after it.
  TutorialStep open{.Button = passenger->button,
                    .Condition = [this] { return _page && _page->IsInfoPopUpShown(); },
                    .IsAvailable = canUpgrade};
  if (!co_await lesson.ClickFor(open) || !_page) co_return true;

  // The level before the purchase is the yardstick: from level 2 the step is done at 3.
  const int level = _collection->GetLevel(type);
  TutorialStep upgrade{.Button = _page->UpgradeButton(),
                       .Condition = [&] { return _collection->GetLevel(type) > level; },
                       .IsAvailable = canUpgrade};
  co_await lesson.Buy(upgrade);
  co_return true;
}

}  // namespace Game::inline Tutorial
