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

struct StillPictureTest : InLobbyTest {
  void ExpectStillPicture() {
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
};

TEST_F(StillPictureTest, NothingMovesInThePause) {
  player.Tap(Localization::MainUI::PLAY);
  auto& boosters = player.Services().Get<IBoostersPanelController>();
  player.WaitFor("a ready booster", [&] { return boosters.TryGetReadyButton(); });
  player.Press(Key::Back);
  ExpectStillPicture();
}

TEST_F(StillPictureTest, NothingMovesInALobbyWithoutTheFocus) {
  player.Services().Get<ICommonProgress>().Model().DailyRewardsData = {};
  const Task<> rewards = player.Services().Get<IDailyRewardsService>().ShowPanel();  // with rays that turn
  player.WaitFor("the daily rewards", [&] { return player.Sees(Localization::Common::CLAIM); });
  SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}};
  SDL_PushEvent(&event);
  ExpectStillPicture();
}

// The station behind the page lives on.
TEST_F(StillPictureTest, NothingMovesInTheArsenal) {
  Open(PageId::Inventory);
  ExpectStillPicture();
  player.Resize(600, 600);
  ExpectStillPicture();
}

}  // namespace
}  // namespace Game
