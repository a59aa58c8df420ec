/*
 * Plays the first level from the lobby to its victory with no help but waiting. One listener notes
 * the type of each completed stage and another the win, and the test then checks the route, the
 * time taken, the train's health and the step to level 2.
 */
#include <gmock/gmock.h>

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

// Without a single tap at an enemy, which costs him much of the train.
TEST(RouteTest, ANewcomerWinsTheFirstLevel) {
  Player player;
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  double start = player.World().Clock().GameTime();
  std::vector<StageType> route;
  auto& progress = Container::Game()->Get<ILevelProgressService>();
  Connection listener = progress.OnStageCompleted.Connect(
      [&](const StageRuntimeData& stage) { route.push_back(stage.stageType); });
  bool isWon = false;
  int health = 0;
  auto& stages = Container::Game()->Get<ILevelStagesController>();
  // The health is read inside the signal, so it is that of the moment of the win.
  Connection end = stages.OnAllStagesCompleted.Connect([&] {
    isWon = true;
    health = TrainBody().HealthComponent().HealthPercent();
  });
  while (!isWon && player.World().Clock().GameTime() < start + 300) player.Wait(1);
  ASSERT_TRUE(isWon);
  // Ten stages in this order; the ninth may be of any type.
  EXPECT_THAT(route,
              testing::ElementsAre(StageType::enemy, StageType::block, StageType::enemy,
                                   StageType::passengersStop, StageType::enemy, StageType::enemy,
                                   StageType::ticketStop, StageType::enemy, testing::_, StageType::final));
  EXPECT_GT(player.World().Clock().GameTime() - start, 90);
  EXPECT_GT(health, 20);

  player.Tap(Localization::Common::CONFIRM);
  WaitForLobby(player);
  EXPECT_EQ(player.Services().Get<IGeneralProgressService>().LevelShowNumber(), 2);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
