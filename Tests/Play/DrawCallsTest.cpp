/*
 * Counts the draw calls of the fullest battle twenty times within about two seconds after three
 * boosters fire, each time against the shared limit.
 */
#include <gtest/gtest.h>

#include "Tests/Play/DrawCalls.hpp"
#include "Tests/Play/FullestBattle.hpp"

namespace Game {
namespace {

TEST(DrawCallsTest, AreFewInTheFullestBattle) {
  Player player;
  WaitForLobby(player);
  StartFullestBattle(player);
  player.Wait(6);
  FireThreeBoosters();
  for (int i = 0; i < 20; ++i) {
    player.Wait(0.1f);
    EXPECT_LT(CountDrawCalls(), MostDrawCalls);
  }
}

}  // namespace
}  // namespace Game
