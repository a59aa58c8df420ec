/*
 * Guides the player from the lobby to the Store tab and through the free claim, then waits for the
 * reward to finish. It returns false if it never began, and true once it has, even when the tab
 * step is cut short.
 */
#include "Scripts/Features/DailyPack/DailyPackTutorialLogic.hpp"

#include "Features/Levels/KestrowPreLevelPanel.hpp"

namespace Game::inline Shop {

Task<bool> DailyPackTutorialLogic::TutorialFlow() {
  Ref<KestrowPreLevelPanel> lobby = _windows ? _windows->PreLevelPanel : nullptr;
  if (!_pack->IsTutorialDue() || !lobby || !lobby->IsShown() || !_page->DailyPackFreeButton())
    co_return false;

  Lesson lesson(*this);
  // Checks the lobby each time, since it may go away during a wait.
  auto isStoreOpen = [&] { return lobby && lobby->CurrentPageId() == PageId::Store; };
  auto isTabAvailable = [&] { return lobby && lobby->toolbarGroup->IsButtonAvailable(PageId::Store); };
  if (!isStoreOpen() &&
      !co_await lesson.Tab(lobby->toolbarGroup->GetButton(PageId::Store), isStoreOpen, isTabAvailable))
    co_return true;

  _page->ScrollToDailyPack();
  auto isFree = [this] { return _pack->IsFreeAvailable(); };
  co_await lesson.ClickUntil(_page->DailyPackFreeButton(), std::not_fn(isFree), isFree);
  lesson.HideOverlay();
  co_await lesson.WaitUntil([this] { return !_rewardPresenter->IsBusy(); });
  co_return true;
}

}  // namespace Game::inline Shop
