/*
 * Drives a simulated player through level building and place loading, with Wait and WaitFor
 * letting the game run on between the checks. One test builds levels in a row through the factory,
 * compares their stages with the route and records the scene's object count for each. The other
 * spoils a picture path in the shared config, follows two waiting tasks to their failure, then
 * mends the path and expects a fresh request to succeed.
 */
#include <gmock/gmock.h>

#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/Loading/ILevelLoadingService.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/Stops/Stage/StageData.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

TEST(LevelsTest, EachLevelIsBuiltAndGoneAgain) {
  Player player;
  WaitForLobby(player);
  player.Wait(1);
  Container& game = *Container::Game();
  auto& context = game.Get<ILevelContext>();
  auto& route = player.Services().Get<LevelSequenceService>();
  std::map<int, std::set<int>> objects;  // by level; routes differ in their stations
  std::set<LocationType> places;
  // Levels 1 and 9 come a second time, after others were built, so that their object counts can be
  // compared.
  for (int level : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 1, 9}) {
    Task<LevelData*> build = game.Get<ILevelFactory>().CreateLevel(level);
    player.WaitFor("the level", [&] { return build.IsOver(); });
    player.Wait(0.1f);
    ASSERT_TRUE(context.CurrentLevel) << level;
    EXPECT_EQ(context.CurrentLevelStages.size(), route.GetStages(level).size() + 1);
    EXPECT_EQ(context.CurrentLevelStages.back()->stageConfig->StageType(), StageType::final);
    places.insert(context.Location->Type);
    objects[level].insert(player.World().Scenes().ObjectCount());
  }
  EXPECT_EQ(places.size(), 15u);
  // Equal counts merge in a set, so a leftover object in the second build of level 1 or 9 would
  // make its size 2.
  EXPECT_THAT(objects, testing::Each(testing::Pair(testing::_, testing::SizeIs(1))));
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(LevelsTest, APlaceThatCanNotBeLoadedIsAnErrorForAllWhoWaitAndIsTriedAgain) {
  Player player;
  WaitForLobby(player);
  auto& loading = player.Services().Get<ILevelLoadingService>();
  auto& levels = player.Services().Get<LevelSequenceService>();
  std::string& pictures = const_cast<LocationConfig&>(levels.GetLocation(5)).Pictures;
  const std::string good = std::exchange(pictures, "nowhere");
  // Both are requested before either is waited for, so the failure has to reach two callers.
  const Task<> tasks[] = {loading.LoadIfNeed(5), loading.LoadIfNeed(5)};
  for (const Task<>& task : tasks) {
    player.WaitFor("the failure", [&] { return task.IsOver(); });
    // IsOver holds for a failed task too, so the outcome is asked for separately.
    EXPECT_EQ(Engine::Wait(task).Core()->How(), WaitCore::Outcome::Failed);
  }
  EXPECT_THAT(player.Errors(), testing::Contains(testing::HasSubstr("nowhere is missing")));

  pictures = good;
  const Task<> again = loading.LoadIfNeed(5);
  player.WaitFor("the place", [&] { return again.IsOver(); });
  EXPECT_EQ(Engine::Wait(again).Core()->How(), WaitCore::Outcome::Done);
}

}  // namespace
}  // namespace Game
