#include <gmock/gmock.h>

#include "Engine/Scene/Template.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

TEST(AdsTest, AButtonRewardsWhoWatchesToTheEnd) {
  Player player;
  WaitForLobby(player);
  int rewards = 0;
  SceneObject& root = player.Services().Get<IUIFactory>().UIOverlayRoot();
  Instantiate({"Offer",
               [&](SceneObject& offer) {
                 offer.Add<UIRect>().Fill();
                 auto& button = AddButton<RewardButton>(offer, ButtonKind::Primary, "A gift");
                 button.Top(500);
                 button.OnRewardReceived.Always([&] { ++rewards; });
               }},
              {.Parent = &root, .Services = &player.Services()});

  player.Tap(Localization::Publisher::CUSTOM_REWARD);
  player.Wait(2);
  EXPECT_TRUE(player.Services().Get<TimeScaleService>().IsGamePaused());
  player.Press(Key::Back);
  player.Wait(1);
  EXPECT_EQ(rewards, 0);

  player.Tap(Localization::Publisher::CUSTOM_REWARD);
  player.Tap(Localization::Common::CLAIM);
  player.Wait(1);
  EXPECT_EQ(rewards, 1);
  EXPECT_FALSE(player.Services().Get<TimeScaleService>().IsGamePaused());
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
