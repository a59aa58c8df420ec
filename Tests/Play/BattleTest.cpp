#include <gmock/gmock.h>

#include "Engine/World/Waits.hpp"
#include "Features/Battle/EnemyStageController.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Features/Stops/ILevelStagesController.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

struct TestBattle final : IEnemyStageConfig {
  explicit TestBattle(std::vector<EnemiesGroup> groups) : spawns{std::move(groups)} {}
  enum BarricadeType BarricadeType() const override { return BarricadeType::None; }
  const struct EnemySpawnConfig& EnemySpawnConfig() const override { return spawns; }
  struct EnemySpawnConfig spawns;
};

// The first battle of a level, with raiders of the test's own.
struct BattleTest : testing::Test {
  BaseEnemyStageController& Enter(std::vector<EnemiesGroup> groups) {
    player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
    Game<ILevelContext>().CurrentLevelStages[0]->stageConfig =
        std::make_shared<TestBattle>(std::move(groups));
    player.Tap("Start");
    auto& stages = Game<ILevelStagesController>();
    player.WaitFor("the battle", [&] { return stages.CurrentStageController(); });
    auto& battle = dynamic_cast<BaseEnemyStageController&>(*stages.CurrentStageController());
    player.WaitFor("raiders", [&] { return battle.State() != EnemyStageState::movingToPoint; });
    return battle;
  }
  template <class T>
  T& Game() {
    return Container::Game()->Get<T>();
  }
  bool IsWon() { return Game<ILevelProgressService>().CurrentStageIndex() == 1; }

  Player player;
};

TEST_F(BattleTest, RaidersWhoCannotComeOrVanishDoNotHoldItUp) {
  auto& battle = Enter({{.EnemyType = EnemyBalanceType::MiniMobAxe, .Count = 3},
                        {.EnemyType = EnemyBalanceType::None, .Count = 2}});
  player.WaitFor("all raiders",
                 [&] { return battle.GetAllEnemiesList().size() == 3 && battle.LostCount() == 2; });
  battle.GetAllEnemiesList()[0]->Object().Destroy();
  player.WaitFor("its end", [&] { return battle.LostCount() == 3; });
  EXPECT_EQ(battle.GetAllEnemiesList().size(), 2u);
  player.WaitFor("the victory", [&] { return IsWon(); });
}

TEST_F(BattleTest, ItIsWonWhenNobodyCanCome) {
  Enter({{.EnemyType = EnemyBalanceType::None, .Count = 4}});
  player.WaitFor("the victory", [&] { return IsWon(); });
}

// The raider is gone before it heals.
TEST_F(BattleTest, WhatARaiderCarriesHelpsTheTrain) {
  auto& battle = Enter({{.EnemyType = EnemyBalanceType::MediumMob,
                         .Count = 1,
                         .EnemyDropType = EnemyDropType::Slot_1}});  // health
  player.WaitFor("him", [&] { return !battle.GetAllEnemiesList().empty(); });
  HealthComponent& train = Game<ITowerHolder>().Tower->TowerHealthable->HealthComponent();
  train.SetHealth(train.FullHealth() / 2);
  Ref<Healthable> raider = battle.GetAllEnemiesList()[0];
  raider->ForceKill();
  raider->Object().Destroy();
  player.Wait(0.2f);
  EXPECT_EQ(train.HealthPercent(), 50);
  player.Wait(3);
  EXPECT_GT(train.HealthPercent(), 55);
}

TEST_F(BattleTest, AHundredRaidersAreEnough) {
  auto& battle = Enter({{.EnemyType = EnemyBalanceType::MediumMob, .Count = 120}});
  player.WaitFor("all raiders", [&] {
    return battle.GetAllEnemiesList().size() + battle.LostCount() + battle.KilledCount() == 120;
  });
  EXPECT_GE(battle.LostCount(), 1);
  EXPECT_LE(battle.GetAllEnemiesList().size(), 100u);
}

TEST_F(BattleTest, EverybodyHoldsStillWhileTheTrainsDeathIsPending) {
  auto& battle = Enter({{.EnemyType = EnemyBalanceType::MediumMob, .Count = 2, .DelayBetweenSpawns = 3}});
  player.Wait(1);
  Healthable& raider = *battle.GetAllEnemiesList().at(0);
  battle.OnPlayerDeathPending();
  player.Wait(0.5f);  // bullets that are still in the air
  float health = raider.HealthComponent().Health();
  Vec3 place = raider.Object().Position();
  player.Wait(5);
  EXPECT_EQ(raider.HealthComponent().Health(), health);
  EXPECT_NEAR(raider.Object().Position().x, place.x, 0.01f);
  EXPECT_EQ(battle.GetAllEnemiesList().size(), 1u);

  battle.OnPlayerRevived();
  player.WaitFor("the victory", [&] { return IsWon(); });
}

TEST_F(BattleTest, ATrainThatFallsToItsRaidersEndsTheRun) {
  Enter({{.EnemyType = EnemyBalanceType::MediumMob, .Count = 60, .Speed = 4}});
  Healthable& train = *Game<ITowerHolder>().Tower->TowerHealthable;
  train.HealthComponent().SetHealth(1);
  player.WaitFor("its fall", [&] { return !train.IsAlive(); });
  player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
  EXPECT_FALSE(Game<ILevelStagesController>().CurrentStageController());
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

TEST_F(BattleTest, AStopThatFailsLetsTheTrainGoOn) {
  Enter({{.EnemyType = EnemyBalanceType::MediumMob, .Count = 1}});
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
