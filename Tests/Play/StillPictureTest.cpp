// While nobody plays no picture differs from the last, so none is drawn.
#include <SDL.h>
#include <gtest/gtest.h>

#include "Engine/Graphics/LastPicture.hpp"
#include "Features/BoosterButton/BoostersPanelController.hpp"
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Tests/Play/DrawCalls.hpp"
#include "Tests/Play/LobbySteps.hpp"

namespace Game {
namespace {

void ExpectStillPicture(Player& player) {
  player.Wait(1);
  DrawScreen();  // texts are stretched until two pictures show them at rest
  DrawList before = DrawScreen();
  LastPicture shown;
  shown.Keep(before, {});
  for (int i = 0; i < 5; ++i) {
    player.Wait(0.1f);
    ASSERT_TRUE(shown.Equals(DrawScreen(), {}));
  }
}

TEST(StillPictureTest, NothingMovesInThePause) {
  Player player;
  WaitForLobby(player);
  player.Tap(Localization::MainUI::PLAY);
  auto& boosters = player.Services().Get<IBoostersPanelController>();
  player.WaitFor("a ready booster", [&] { return boosters.TryGetReadyButton(); });
  player.Press(Key::Back);
  ExpectStillPicture(player);
}

TEST(StillPictureTest, NothingMovesInALobbyWithoutTheFocus) {
  Player player;
  WaitForLobby(player);
  player.Services().Get<ICommonProgress>().Model().DailyRewardsData = {};
  const Task<> rewards = player.Services().Get<IDailyRewardsService>().ShowPanel();  // with rays that turn
  player.WaitFor("the daily rewards", [&] { return player.Sees(Localization::Common::CLAIM); });
  SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}};
  SDL_PushEvent(&event);
  ExpectStillPicture(player);
}

}  // namespace
}  // namespace Game
