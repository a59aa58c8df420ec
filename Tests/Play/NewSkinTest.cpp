/*
 * Shows two new skins in turn, leaves the first through Continue and the second through Skins, and
 * checks that only the latter asks the toolbar for a skin category.
 */
#include <gmock/gmock.h>

#include "Features/HeroSkins/SkinRewardResultController.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

TEST(NewSkinTest, IsShownUntilThePlayerGoesOnOrLooksAtAllSkins) {
  Player player;
  auto& toolbar = player.Services().Get<IToolbarService>();
  std::optional<HeroSkinCategory> asked;
  Connection watch =
      toolbar.OnNavigationRequested.Connect([&](auto request) { asked = request.SkinCategory; });
  WaitForLobby(player);
  // Continue has to come first: the check at the top of the second round then proves that it asked
  // for no page.
  for (auto [id, button] : {std::pair("full_boss_2", "Continue"), std::pair("head_rank_3", "Skins")}) {
    EXPECT_FALSE(asked);
    Task<> shown = player.Services().Get<SkinRewardResultController>().Show(id);
    player.Tap(button);
    player.Wait(0.5f);
    EXPECT_TRUE(player.NoLongerSees(Localization::Skins::NEW_SKIN));
  }
  EXPECT_EQ(asked, HeroSkinCategory::Head);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
