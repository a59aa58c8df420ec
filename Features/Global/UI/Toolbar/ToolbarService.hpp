/*
 * Joins the saved unlock state to what the toolbar shows, and passes on page changes. A page goes
 * from locked to queued, to flying, to open, and it looks locked until the last step.
 */
#pragma once
#include <map>
#include <set>

#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Pages {

class ToolbarService final : public IToolbarService {
 public:
  const std::vector<PageId>& PendingUnlockAnimations() const override { return Pending(); }
  bool IsPageUnlocked(PageId page) const override;
  bool IsPageLockedOnToolbar(PageId page) const override;

  void Unlock(const std::vector<PageId>& pages) override;
  Task<> UnlockAsync(std::vector<PageId> pages) override;
  void UnlockSilently(const std::vector<PageId>& pages) override;

  void StartUnlockAnimation(PageId page) override;
  void CompleteUnlockAnimation(PageId page) override;

  void GoTo(PageId page) override { Navigate({.Page = page}); }
  void GoToInventorySkins(std::optional<HeroSkinCategory> category) override {
    Navigate({PageId::Inventory, true, category});
  }

 private:
  bool* Flag(PageId page) const;  // nothing for what can't be unlocked
  // Refers straight into the saved model, so whoever changes the list must also call SaveData.
  std::vector<PageId>& Pending() const { return _commonProgress->Model().PendingToolbarUnlocks; }
  bool IsAnimationDue(PageId page) const;
  std::vector<PageId> UnlockNew(const std::vector<PageId>& pages);
  void Navigate(const PageNavigationRequest& request);

  Inject<ICommonProgress> _commonProgress;
  // Such a page has left the queue already, and this set alone keeps it looking locked.
  std::set<PageId> _flyingUnlocks;  // their animation runs
  // One promise for each awaited page, shared by its callers.
  std::map<PageId, std::shared_ptr<Promised<bool>>> _unlockCompletions;
};

class ToolbarHandler final : public IToolbarHandler {
 public:
  void InvokePageChanged() override { OnPageChanged(); }
};

}  // namespace Game::inline Pages
