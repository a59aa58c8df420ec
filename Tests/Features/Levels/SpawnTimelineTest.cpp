/*
 * Runs the timeline that decides when each group of raiders comes, with a spawn callback that only
 * makes a raider and notes a letter. Plan builds a timeline for the given groups and Start also
 * starts it; After lets time pass and returns the letters of that span, A for group 0, B for group
 * 1. Kill ends the raiders of a group, which is what the timeline waits for when a group depends
 * on deaths. Most expectations are thus strings: an empty one means that nobody came.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Scene/Template.hpp"
#include "Engine/World/World.hpp"
#include "Features/Levels/Timeline/LevelTimelineHandler.hpp"
#include "Scripts/GeneralServices/UpdateRunner/UpdateRunnerService.hpp"
#include "Tests/Silent.hpp"

namespace Game {
namespace {

using Delay = SpawnDelayType;

struct SpawnTimelineTest : testing::Test {
  SpawnTimelineTest() { runner.Initialize(); }

  LevelTimelineHandler& Plan(std::vector<EnemiesGroup> groups) {
    // Raiders of an earlier plan must go first, since group indices start at 0 again and old ones
    // would count for the new groups.
    enemies.clear();
    timeline = std::make_unique<LevelTimelineHandler>([this](const SpawnData& data) { Spawn(data); }, runner,
                                                      EnemySpawnConfig{std::move(groups)}, enemies);
    return *timeline;
  }
  LevelTimelineHandler& Start(std::vector<EnemiesGroup> groups) {
    Plan(std::move(groups)).StartStage();
    return *timeline;
  }
  void Spawn(const SpawnData& data) {
    Template made{"raider", [](SceneObject& root) {
                    AddHealthCompanions(root, nullptr);
                    root.Add<Healthable>();
                  }};
    auto& enemy = Instantiate<Healthable>(made);
    enemy.SetFullHealth(10);
    // The raider goes into the map that was handed to the timeline under its group's index; there
    // the timeline can find who is still alive.
    enemies[data.spawnGroupIndex].emplace_back(enemy);
    came += char('A' + data.spawnGroupIndex);
  }
  void Kill(int group) {
    for (auto& enemy : enemies[group]) enemy->ForceKill();
  }
  // The raiders that came in this time.
  std::string After(float seconds) {
    came.clear();
    world.Run(seconds);
    return came;
  }

  SilentServices silent;
  World world;
  UpdateRunnerService runner;
  LevelTimelineHandler::EnemiesByGroup enemies;
  std::unique_ptr<LevelTimelineHandler> timeline;
  std::string came;
};

TEST_F(SpawnTimelineTest, AReviveDoesNotStartAFinishedOneAgain) {
  auto& line = Start({{.Count = 5, .DelayBetweenSpawns = 1}});
  EXPECT_EQ(After(0.5f), "A");
  line.FinishUpdate();
  line.PauseUpdate();
  // Four raiders are still due at this point, so a resume that forgot the finish would show at
  // once.
  line.ResumeUpdate();
  EXPECT_EQ(After(5), "");
}

TEST_F(SpawnTimelineTest, AReviveOnTheWayToABattleLeavesTheStartToTheArrival) {
  auto& line = Plan({{.Count = 1}});
  line.PauseUpdate();
  line.ResumeUpdate();
  // Resuming doesn't stand in for StartStage: a timeline that was planned but not started stays
  // silent.
  EXPECT_EQ(After(5), "");
  line.StartStage();
  EXPECT_EQ(After(0.1f), "A");
}

TEST_F(SpawnTimelineTest, GroupsComeByTimeOrWhenEverybodyIsDeadAndFormWaves) {
  // The first group comes at once in spite of its delay of 5. The second counts its 3 seconds from
  // the start of the first, not from its last raider, so B falls between 2.5 and 3.5. A group that
  // waits for all deaths opens a new wave, which makes waves of 3 and 1.
  auto& line = Start({{.DelayAfterPreviousSpawn = 5, .Count = 2, .DelayBetweenSpawns = 1},
                      {.DelayAfterPreviousSpawn = 3, .Count = 1},
                      {.SpawnDelayType = Delay::SpawnAfterAllDead, .Count = 1}});
  EXPECT_EQ(line.TotalWaves(), 2);
  EXPECT_EQ(line.GetEnemiesInWave(1), 3);
  EXPECT_EQ(line.GetEnemiesInWave(0) + line.GetEnemiesInWave(3), 0);
  EXPECT_EQ(After(0.5f), "A");
  EXPECT_EQ(After(2), "A");
  EXPECT_EQ(After(1), "B");
  EXPECT_EQ(line.GetSpawnedInWave(1), 3);
  Kill(0);
  EXPECT_EQ(After(5), "");
  Kill(1);
  EXPECT_EQ(After(0.1f), "C");
  EXPECT_EQ(line.CurrentWave(), 2);

  // The delay of 60 is the longest wait, not a fixed one: B comes as soon as the whole first group
  // has come and is dead. Killing the first A at 1 second isn't enough, as the second is due at 2.
  Start({{.Count = 2, .DelayBetweenSpawns = 2}, {.DelayAfterPreviousSpawn = 60, .Count = 1}});
  After(1);
  Kill(0);
  EXPECT_EQ(After(2), "A") << "the first group isn't beaten before all of it has come";
  Kill(0);
  EXPECT_EQ(After(0.1f), "B");
}

TEST_F(SpawnTimelineTest, ADependentGroupFollowsItsParentAndHoldsUpTheNextWave) {
  auto& line = Start({{.Count = 1},
                      {.SpawnDelayType = Delay::SpawnAfterAllDead, .Count = 1},
                      {.SpawnDelayType = Delay::SpawnAfterParentDead,
                       .ParentGroupIndex = 0,
                       .DelayAfterParentDeath = 2,
                       .Count = 1}});
  // The dependent group belongs to its parent's wave although it is listed after the group that
  // opens the next one. So B waits for C as well, and C comes 2 seconds after A has died.
  EXPECT_EQ(line.GetEnemiesInWave(1), 2);
  EXPECT_EQ(After(1), "A");
  Kill(0);
  EXPECT_EQ(After(1.9f), "");
  EXPECT_EQ(After(0.3f), "C");
  Kill(2);
  EXPECT_EQ(After(0.1f), "B");
}

TEST_F(SpawnTimelineTest, GroupsThatCouldNeverStartDo) {
  ConsoleRecorder console;
  // Group 0 waits for a group before it that doesn't exist, and groups 1 and 2 wait for each
  // other. The ring is broken at group 1, which is reported and comes at once; group 2 then has a
  // valid parent and waits for its death.
  Start({{.SpawnDelayType = Delay::SpawnAfterPreviousDead, .Count = 1},
         {.SpawnDelayType = Delay::SpawnAfterParentDead, .ParentGroupIndex = 2, .Count = 1},
         {.SpawnDelayType = Delay::SpawnAfterParentDead, .ParentGroupIndex = 1, .Count = 1}});
  EXPECT_TRUE(console.Has("Enemies group 1 has an invalid parent chain"));
  EXPECT_FALSE(console.Has("Enemies group 2"));
  EXPECT_EQ(After(0.1f), "AB");
  Kill(1);
  EXPECT_EQ(After(0.1f), "C");
}

TEST_F(SpawnTimelineTest, APauseHoldsAllAndTheEndIsFinal) {
  auto& line = Start({{.Count = 3, .DelayBetweenSpawns = 1}, {.DelayAfterPreviousSpawn = 4, .Count = 1}});
  EXPECT_EQ(After(0.5f), "A");
  line.PauseUpdate();
  line.StartStage();
  // Starting the stage again during a pause doesn't lift it. The 10 seconds aren't counted either:
  // after the resume the raiders come at 1 and 2 seconds of running time and B at 4.
  EXPECT_EQ(After(10), "");
  line.ResumeUpdate();
  EXPECT_EQ(After(1.5f), "AA");
  EXPECT_EQ(After(1.7f), "");
  EXPECT_EQ(After(0.6f), "B");

  Start({{.Count = 3}});
  // Even without a delay between spawns the three don't come together, so two are still due when
  // the timeline is finished, and they must not come.
  EXPECT_EQ(After(0.01f), "A");
  timeline->FinishUpdate();
  EXPECT_EQ(After(1), "");
}

}  // namespace
}  // namespace Game
