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
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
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

// Without the windows, because a hidden one keeps what it showed, and without the effects that wait to be
// used again.
int CountObjects(const Scenes& scenes) {
  int count = 0;
  for (auto& scene : scenes.All())
    for (auto& root : scene->Roots())
      if (root->Name != "Interface" && root->Name != "EffectsParent") count += CountObjects(*root);
  return count;
}

// Past the gate, if the run was won, and past its result.
void GoToLobby(Player& player) {
  for (int i = 0; i < 15 && !player.Sees("Start"); ++i) {
    player.Wait(2);
    if (player.Sees("Confirm")) player.Tap("Confirm");
  }
}

class ManyRunsTest : public testing::Test {
 protected:
  TowerHealthable& Train() { return *InGame<ITowerHolder>()->Tower->TowerHealthable; }
  void HitDeadly() { Train().TakeDamage(std::make_shared<DamageData>(1e6f)); }

  // Won, lost, left or revived in turn.
  void PlayRun(int number) {
    GoToLobby(_player);
    _player.Services().Get<IEnergyService>().Add(5, true);
    _player.Tap("Start");
    _player.Wait(float(8 + number % 3 * 3));
    auto& stages = *InGame<ILevelStagesController>();
    switch (number % 4) {
      case 0:
        return stages.ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex());
      case 1:
        return Train().ForceKill();
      case 2:
        stages.ForcePassToStage(1);
        HitDeadly();
        _player.Tap("Revive");
        _player.Wait(5);
        return HitDeadly();
      default:
        _player.Press(Key::Back);
        _player.Tap("Leave");
        _player.Tap("Confirm");
    }
  }

  // Objects, waiting tasks and sounds without an end.
  std::vector<int> CountLeft() {
    GoToLobby(_player);
    _player.Wait(2);
    auto loops = std::ranges::count_if(_player.Services().Get<SfxPlayer>().Playing(), &SoundController::Loop);
    return {CountObjects(_player.World().Scenes()), int(_player.World().Waits().Count()), int(loops)};
  }

  Player _player;
};

TEST_F(ManyRunsTest, FiftyLeaveNothing) {
  _player.Services().Get<LocalBackend>().Config().RewardedAds = RewardedAds::instant;
  std::vector<std::vector<int>> left;
  for (int run = 0; run < 50; ++run) {
    PlayRun(run);
    left.push_back(CountLeft());
  }
  left.erase(left.begin(), left.begin() + 4);  // each kind of run has come once
  EXPECT_THAT(left, testing::Each(left.front()));
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
