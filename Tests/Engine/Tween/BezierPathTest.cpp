#include "Engine/Tween/BezierPath.hpp"

#include <gtest/gtest.h>

#include "Engine/World/World.hpp"

namespace Engine {
namespace {

TEST(BezierPathTest, AnObjectPassesEachEndAtAnEvenSpeed) {
  World world;
  SceneObject& rocket = world.Scenes().Permanent().AddRoot("rocket");
  rocket.SetPosition({1, 0});
  const std::vector<BezierSegment> way{{{2, 1}, {1.5f, 0}, {2, 0.5f}}, {{12, 1}, {2, 4}, {9, 4}}};
  const float step = BezierPath({1, 0}, way).Length() / 60;
  Tween flight = TweenPath(rocket, way, 1).Ease(Ease::Linear);
  float nearestToJoint = 100;
  for (int frame = 0; frame < 59; ++frame) {
    Vec2 before = rocket.Position().XY();
    world.Frame();
    if (frame > 0) EXPECT_NEAR(Distance(rocket.Position().XY(), before), step, step * 0.15f) << frame;
    nearestToJoint = std::min(nearestToJoint, Distance(rocket.Position().XY(), {2, 1}));
  }
  world.Run(0.1f);
  EXPECT_LT(nearestToJoint, step);
  EXPECT_EQ(rocket.Position(), Vec3(12, 1));
  EXPECT_EQ(BezierPath({3, 3}, {{{3, 3}, {3, 3}, {3, 3}}}).At(0.5f), Vec2(3, 3));
}

}  // namespace
}  // namespace Engine
