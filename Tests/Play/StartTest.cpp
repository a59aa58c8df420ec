#include <SDL.h>
#include <gmock/gmock.h>

#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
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
  auto findMissing = [&] {
    EXPECT_THAT(player.Services().FindMissing(), IsEmpty());
    EXPECT_THAT(Container::Game()->FindMissing(), IsEmpty());
  };
  findMissing();
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(30);
  findMissing();  // also what came with the train, the raiders and the cards
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST(StartTest, ANewcomerFindsHimselfOnTheRoadOnce) {
  Player player({}, 500, {}, Player::Kind::Newcomer);
  player.WaitFor("a battle", [&] { return player.Sees(Localization::Stats::EXP); });
  EXPECT_FALSE(player.Sees(Localization::MainUI::PLAY));
  FollowHand(player);
  player.Wait(0.5f);
  GiveUp(player);
  WaitForLobby(player);
  player.Wait(3);
  EXPECT_TRUE(player.Sees(Localization::MainUI::PLAY));
  EXPECT_THAT(player.Errors(), IsEmpty());
}

// Whoever is in another window by then would lose his first battle.
TEST(StartTest, ANewcomersRunWaitsForTheFocus) {
  Player player({}, 500, {}, Player::Kind::Newcomer);
  auto tell = [](SDL_WindowEventID what) {
    SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = uint8_t(what)}};
    SDL_PushEvent(&event);
  };
  tell(SDL_WINDOWEVENT_FOCUS_LOST);
  player.WaitFor("the road", [&] { return player.Sees(Localization::Stats::EXP); });
  player.Wait(1);
  EXPECT_EQ(player.World().Clock().TimeScale(), 0);
  tell(SDL_WINDOWEVENT_FOCUS_GAINED);
  player.Tap(Localization::Pause::RESUME);
  player.Wait(1);
  EXPECT_GT(player.World().Clock().TimeScale(), 0);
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
  EXPECT_THAT(calls, testing::ElementsAre("1 1.2.1", "2 1.2.1"));
}

TEST(StartTest, AFailureIsLoggedOnceAndToldToThePlayer) {
  Connection brokenScreen;
  const std::function<void(Container&)> failures[] = {
      [](Container& services) { services.Bind<FailingStart, IInitializable>(); },
      [&](Container& services) {
        brokenScreen =
            services.Get<IWindowRegistry>().WindowShown.Connect([](auto&) { FailingStart().Initialize(); });
      }};
  for (auto& fail : failures) {
    Player player(fail);
    auto told = [&] { return player.Sees("The game can't go on: a table of the game's data is missing"); };
    player.WaitFor("the news", told);
    player.Wait(30);
    EXPECT_TRUE(told());
    EXPECT_THAT(player.Errors(),
                testing::ElementsAre(testing::AllOf(HasSubstr("[App]"), HasSubstr("a table"))));
  }
}

TEST(StartTest, TheFirstDrawingGoesOnBesideTheColumnAndUpToTheTop) {
  Player player;
  player.Resize(864, 480);  // the column is 216 wide
  const Image wide = player.TakePicture();
  const uint32_t shade = wide.At(5, 100);
  for (int x : {300, 564}) EXPECT_NE(wide.At(x, 100), shade) << x;
  player.Resize(216, 600);
  EXPECT_NE(player.TakePicture().At(108, 2), shade);
}

TEST(StartTest, SupportCanBeAskedWhileTheGameLoads) {
  const std::string page = "https://support.invalid/train";
  Player player([&](Container& services) {
    AnswerLate(services);
    services.Get<LocalBackend>().Config().SupportPage = page;
  });
  player.Tap("support");
  EXPECT_THAT(player.OpenedPages(), testing::ElementsAre(page));
  WaitForLobby(player);
  EXPECT_THAT(player.Errors(), IsEmpty());
}

}  // namespace
}  // namespace Game
