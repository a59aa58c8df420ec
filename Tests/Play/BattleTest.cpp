/*
 * Fights the first battle of a level with groups of raiders chosen by each test, and checks how
 * they are counted, when the battle is won or lost, and what a pending death of the train holds
 * up. Enter puts the groups into the level, starts the run and hands back the battle's controller,
 * whose list of enemies and counts of lost and killed the tests then follow. Victory is read from
 * the level's progress instead.
 */
#include <gmock/gmock.h>

#include "Features/Battle/EnemyStageController.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/Sequence/EnemyStageData.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

// The first battle of a level, with raiders of the test's own.
struct BattleTest : testing::Test {
  BaseEnemyStageController& Enter(std::vector<EnemiesGroup> groups) {
    WaitForLobby(player);
    // Replaced while the player is still in the lobby, since the run that PLAY starts has to find
    // these groups in its first stage.
    Game<ILevelContext>().CurrentLevelStages[0]->stageConfig =
        std::make_shared<EnemyStageData>(BarricadeType::None, EnemySpawnConfig{std::move(groups)});
    player.Tap(Localization::MainUI::PLAY);
    auto& stages = Game<ILevelStagesController>();
    player.WaitFor("the battle", [&] { return stages.CurrentStageController(); });
    // The cast to a reference throws if the stage is of another kind, which fails the test at
    // once.
    auto& battle = dynamic_cast<BaseEnemyStageController&>(*stages.CurrentStageController());
    player.WaitFor("raiders", [&] { return battle.State() != EnemyStageState::movingToPoint; });
    return battle;
  }
  template <class T>
  T& Game() {
    return Container::Game()->Get<T>();
  }
  // Winning moves the index from 0 to 1, so this holds for the level's first battle only.
  bool IsWon() { return Game<ILevelProgressService>().CurrentStageIndex() == 1; }

  Player player;
};

// Raiders without a type count as lost from the start: 3 stand and 2 are lost. Destroying one
// without a kill makes it 2 and 3, and the battle ends once the rest have fallen.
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

TEST_F(BattleTest, TheScreenSaysWhichWaveItIs) {
  // Two equal groups make two waves, the second of which waits until the first is dead.
  Enter(std::vector(2, EnemiesGroup{.EnemyType = EnemyBalanceType::MiniMobAxe,
                                    .SpawnDelayType = SpawnDelayType::SpawnAfterAllDead,
                                    .Count = 1}));
  EXPECT_TRUE(player.Sees("Wave 1/2"));
  player.WaitFor("the second wave", [&] { return player.Sees("Wave 2/2"); });
}

// The raider is gone before it heals.
TEST_F(BattleTest, WhatARaiderCarriesHelpsTheTrain) {
  auto& battle = Enter({{.EnemyType = EnemyBalanceType::MediumMob,
                         .Count = 1,
                         .EnemyDropType = EnemyDropType::Slot_1}});  // health
  player.WaitFor("him", [&] { return !battle.GetAllEnemiesList().empty(); });
  HealthComponent& train = TrainBody().HealthComponent();
  train.SetHealth(train.FullHealth() / 2);
  Ref<Healthable> raider = battle.GetAllEnemiesList()[0];
  // Killed and destroyed within the same frame, so the healing can't rely on the raider's object.
  raider->ForceKill();
  raider->Object().Destroy();
  player.Wait(0.2f);
  // The healing takes a while to arrive: still 50 percent after 0.2 seconds, above 55 three
  // seconds later.
  EXPECT_EQ(train.HealthPercent(), 50);
  player.Wait(3);
  EXPECT_GT(train.HealthPercent(), 55);
}

TEST_F(BattleTest, AHundredRaidersAreEnough) {
  auto& battle = Enter({{.EnemyType = EnemyBalanceType::MediumMob, .Count = 120}});
  player.WaitFor("all raiders", [&] {
    // The train may shoot some meanwhile, so the killed count too. With none killed, 100 would
    // stand and 20 be lost; each kill may free a place, hence the loose bound below.
    return battle.GetAllEnemiesList().size() + battle.LostCount() + battle.KilledCount() == 120;
  });
  EXPECT_GE(battle.LostCount(), 1);
  EXPECT_LE(battle.GetAllEnemiesList().size(), 100u);
}

TEST_F(BattleTest, EverybodyHoldsStillWhileTheTrainsDeathIsPending) {
  auto& battle = Enter({{.EnemyType = EnemyBalanceType::MediumMob, .Count = 2, .DelayBetweenSpawns = 3}});
  // One second in, only the first raider is there, as the second is due after three. The freeze
  // then lasts 5.5 seconds, and the list must still hold one.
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
  player.Wait(10);
  player.WaitFor("the victory", [&] { return IsWon(); });
}

TEST_F(BattleTest, ATrainThatFallsToItsRaidersEndsTheRun) {
  Enter({{.EnemyType = EnemyBalanceType::MediumMob, .Count = 60, .Speed = 4}});
  Healthable& train = TrainBody();
  // With 1 health left, the first blow that does harm is deadly.
  train.HealthComponent().SetHealth(1);
  player.WaitFor("its fall", [&] { return !train.IsAlive(); });
  WaitForLobby(player);
  EXPECT_FALSE(Game<ILevelStagesController>().CurrentStageController());
}

}  // namespace
}  // namespace Game
