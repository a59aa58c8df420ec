/*
 * Leads the player to the reactor and, once its panel is open, through equipping a booster and
 * then summoning and enhancing. TutorialFlow is reached from the lobby's chain or from a
 * milestone's reward; the panel's OnShown starts RunPanelFlow, which runs the other two lessons
 * one after the other. PassedTutorials decides what is still due, and each lesson is marked there
 * before its first step, so one that is broken off doesn't come back. Initialize must run first,
 * as it connects the events.
 */
#include "Features/Tutorial/ReactorTutorialLogic.hpp"

#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Tutorial/PageTutorialLogics.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Tutorial {
namespace {

constexpr double RewardPopupTimeout = 5, EntryButtonTimeout = 3;  // real seconds
constexpr float HandFromAbove = 180;                              // degrees
constexpr Vec2 AboveTheWords{0, 120};                             // layout pixels

// The deadline is fixed when this is called, and it counts unscaled time, so a paused or slowed
// game can't stretch the wait. The condition is copied into the wait and need not outlive the
// call.
Wait UntilOrRealSeconds(std::function<bool()> condition, double seconds) {
  const Clock& clock = World::Current().Clock();
  return Until([condition, &clock, end = clock.UnscaledTime() + seconds] {
    return condition() || clock.UnscaledTime() >= end;
  });
}

}  // namespace

// A lesson during which the reactor's cards don't scroll.
class ReactorTutorialLogic::ReactorLesson {
 public:
  explicit ReactorLesson(ReactorTutorialLogic& logic) : _logic(logic), _lesson(logic) { Count(1); }
  ~ReactorLesson() { Count(-1); }

  Lesson* operator->() { return &_lesson; }
  Lesson& operator*() { return _lesson; }

 private:
  // Two overlapping lessons take the count through 1, 2, 1, 0. Only the 0 turns scrolling back on,
  // so the lesson that leaves first can't free the cards under the other.
  void Count(int change) { _logic._panel->SetCardsScrollEnabled((_logic._lessonCount += change) == 0); }

  ReactorTutorialLogic& _logic;
  Lesson _lesson;
};

void ReactorTutorialLogic::Initialize() {
  _connections += _panel->OnShown.Connect([this] { OnReactorShown(); });
  // This calls the base's Stop, not the override below, so closing the panel doesn't end
  // _milestoneTrigger or _panelFlow. RunPanelFlow checks IsShown itself before each lesson.
  _connections += _panel->OnHidden.Connect([this] { TutorialLogic::Stop(); });
  _connections +=
      _towerLevelingService->OnMilestoneReached.Connect(this, &ReactorTutorialLogic::OnMilestoneReached);
  _connections += _services.OnEnd.Connect([this] { Stop(); });  // while the panel is still there
}

void ReactorTutorialLogic::Stop() {
  // Both tasks end before the base stops the current lesson, so that RunPanelFlow can't go on from
  // there to its next one.
  _milestoneTrigger.End();
  _panelFlow.End();
  TutorialLogic::Stop();
}

bool ReactorTutorialLogic::IsEquipPending() const {
  // Without a free slot or an unequipped booster the lesson could not be finished, so it stays due
  // for a later opening.
  return !_passed->IsPassed(TutorialIDs::ReactorEquipTutor) && _collection->HasFreeSlot() &&
         std::ranges::any_of(_collection->Unlocked(),
                             [this](BoosterType type) { return !_collection->IsEquipped(type); });
}

bool ReactorTutorialLogic::IsCraftPending() const {
  return !_passed->IsPassed(TutorialIDs::ReactorUpgradeTutor) && CanSummon();
}

int ReactorTutorialLogic::TotalLevels() const {
  int sum = 0;
  for (BoosterType type : _collection->Unlocked()) sum += _collection->GetLevel(type);
  return sum;
}

// ---- the way there

Task<bool> ReactorTutorialLogic::TutorialFlow() {
  Ref<KestrowPreLevelPanel> lobby = _gameUIHolder ? _gameUIHolder->PreLevelPanel : nullptr;
  auto isUnlocked = [this] { return _collection->IsReactorUnlocked(); };
  // Equipping or enhancing being due is reason enough to show the way again, since both need the
  // open panel. False tells the chain that nothing ran, so it tries its next row; after this point
  // the answer is true even if the player breaks off.
  if (!isUnlocked() || _panel->IsShown() || !(IsOpenPending() || IsEquipPending() || IsCraftPending()) ||
      !lobby || !lobby->toolbarGroup->IsButtonAvailable(PageId::TowerUpgrade))
    co_return false;
  _passed->MarkPassed(TutorialIDs::ReactorOpenTutor);

  ReactorLesson lesson(*this);
  if (lobby->CurrentPageId() != PageId::TowerUpgrade && !co_await LeadToTab(*lesson, PageId::TowerUpgrade))
    co_return true;
  // Looked up only after the wait for the tab, when the page may or may not be there.
  if (!_trainPage) co_return true;
  TutorialStep open{.Button = _trainPage->ReactorButton(),
                    .Condition = [this] { return _panel->IsShown(); },
                    .IsAvailable = isUnlocked};
  co_await lesson->ClickFor(open);
  co_return true;
}

