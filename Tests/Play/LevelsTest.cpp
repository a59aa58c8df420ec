#include <gmock/gmock.h>

#include "Features/Energy/IEnergyService.hpp"
#include "Features/Levels/ILevelContext.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/Levels/Loading/ILevelLoadingService.hpp"
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Stops/ILevelStagesController.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

TEST(LevelsTest, EachLevelIsBuiltAndGoneAgain) {
  Player player;
  player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
  player.Wait(1);
  Container& game = *Container::Game();
  auto& context = game.Get<ILevelContext>();
  std::vector<int> objects;
  std::set<LocationType> places;
  for (int level : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 1, 9}) {
    Task<LevelData*> build = game.Get<ILevelFactory>().CreateLevel(level);
    player.WaitFor("the level", [&] { return build.IsOver(); });
    player.Wait(0.1f);
    ASSERT_TRUE(context.CurrentLevel) << level;
    EXPECT_EQ(context.CurrentLevelStages.size(), level == 1 ? 7u : 8u);
    EXPECT_EQ(context.CurrentLevelStages.back()->stageConfig->StageType(), StageType::final);
    places.insert(context.Location->Type);
    objects.push_back(player.World().Scenes().ObjectCount());
  }
  EXPECT_EQ(places.size(), 15u);
  EXPECT_THAT(objects, testing::Each(objects.front()));
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(LevelsTest, APlaceThatCanNotBeLoadedIsAnErrorForAllWhoWaitAndIsTriedAgain) {
  Player player;
  player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
  auto& loading = player.Services().Get<ILevelLoadingService>();
  auto& levels = player.Services().Get<LevelSequenceService>();
  std::string& pictures = const_cast<LocationConfig&>(levels.GetLocation(5)).Pictures;
  const std::string good = std::exchange(pictures, "nowhere");
  const Task<> tasks[] = {loading.LoadIfNeed(5), loading.LoadIfNeed(5)};
  for (const Task<>& task : tasks) {
    player.WaitFor("the failure", [&] { return task.IsOver(); });
    EXPECT_EQ(Engine::Wait(task).Core()->How(), WaitCore::Outcome::Failed);
  }
  EXPECT_THAT(player.Errors(), testing::Contains(testing::HasSubstr("nowhere is missing")));

  pictures = good;
  const Task<> again = loading.LoadIfNeed(5);
  player.WaitFor("the place", [&] { return again.IsOver(); });
  EXPECT_EQ(Engine::Wait(again).Core()->How(), WaitCore::Outcome::Done);
}

int CountObjects(const SceneObject& object) {
  int count = 1;
  for (size_t i = 0; i < object.ChildCount(); ++i) count += CountObjects(object.Child(i));
  return count;
}

// Without the windows: a hidden one keeps what it showed.
int CountObjects(const Scenes& scenes) {
  int count = 0;
  for (auto& scene : scenes.All())
    for (auto& root : scene->Roots())
      if (root->Name != "Interface") count += CountObjects(*root);
  return count;
}

// Past the gate, if the run was won, and past its result.
void GoToLobby(Player& player) {
  for (int i = 0; i < 15 && !player.Sees("Start"); ++i) {
    player.Wait(2);
    if (player.Sees("Confirm")) player.Tap("Confirm");
  }
}

TEST(LevelsTest, RunsThatAreWonLostAndLeftLeaveNothing) {
  Player player;
  std::vector<std::pair<int, int>> left;  // objects and waiting tasks
  for (int round = 0; round < 18; ++round) {
    GoToLobby(player);
    player.Wait(2);
    left.emplace_back(CountObjects(player.World().Scenes()), player.World().Waits().Count());
    player.Services().Get<IEnergyService>().Add(5, true);
    player.Tap("Start");
    player.Wait(float(8 + round % 4 * 3));
    if (round % 3 == 0) {
      int gate = InGame<ILevelProgressService>()->LastStageIndex();
      InGame<ILevelStagesController>()->ForcePassToStage(gate);
    } else if (round % 3 == 1) {
      InGame<ITowerHolder>()->Tower->TowerHealthable->ForceKill();
    } else {
      player.Press(Key::Back);
      player.Tap("Leave");
      player.Tap("Confirm");
    }
  }
  left.erase(left.begin(), left.begin() + 6);  // pools have grown by then
  EXPECT_THAT(left, testing::Each(left.back()));
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
