/*
 * Drives a train for a second under a strong shake and compares, frame by frame, the picture that
 * the camera shows with the edge that the rules ask for. The same drive is made with the shake
 * setting at 0 and at 1.
 */
#include <gtest/gtest.h>

#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {
namespace {

// Raiders come from the edge of the view: what only looks different must never move it.
TEST(CameraTest, LeadsAndShakesMoveThePictureButNotTheEdgesThatRulesAskFor) {
  for (float strength : {0.0f, 1.0f}) {
    TrainOnRoad road;
    road.preferences.SetNumber("ShakeStrength", strength);
    auto& follow = road.Get<CameraFollowService>();
    auto& cameras = road.Get<ICameraService>();
    follow.SetCameraFollowEnabled(true);
    follow.SetCustomOffset(CameraFollowService::LevelOffset);
    Task<> drive = road.Train().Mover->CustomMove(30, {}, false);
    road.Get<IShakeCameraService>().NuclearExplosionShake();
    float shaken = 0, led = 0;
    for (int frame = 0; frame < 60; ++frame) {
      road.world.Run(1.0f / 60);
      const Camera& camera = cameras.MainCamera();
      shaken = std::max(shaken, std::abs(camera.Object().LocalPosition().x));
      led = std::max(led, std::abs(camera.Lead.x));
      // The right edge is the train's x plus the level offset plus half the view's width. Neither
      // the lead nor the shake is in this sum, so if one leaked into MaxWorldXPos the difference
      // would exceed the tolerance.
      float half = camera.View().Size().x / 2;
      EXPECT_NEAR(cameras.MaxWorldXPos(),
                  road.Train().Mover->Pos().x + CameraFollowService::LevelOffset + half, 1e-3f);
    }
    EXPECT_EQ(shaken > 0, strength > 0);
    EXPECT_GT(led, 0);
  }
}

}  // namespace
}  // namespace Game
