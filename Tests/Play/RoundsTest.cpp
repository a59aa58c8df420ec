#include <gmock/gmock.h>

#include "Features/Energy/IEnergyService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

void PlayRound(Player& player) {
  player.Tap("Start");
  player.Services().Get<IEnergyService>().Add(5, true);
  player.Wait(1);
  player.Press(Key::Back);
  player.Tap("Leave");
  player.Tap("Confirm");
}

TEST(RoundsTest, TwentyRoundsLeaveNothingBehind) {
  Player player;
  auto lobbyObjects = [&] {
    player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
    player.Wait(1);
    return player.World().Scenes().ObjectCount();
  };
  for (int round = 0; round < 2; ++round) PlayRound(player);
  int objects = lobbyObjects();
  for (int round = 2; round < 20; ++round) PlayRound(player);
  EXPECT_EQ(lobbyObjects(), objects);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(RoundsTest, EscapeAsksOnceAndThenGoesOn) {
  Player player;
  auto& time = player.Services().Get<TimeScaleService>();
  player.Tap("Start");
  player.Wait(1);
  for (int i = 0; i < 3; ++i) {
    player.Press(Key::Back);
    player.Wait(0.5f);
    EXPECT_EQ(player.Sees("Resume"), i % 2 == 0);
    EXPECT_EQ(time.IsGamePaused(), i % 2 == 0);
  }
  player.Tap("Leave");
  player.Tap("Confirm");
  EXPECT_FALSE(time.IsGamePaused());
}

}  // namespace
}  // namespace Game
