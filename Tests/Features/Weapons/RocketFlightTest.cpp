/*
 * Flies a drone frame by frame from above the train to its target, and checks where it lands, how
 * high it got and that its nose points down at the end.
 */
#include "Engine/World/World.hpp"
#include "Features/Weapons/Rocket/RocketFlight.hpp"

namespace Game {
namespace {

TEST(RocketFlightTest, ADroneClimbsAndDivesOntoItsTargetButNeverIntoTheTrain) {
  struct {
    int blocks;
    // With 5 blocks the climb is about a third of that with 1. A target at 9, behind the train at
    // 10, is moved ahead of it to 11.2.
    float targetX, landingX, lowestTop, highestTop;
  } cases[] = {{1, 16, 16, 4, 5.5f}, {5, 16, 16, 1.32f, 1.82f}, {1, 9, 11.2f, 4, 5.5f}};
  for (auto [blocks, targetX, landingX, lowestTop, highestTop] : cases) {
    World world;
    SceneObject& train = world.Scenes().Permanent().AddRoot("train");
    SceneObject& drone = world.Scenes().Permanent().AddRoot("drone");
    train.SetPosition(Vec2{10, -3});
    drone.SetPosition(Vec2{10, 0});
    BoosterDroneTrajectoryBuilder flight({.RocketTransform = drone,
                                          .TowerTransform = train,
                                          .Target = [x = targetX] { return Vec2{x, -4}; },
                                          .TrajectoryData = {.yDurations = {6}, .customPath = {{4, 6}}},
                                          .TowerBlockCount = blocks});
    flight.StartMove();
    float top = 0;
    // The limit of 600 frames ends the test even if the flight never completes.
    for (int frame = 0; frame < 600 && !flight.IsCompleted(); ++frame) {
      world.Frame();
      flight.Update();
      top = std::max(top, drone.Position().y);
    }
    EXPECT_TRUE(flight.IsCompleted());
    EXPECT_NEAR(drone.Position().x, landingX, 0.01f);
    EXPECT_NEAR(drone.Position().y, -4, 0.01f);
    EXPECT_GT(top, lowestTop - 0.05f);
    EXPECT_LT(top, highestTop + 0.05f);
    EXPECT_LT(drone.Angle(), 0);  // nose down
  }
}

}  // namespace
}  // namespace Game
