#include <gtest/gtest.h>

#include "Engine/Graphics/Batches.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Tests/Play/FullestBattle.hpp"

namespace Game {
namespace {

constexpr size_t Most = 300;  // with the figures on two pages of pictures there would be 500

size_t CountDrawCalls() {
  SceneRenderer scene;
  DrawList list;
  scene.Draw(list);
  Canvas::DrawOverlays(list);
  return Batches(list).calls.size();
}

TEST(DrawCallsTest, AreFewInTheFullestBattle) {
  Player player;
  WaitForLobby(player);
  StartFullestBattle(player);
  player.Wait(6);
  FireThreeBoosters();
  for (int i = 0; i < 20; ++i) {
    player.Wait(0.1f);
    EXPECT_LT(CountDrawCalls(), Most);
  }
}

}  // namespace
}  // namespace Game