void ReactorTutorialLogic::OnMilestoneReached(const TowerMilestoneReward& reward) {
  // A further milestone during the wait is ignored, so at most one such task runs.
  if (reward.IsBooster() && IsOpenPending() && _collection->IsReactorUnlocked() && _milestoneTrigger.IsOver())
    Run(_milestoneTrigger = RunOpenAfterReward(), "The lesson of the way to the reactor");
}

// Waits for the reward to come and go, then for the entry button, and hands over to TutorialFlow.
// Its result is dropped, because no chain is waiting here.
Task<> ReactorTutorialLogic::RunOpenAfterReward() {
  auto isRewardShown = [this] { return _trainPage && _trainPage->IsBoosterRewardShown(); };
  co_await UntilOrRealSeconds(isRewardShown, RewardPopupTimeout);
  // If the popup never came within the 5 seconds, this holds at once; if it did, the player may
  // take any time to close it.
  co_await Until(std::not_fn(isRewardShown));
  co_await NextFrame();

  Ref<BaseButton> button = _trainPage ? _trainPage->ReactorButton() : nullptr;
  // A missing button ends the wait too. After 3 seconds the flow goes on regardless, as
  // TutorialFlow makes its own checks.
  co_await UntilOrRealSeconds([&] { return !button || button->IsVisibleAndInteractable(); },
                              EntryButtonTimeout);
  co_await TutorialFlow();
}

// ---- on the open panel

void ReactorTutorialLogic::OnReactorShown() {
  // Showing the panel again while the sequence still runs doesn't start a second one.
  if (_panelFlow.IsOver()) Run(_panelFlow = RunPanelFlow(), "The lessons of the reactor");
}

Task<> ReactorTutorialLogic::RunPanelFlow() {
  co_await NextFrame();
  if (_panel->IsShown() && IsEquipPending()) {
    co_await EquipFlow();
    co_await NextFrame();
  }
  // Asked anew after the equip lesson, during which the panel may have closed or the tokens
  // changed.
  if (_panel->IsShown() && IsCraftPending()) co_await CraftEnhanceFlow();
}

Task<> ReactorTutorialLogic::EquipFlow() {
  const auto card = _panel->TryGetFirstEquippableCard();
  // Leaves before the mark, so the lesson is tried again at the next opening.
  if (!card) co_return;
  _passed->MarkPassed(TutorialIDs::ReactorEquipTutor);

  ReactorLesson lesson(*this);
  TutorialStep openCard{.Button = card->Button, .Condition = [this] { return _panel->IsInfoPopUpShown(); }};
  // The booster is looked up again because the collection may have changed while the player was
  // opening the card.
  if (!co_await lesson->ClickFor(openCard) || !Contains(_collection->Unlocked(), card->Type)) co_return;

  TutorialStep equip{.Button = _panel->EquipButton(),
                     .Condition = [&] { return _collection->IsEquipped(card->Type); },
                     .IsAvailable = [this] { return _collection->HasFreeSlot(); }};
  co_await lesson->Buy(equip);
}

Task<> ReactorTutorialLogic::CraftEnhanceFlow() {
  _passed->MarkPassed(TutorialIDs::ReactorUpgradeTutor);

  ReactorLesson lesson(*this);
  SummonStep summon{.Button = _panel->SummonX1Button(),
                    .IsAvailable = [this] { return CanSummon(); },
                    .IsResultShown = [this] { return _panel->IsCraftResultShown(); },
                    .ClaimButton = [this] { return _panel->CraftClaimButton(); },
                    .ResultClosed = _panel->CraftResultClosed};
  if (!co_await lesson->Summon(summon)) co_return;

  // Taken after the summon, so that levels gained by it don't count as enhancing. With boosters at
  // levels 1 and 2 this is 3, and one enhancement to 4 completes the step.
  const int levelsBefore = TotalLevels();
  TutorialStep enhance{.Button = _panel->EnhanceAllButton(),
                       .Condition = [&] { return TotalLevels() > levelsBefore; },
                       .IsAvailable = [this] { return _collection->HasAnyUpgrade(); },
                       .PointerOffset = AboveTheWords,
                       .PointerRotation = HandFromAbove};
  co_await lesson->Buy(enhance);
}

}  // namespace Game::inline Tutorial
