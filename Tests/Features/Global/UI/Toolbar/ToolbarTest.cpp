/*
 * Checks which toolbar pages are unlocked and when they look so. A normal unlock leaves the page
 * locked on the toolbar until its animation is completed, while a silent one skips that. Tasks
 * from UnlockAsync end when none of their pages is still waiting. The fixture counts saves and
 * records the unlocked pages in order.
 */
#include <gmock/gmock.h>

#include "Engine/World/World.hpp"
#include "Features/Global/UI/Toolbar/ToolbarService.hpp"

namespace Game {
namespace {

using testing::ElementsAre;

struct ToolbarTest : testing::Test {
  using enum PageId;

  ToolbarTest() {
    container.Bind<ICommonProgress>();
    container.Bind<ToolbarService, IToolbarService>();
    saved = container.Get<ICommonProgress>().OnDataUpdated.Connect([this] { ++saves; });
    unlocked = Toolbar().OnPageUnlocked.Connect([this](PageId page) { told.push_back(page); });
  }
  IToolbarService& Toolbar() { return container.Get<IToolbarService>(); }

  World world;
  Container container{"test"};
  // Declared after the container, so the connections are dropped before the services they listen
  // to.
  Connection saved, unlocked;
  int saves = 0;
  std::vector<PageId> told;
};

TEST_F(ToolbarTest, PagesLookLockedUntilTheirAnimationHasBeenPlayed) {
  // The repeated Store, None and the already open Battle are passed over. The whole batch is saved
  // once, and the second call, which brings nothing new, does not save.
  Toolbar().Unlock({Passengers, Store, Store, None, Battle});
  Toolbar().Unlock({Store});
  EXPECT_THAT(told, ElementsAre(Passengers, Store));
  EXPECT_THAT(Toolbar().PendingUnlockAnimations(), ElementsAre(Passengers, Store));
  EXPECT_EQ(saves, 1);

  Toolbar().StartUnlockAnimation(Store);
  EXPECT_TRUE(Toolbar().IsPageUnlocked(Store));
  EXPECT_TRUE(Toolbar().IsPageLockedOnToolbar(Store));
  Toolbar().CompleteUnlockAnimation(Store);
  EXPECT_FALSE(Toolbar().IsPageLockedOnToolbar(Store));

  Toolbar().UnlockSilently({Passengers});
  EXPECT_FALSE(Toolbar().IsPageLockedOnToolbar(Passengers));
  EXPECT_EQ(saves, 3);
}

TEST_F(ToolbarTest, WhoWaitsForPagesGoesOnWhenAllHaveBeenSeen) {
  // Battle is open already and holds nobody up. Both tasks wait for Store, so its one completion
  // has to release them both.
  Task<> both = Toolbar().UnlockAsync({Store, Battle, TowerUpgrade});
  Task<> other = Toolbar().UnlockAsync({Store});
  Toolbar().CompleteUnlockAnimation(TowerUpgrade);
  EXPECT_FALSE(both.IsOver());
  Toolbar().CompleteUnlockAnimation(Store);
  EXPECT_TRUE(both.IsOver() && other.IsOver());
}

TEST_F(ToolbarTest, ASilentUnlockReleasesWhoWaitsForTheAnimation) {
  Task<> waiting = Toolbar().UnlockAsync({Store});
  // No animation will be completed for this page any more, so a task still waiting for it would
  // never end.
  Toolbar().UnlockSilently({Store});
  EXPECT_TRUE(waiting.IsOver());
}

TEST_F(ToolbarTest, GoingToAPageUnlocksItFirst) {
  Connection heard = Toolbar().OnNavigationRequested.Connect([this](const PageNavigationRequest& request) {
    // Checked inside the handler, because the page has to be open by the time the request is
    // heard.
    EXPECT_FALSE(Toolbar().IsPageLockedOnToolbar(request.Page));
    told.push_back(request.Page);
  });
  Toolbar().GoTo(TowerUpgrade);
  Toolbar().GoToInventorySkins();
  // OnPageUnlocked writes to the same list. Each page is in it once, so going there opened it
  // without that signal.
  EXPECT_THAT(told, ElementsAre(TowerUpgrade, Inventory));
}

}  // namespace
}  // namespace Game
