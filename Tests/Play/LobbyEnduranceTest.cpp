/*
 * Walks through the lobby's pages again and again and checks that nothing piles up, that unknown
 * ids in the progress do no lasting harm, and that an old save's pending unlock is played and then
 * forgotten. The first two tests share one tour of the pages, which clicks the controls directly
 * and gives the game short waits to react. The last one starts its own player from a kept save and
 * kills it midway to see what survives.
 */
#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Scripts/Modules/Progress/PlayerStuffModel.hpp"
#include "Tests/Play/LessonSteps.hpp"
#include "Tests/Play/LobbySteps.hpp"

namespace Game {
namespace {

struct LobbyEnduranceTest : InLobbyTest {
  void VisitEveryPage() {
    auto& page = Get<InventoryPanelController>();
    Get<IToolbarService>().GoTo(PageId::TowerUpgrade);
    player.Wait(0.1f);
    Get<IToolbarService>().GoToInventorySkins();
    player.Wait(0.1f);
    page.SelectTab(false);
    page.View()->weaponTreeButton->Click();
    player.Wait(0.1f);
    page.View()->weaponItems[0]->Click();
    auto& panel = *Get<InventoryPlayerWeaponPanelController>().View();
    // These four are clicked with no wait between them, so each has to cope with what the one
    // before has just changed.
    for (BaseButton* button :
         std::initializer_list<BaseButton*>{panel.slots[0].Get(), page.PartChangeButton(),
                                            panel.cleanupButton.Get(), panel.recycleButton.Get()})
      button->Click();
    player.Wait(0.1f);
    Get<IToolbarService>().GoTo(PageId::Battle);
    player.Wait(0.4f);
  }
};

TEST_F(LobbyEnduranceTest, VisitsLeaveNothingBehind) {
  Get<IPlayerWeaponService>().AddWeaponPart("revolver_1_epic");
  // Things that are created once and then kept exist after two visits, so the baseline includes
  // them and only further growth fails.
  VisitEveryPage(), VisitEveryPage();
  const int objects = player.World().Scenes().ObjectCount();
  for (int visit = 0; visit < 3; ++visit) VisitEveryPage();
  EXPECT_EQ(player.World().Scenes().ObjectCount(), objects);
}

struct StrangeSaveInLobbyTest : LobbyEnduranceTest {
  // Replaces the base check for no errors at all. Each also passes on an empty list, so these
  // messages are permitted but not required.
  void TearDown() override {
    EXPECT_THAT(player.Errors(), testing::Each(testing::ContainsRegex("not found|data is null")));
  }
};

TEST_F(StrangeSaveInLobbyTest, UnknownThingsLeaveEveryPageUsable) {
  auto& stuff = Get<IPlayerStuffProgress>().Model();
  stuff.playerWeapons[0].AppliedPartIDs[1] = "bayonet";
  stuff.playerWeapons[0].NotAppliedPartIDs = {"bayonet"};
  stuff.appliedWeapon = PlayerWeaponType(77);
  stuff.appliedHeroLook.HeadId = "halo";
  Get<IHeroSkinService>().Unlock("halo");
  Get<IPlayerWeaponService>().AddWeaponPart("revolver_1_rare");
  Restart();
  VisitEveryPage();
  EXPECT_TRUE(player.Sees(Localization::MainUI::PLAY));
}

TEST(OldSaveInLobbyTest, ItsWaitingUnlockPlaysOnce) {
  // canonical resolves links and drops a trailing slash, without which parent_path would only
  // strip the slash.
  const auto project = std::filesystem::canonical(Folders::Assets()).parent_path();
  Player player({}, 500, ReadFile(project / "Tests/Play/KeptSaves/lobby-of-level-5.json").value(),
                Player::Kind::Newcomer);
  // Looks the service up on every call, because it is used again after Kill.
  auto waiting = [&] { return player.Services().Get<IToolbarService>().PendingUnlockAnimations(); };
  player.WaitFor("the unlock", [&] { return std::ranges::count(waiting(), PageId::Inventory) == 1; });
  LeaveLessons(player.Services(), {});
  auto passPopUps = [&] {
    player.WaitFor("the bare lobby", [&] {
      if (!player.Sees(Localization::MainUI::PLAY)) player.Press(Key::Back);
      return player.Sees(Localization::MainUI::PLAY);
    });
  };
  // The comma runs passPopUps first on each check, so a pop-up can't hold up the queue; the result
  // is that of empty().
  player.WaitFor("its end", [&] { return passPopUps(), waiting().empty(); });
  player.Wait(4);
  player.Kill();
  passPopUps();
  EXPECT_THAT(waiting(), testing::IsEmpty());
  EXPECT_FALSE(player.Services().Get<IToolbarService>().IsPageLockedOnToolbar(PageId::Inventory));
}

}  // namespace
}  // namespace Game
