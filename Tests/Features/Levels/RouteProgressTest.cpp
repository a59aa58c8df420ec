/*
 * Checks the progress service on routes made by hand: how far the stage index goes, when a driven
 * distance counts as passed and where raiders may still come. Add appends stages to the level
 * context that the service reads, so a route can grow or be cleared while the same service lives
 * on. No world or train is needed.
 */
#include "Features/Levels/GameplayHolderService.hpp"
#include "Features/Levels/Progress/LevelProgressService.hpp"
#include "Features/Stops/Stage/StageData.hpp"
#include "Features/Stops/StageKinds.hpp"
#include "Features/Stops/StopStageConfigs.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

struct RouteProgressTest : testing::Test {
  ILevelProgressService& Start() {
    container.BindExisting<Preferences>(preferences);
    ProgressInstaller::Install(container);
    container.Bind<GameplayHolderService, ILevelContext>();
    container.Bind<LevelProgressService, ILevelProgressService>();
    return container.Get<ILevelProgressService>();
  }
  void Add(std::shared_ptr<const IStageConfig> config) {
    container.Get<ILevelContext>().CurrentLevelStages.push_back(
        std::make_shared<StageData>(StageData{.stageConfig = std::move(config)}));
  }

  Preferences preferences{Preferences::InMemory};
  Container container{"test"};
  // Start uses the preferences and the container, so this member must stay below them: members are
  // initialized in the order of their declaration.
  ILevelProgressService& progress = Start();
};

TEST_F(RouteProgressTest, IndicesEndWithTheRouteAndSavesLeaveOutItsDeathPoint) {
  EXPECT_EQ(progress.LevelProgress(), 0);
  EXPECT_EQ(progress.NormalizeStageIndex(3), 3);

  for (int i = 0; i < 3; ++i) Add(std::make_shared<TicketStageConfig>());
  Add(std::make_shared<DeathPointStageConfig>());
  Add(std::make_shared<FinalStageConfig>());

  for (int i = 0; i < 2; ++i) progress.SetNextStage();
  // Two of the five stages are behind the train, 2 / 5 = 0.4. The nine steps that follow stop at
  // the last index, 4.
  EXPECT_FLOAT_EQ(progress.LevelProgress(), 0.4f);
  for (int i = 0; i < 9; ++i) progress.SetNextStage();
  EXPECT_EQ(progress.CurrentStageIndex(), 4);
  EXPECT_TRUE(progress.IsLastStageNow());
  EXPECT_EQ(progress.CompletedStageIndex(), 4);

  struct {
    int raw, normalized;
  } cases[] = {{0, 0}, {3, 3}, {4, 3}, {9, 8}};
  for (auto [raw, normalized] : cases) EXPECT_EQ(progress.NormalizeStageIndex(raw), normalized);

  int passed = 0;
  progress.OnStageDistancePassed.Always([&] { ++passed; });
  struct {
    float distance;
    bool isPaused;
    // A distance of exactly 30 isn't enough, the 0.5 after it is. The event isn't limited to one
    // time: a further call with 0 raises it again, as the distance is still beyond the limit.
    int passed;
  } drives[] = {{30, false, 0}, {5, true, 0}, {-1, false, 0}, {0.5f, false, 1}, {0, false, 2}};
  for (auto& drive : drives) {
    drive.isPaused ? progress.PauseProgress() : progress.ResumeProgress();
    progress.AddPassedDistance(drive.distance);
    EXPECT_EQ(passed, drive.passed) << drive.distance;
  }
  progress.DestroyEnemy();
  // A new stage starts both counts afresh, so one more unit raises no event and the enemy
  // destroyed just before is forgotten.
  progress.StartNewStage({.stageConfig = std::make_shared<TicketStageConfig>()});
  progress.AddPassedDistance(1);
  EXPECT_EQ(passed, 2);
  EXPECT_EQ(progress.CurrentDestroyedEnemies, 0);
}

TEST_F(RouteProgressTest, RaidersComeUntilTheLastPlaceWhereTheyWait) {
  EXPECT_TRUE(progress.CanRaidersCome());  // without a route
  using enum StageKey;
  for (StageKey place : {abandoned_enemy, abandoned_place, abandoned_or_flip_coin, ticket}) {
    container.Get<ILevelContext>().CurrentLevelStages.clear();
    for (StageKey key : {ticket, place, boss}) Add(FindStageConfig(key));
    // The place has index 1 and raiders come up to and including it, so 0 and 1 pass while 2 and 3
    // don't. With a ticket there instead, no stage of the route lets them come.
    for (int stage : {0, 1, 2, 3}) {
      progress.ChangeStageIndex(stage);
      EXPECT_EQ(progress.CanRaidersCome(), place != ticket && stage < 2) << EnumName(place) << ", " << stage;
    }
  }
  auto swarm = std::make_shared<BossStageConfig>();
  // A boss stage that brings an enemy group of its own counts as such a place too, unlike the
  // plain boss in the routes above.
  swarm->EnemySpawnConfig.EnemiesGroups.resize(1);
  Add(swarm);
  EXPECT_TRUE(progress.CanRaidersCome());
}

}  // namespace
}  // namespace Game
