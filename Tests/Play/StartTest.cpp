#include <gmock/gmock.h>

#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

TEST(StartTest, EveryServiceFindsWhatItNeeds) {
  Player player;
  player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
  EXPECT_THAT(player.Services().FindMissing(), IsEmpty());
  EXPECT_THAT(Container::Game()->FindMissing(), IsEmpty());
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST(StartTest, ANewcomerFindsHimselfOnTheRoadOnce) {
  Player player({}, 500, {}, Player::Kind::Newcomer);
  player.WaitFor("a battle", [&] { return player.Sees("XP"); });
  EXPECT_FALSE(player.Sees("Start"));
  player.Wait(1);
  player.Press(Key::Back);
  player.Tap("Leave");
  player.Tap("Confirm");
  player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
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
  player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
  EXPECT_THAT(calls, testing::ElementsAre("1 1.2.0", "2 1.2.0"));
}

struct Broken final : IInitializable {
  void Initialize() override { throw std::runtime_error("the coal is wet"); }
};

TEST(StartTest, AFailureIsLoggedOnceAndToldToThePlayer) {
  Player player([](Container& services) { services.Bind<Broken, IInitializable>(); });
  player.WaitFor("the news", [&] { return player.Sees("The game can't go on: the coal is wet"); });
  player.Wait(30);
  EXPECT_TRUE(player.Sees("The game can't go on: the coal is wet"));
  EXPECT_THAT(player.Errors(), testing::ElementsAre(testing::AllOf(HasSubstr("[App]"), HasSubstr("coal"))));
}

}  // namespace
}  // namespace Game
