#include <gmock/gmock.h>

#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Tests/Play/LessonSteps.hpp"
#include "Tests/Play/Screens/Visit.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

TEST(StartTest, EveryServiceFindsWhatItNeeds) {
  Player player;
  WaitForLobby(player);
  EXPECT_THAT(player.Services().FindMissing(), IsEmpty());
  EXPECT_THAT(Container::Game()->FindMissing(), IsEmpty());
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST(StartTest, ANewcomerFindsHimselfOnTheRoadOnce) {
  Player player({}, 500, {}, Player::Kind::Newcomer);
  player.WaitFor("a battle", [&] { return player.Sees("XP"); });
  EXPECT_FALSE(player.SeesTextOf(Localization::MainUI::PLAY));
  FollowHand(player);
  player.Wait(0.5f);
  GiveUp(player);
  WaitForLobby(player);
  player.Wait(3);
  EXPECT_TRUE(player.Sees("Start"));
  EXPECT_THAT(player.Errors(), IsEmpty());
}

std::vector<std::string> calls;

template <int Number>
struct Hook final : IInitializable {
  void Initialize() override {
    calls.push_back(fmt::format("{} {}", Number, common->Model().MigratedVersion));
    camera->MainCamera();
  }
  Inject<ICommonProgress> common;
  Inject<ICameraService> camera;
};

TEST(StartTest, HooksFindCameraAndMigratedSavesInTheOrderOfTheirBindings) {
  calls.clear();
  Player player([](Container& services) {
    services.Bind<Hook<1>, IInitializable>();
    services.BindEager<Hook<2>, IInitializable>();
  });
  WaitForLobby(player);
  EXPECT_THAT(calls, testing::ElementsAre("1 1.2.0", "2 1.2.0"));
}

TEST(StartTest, AFailureIsLoggedOnceAndToldToThePlayer) {
  Player player([](Container& services) { services.Bind<FailingStart, IInitializable>(); });
  auto told = [&] { return player.Sees("The game can't go on: a table of the game's data is missing"); };
  player.WaitFor("the news", told);
  player.Wait(30);
  EXPECT_TRUE(told());
  EXPECT_THAT(player.Errors(),
              testing::ElementsAre(testing::AllOf(HasSubstr("[App]"), HasSubstr("a table"))));
}

}  // namespace
}  // namespace Game
