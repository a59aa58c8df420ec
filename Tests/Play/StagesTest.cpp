#include <gmock/gmock.h>

#include "Engine/World/Waits.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

struct StagesTest : testing::Test {
  StagesTest() {
    player.Tap("Start");
    player.Wait(1);
  }

  Player player;
};

// A stop whose machine is broken.
struct BrokenStop final : BaseStopController {
  enum StageType StageType() const override { return StageType::slotMachine; }
  Task<> StageFlow() override {
    co_await Seconds(1).With(Token());
    throw std::runtime_error("no more coins");
  }
  void HideWindow() override { isWindowHidden = true; }
  bool isWindowHidden = false;
};

TEST_F(StagesTest, AStopThatFailsLetsTheTrainGoOn) {
  for (bool isLeft : {false, true}) {
    Container::Scope scope(Container::Game());
    BrokenStop stop;
    bool isCompleted = false;
    stop.OnStageCompleted.Always([&] { isCompleted = true; });
    stop.Enter(std::make_shared<StageData>(StageData{.stageConfig = std::make_shared<FinalStageConfig>()}));
    player.Wait(0.5f);
    if (isLeft) stop.Exit();
    player.Wait(3);
    EXPECT_EQ(isCompleted, !isLeft);
    EXPECT_EQ(stop.isWindowHidden, !isLeft);
  }
  EXPECT_THAT(player.Errors(), testing::ElementsAre(testing::HasSubstr("no more coins")));
}

}  // namespace
}  // namespace Game
