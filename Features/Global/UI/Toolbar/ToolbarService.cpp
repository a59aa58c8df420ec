/*
 * Keeps the unlock flags and the queue of animations in the saved model, and the running
 * animations and waiting callers in memory. Unlock sets flags and fills the queue; whoever plays
 * it calls StartUnlockAnimation and then CompleteUnlockAnimation, which wakes UnlockAsync.
 * Navigation unlocks silently first and then sends its request.
 */
#include "Features/Global/UI/Toolbar/ToolbarService.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Pages {

bool* ToolbarService::Flag(PageId page) const {
  CommonModel& saved = _commonProgress->Model();
  switch (page) {
    case PageId::Inventory:
      return &saved.IsInventoryPageUnlocked;
    case PageId::Passengers:
      return &saved.IsPassengersPageUnlocked;
    case PageId::Battle:
      return &saved.IsBattlePageUnlocked;
    case PageId::Events:
      return &saved.IsEventsPageUnlocked;
    case PageId::Store:
      return &saved.IsStorePageUnlocked;
    case PageId::TowerUpgrade:
      return &saved.IsTowerUpgradePageUnlocked;
    default:
      return nullptr;
  }
}

bool ToolbarService::IsPageUnlocked(PageId page) const {
  const bool* flag = Flag(page);
  return flag && *flag;
}

bool ToolbarService::IsAnimationDue(PageId page) const {
  return Contains(Pending(), page) || _flyingUnlocks.contains(page);
}

bool ToolbarService::IsPageLockedOnToolbar(PageId page) const {
  return !IsPageUnlocked(page) || IsAnimationDue(page);
}

std::vector<PageId> ToolbarService::UnlockNew(const std::vector<PageId>& pages) {
  std::vector<PageId> unlocked;
  for (PageId page : pages) {
    bool* flag = Flag(page);
    // A page that is listed twice is returned once, since its flag is already set the second time.
    if (!flag || *flag) continue;
    *flag = true;
    unlocked.push_back(page);
  }
  return unlocked;
}

void ToolbarService::Unlock(const std::vector<PageId>& pages) {
  const std::vector<PageId> unlocked = UnlockNew(pages);
  if (unlocked.empty()) return;
  Pending().insert(Pending().end(), unlocked.begin(), unlocked.end());
  _commonProgress->SaveData();
  // Queue and flags are complete and saved by now, so a handler may start the animation at once.
  for (PageId page : unlocked) OnPageUnlocked(page);
}

void ToolbarService::UnlockSilently(const std::vector<PageId>& pages) {
  bool hasChanged = !UnlockNew(pages).empty();
  // A page that Unlock opened earlier may still be queued, so it leaves the queue even if its flag
  // was already set.
  for (PageId page : pages) {
    auto pending = std::ranges::find(Pending(), page);
    if (pending == Pending().end()) continue;
    Pending().erase(pending);
    hasChanged = true;
  }
  if (hasChanged) _commonProgress->SaveData();
  // No animation will come for those who wait for one.
  for (PageId page : pages)
    if (!_flyingUnlocks.contains(page)) CompleteUnlockAnimation(page);
}

Task<> ToolbarService::UnlockAsync(std::vector<PageId> pages) {
  std::vector<Result<bool>> waiters;
  std::vector<PageId> locked;
  for (PageId page : pages) {
    // An open page with no animation due is skipped, because nothing would complete a promise for
    // it.
    if (!Flag(page) || (IsPageUnlocked(page) && !IsAnimationDue(page))) continue;
    auto& completion = _unlockCompletions[page];
    if (!completion) completion = std::make_shared<Promised<bool>>();
    waiters.push_back(completion->Get());
    if (!IsPageUnlocked(page)) locked.push_back(page);
  }
  // The promises are stored first, so that a handler that completes a page during this call finds
  // them.
  Unlock(locked);
  for (Result<bool>& waiter : waiters) co_await waiter;
}

void ToolbarService::StartUnlockAnimation(PageId page) {
  _flyingUnlocks.insert(page);
  // The removal is saved at the start: if the game ends during the animation, the page is simply
  // open next time.
  if (std::erase(Pending(), page) > 0) _commonProgress->SaveData();
}

void ToolbarService::CompleteUnlockAnimation(PageId page) {
  _flyingUnlocks.erase(page);
  // The promise leaves the map before it is set, so a caller that resumes and waits anew doesn't
  // get the used one.
  if (auto completion = _unlockCompletions.extract(page)) completion.mapped()->Set(true);
}

void ToolbarService::Navigate(const PageNavigationRequest& request) {
  UnlockSilently({request.Page});
  OnNavigationRequested(request);
}

}  // namespace Game::inline Pages
