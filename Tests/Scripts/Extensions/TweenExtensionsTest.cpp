/*
 * Checks movements of one object toward another that may itself move or vanish meanwhile. Each
 * test gets a fresh World with a coin and a counter, starts a tween and lets time pass; linear
 * easing makes the places halfway easy to work out.
 */
#include "Scripts/Extensions/TweenExtensions.hpp"

#include <gtest/gtest.h>

#include "Engine/World/World.hpp"

namespace Game {
namespace {

struct TweenExtensionsTest : testing::Test {
  World world;
  SceneObject& coin = world.Scenes().Permanent().AddRoot("coin");
  SceneObject& counter = world.Scenes().Permanent().AddRoot("counter");
};

TEST_F(TweenExtensionsTest, AnArcEndsOnATargetThatMoves) {
  counter.SetPosition({10, 0});
  counter.SetLocalScale(2);
  // The offset is scaled with the target: the arc aims at 10 + 2 * 1 = 12, so x is 6 halfway, and
  // at 13 once the counter has moved by 1.
  Tween tween = MoveArc(coin, counter, {1, 0}, 3, 1).Ease(Ease::Linear);
  world.Run(0.5f);
  EXPECT_NEAR(coin.Position().x, 6, 1e-3f);
  EXPECT_NEAR(coin.Position().y, 3, 1e-3f);
  counter.Move({1, 0});
  world.Run(0.6f);
  EXPECT_TRUE(tween.IsOver());
  EXPECT_EQ(coin.Position(), Vec3(13, 0));
}

TEST_F(TweenExtensionsTest, AFlightKeepsItsOffsetFromTheTarget) {
  coin.SetPosition({0, 4});
  Tween both = MoveInTargetLocalSpace(coin, counter, {2, 2}, 1).Ease(Ease::Linear);
  world.Run(0.5f);
  // Halfway the coin is at (1, 3) from the counter and keeps that when the counter jumps, which
  // gives (101, 3).
  counter.Move({100, 0});
  world.Frame();
  EXPECT_NEAR(coin.Position().x, 101, 0.1f);
  EXPECT_NEAR(coin.Position().y, 3, 0.1f);
  both.Complete();
  Tween along = MoveXInTargetLocalSpace(coin, counter, 0, 1);
  world.Run(1.1f);
  EXPECT_EQ(coin.Position(), Vec3(100, 2));
}

TEST_F(TweenExtensionsTest, AFlightEndsWithItsTarget) {
  Tween flights[] = {MoveArc(coin, counter, {}, 1, 1), MoveInTargetLocalSpace(coin, counter, {}, 1),
                     MoveInTargetLocalSpace(coin, counter, [] { return Vec2{}; }, {}, 1)};
  counter.Destroy();
  world.Run(0.1f);
  for (Tween& flight : flights) EXPECT_TRUE(flight.IsOver());
}

TEST_F(TweenExtensionsTest, APathMovesWithItsTargetAndIsWalkedEvenly) {
  counter.SetPosition({10, 0});
  // Points count from the coin's start, which is -10 in the target's space. The pieces are 5, 0
  // and 15 long, so half the way is 10: all of the first and 5 of the last, at y = 4 + 5. The
  // repeated point takes no time.
  PathInTargetLocalSpace(coin, counter, {{3, 4}, {3, 4}, {3, 19}}, 1).Ease(Ease::Linear);
  counter.Move({100, 0});
  world.Run(0.5f);
  EXPECT_NEAR(coin.Position().x, 103, 1e-3f);
  EXPECT_NEAR(coin.Position().y, 9, 1e-3f);
}

TEST_F(TweenExtensionsTest, APathMayBeRound) {
  // Both are the same on either side of their middle.
  const std::vector<Vec2> arch{{2, 2}, {4, 0}}, bow{{4, 0}, {0, 4}, {4, 4}};
  for (auto& [type, path, top] :
       {std::tuple(PathType::CatmullRom, arch, 2), {PathType::CubicBezier, bow, 3}}) {
    coin.SetPosition(Vec2{});
    // A Bezier piece lists its end first and then its two controls, so halfway y is (3 * 4 + 3 *
    // 4) / 8 = 3.
    PathInTargetLocalSpace(coin, counter, path, 1, type).Ease(Ease::Linear);
    world.Run(0.5f);
    EXPECT_NEAR(coin.Position().x, 2, 0.01f);
    EXPECT_NEAR(coin.Position().y, top, 0.01f);
    world.Run(0.1f);
    EXPECT_GT(coin.Position().y, 4 - coin.Position().x);  // above the straight line
    world.Run(0.5f);
    EXPECT_EQ(coin.Position(), Vec3(4, 0));
  }
}

}  // namespace
}  // namespace Game
