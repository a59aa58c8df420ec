#pragma once
#include "Features/HeroSkins/HeroSkinsConfig.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PageId.hpp"

namespace Game::inline Pages {

// The wish to see a page of the main menu.
struct PageNavigationRequest {
  PageId Page = PageId::None;
  bool OpenInventorySkins = false;  // of the page Inventory
  std::optional<HeroSkinCategory> SkinCategory;
};

// Which pages of the main menu are open to the player. It is saved. A page that was unlocked with an
// animation looks locked until the player has seen that.
class IToolbarService {
 public:
  virtual ~IToolbarService() = default;

  Event<PageNavigationRequest> OnNavigationRequested;
  Event<PageId> OnPageUnlocked;  // with an animation

  virtual const std::vector<PageId>& PendingUnlockAnimations() const = 0;  // the next one first
  virtual bool IsPageUnlocked(PageId page) const = 0;
  virtual bool IsPageLockedOnToolbar(PageId page) const = 0;

  virtual void Unlock(const std::vector<PageId>& pages) = 0;
  // Over when all these animations have been played.
  virtual Task<> UnlockAsync(std::vector<PageId> pages) = 0;
  virtual void UnlockSilently(const std::vector<PageId>& pages) = 0;

  // Around the animation of each page.
  virtual void StartUnlockAnimation(PageId page) = 0;
  virtual void CompleteUnlockAnimation(PageId page) = 0;

  // Both unlock the page silently.
  virtual void GoTo(PageId page) = 0;
  virtual void GoToInventorySkins(std::optional<HeroSkinCategory> category = {}) = 0;
};

// Tells that the main menu shows another page.
class IToolbarHandler {
 public:
  virtual ~IToolbarHandler() = default;

  Event<> OnPageChanged;
  virtual void InvokePageChanged() = 0;
};

}  // namespace Game::inline Pages
