#include <gmock/gmock.h>

#include "Engine/World/Waits.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/Sequence/EnemyStageData.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

struct StagesTest : testing::Test {
  StagesTest() {
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(1);
  }

  int64_t Amount(CurrencyType type) { return InGame<ICurrencyWallet>()->TryGet(type)->Amount(); }

  // Gives up in this very frame, and looks at the result for longer than the rest of the route would take.
  void ExpectThatGivingUpEndsTheRoute() {
    int stage = progress->CurrentStageIndex();
    InGame<IEndAttemptService>()->EndAttempt();
    player.Wait(30);
    EXPECT_TRUE(player.Sees(Localization::LevelResult::DEFEAT));
    EXPECT_EQ(progress->CurrentStageIndex(), stage);
    EXPECT_EQ(InGame<IBattleProgress>()->Model().SavedCurrentStageIndex, 0);  // nothing to continue
    EXPECT_EQ(Amount(CurrencyType::Gears), 0);                                // only a won level pays them
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
  }

  Player player;
  InGame<ILevelContext> level;
  InGame<ILevelProgressService> progress;
  InGame<ILevelStagesController> stages;
};

TEST_F(StagesTest, WhoGivesUpWhileTheLastBattleIsPaidDoesNotRollOn) {
  int last = progress->LastStageIndex() - 1;
  level->CurrentLevelStages[size_t(last)]->stageConfig =
      std::make_shared<EnemyStageData>(BarricadeType::None, EnemySpawnConfig{});
  stages->ForcePassToStage(last);
  player.WaitFor("its gems", [&] { return Amount(CurrencyType::Gem) > 0; });
  ExpectThatGivingUpEndsTheRoute();
}

TEST_F(StagesTest, WhoGivesUpInTheOpenGateIsNotPaidForAWin) {
  stages->ForcePassToStage(progress->LastStageIndex());
  float gate = level->CurrentLevelStages.back()->stageStopObject->Object().Position().x;
  player.Wait(3);
  player.WaitFor("the train in the gate", [&] { return TrainBody().Object().Position().x > gate + 0.5f; });
  ExpectThatGivingUpEndsTheRoute();
}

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
