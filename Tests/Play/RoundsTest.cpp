#include <gmock/gmock.h>

#include "Features/Battle/BaseEnemyStageController.hpp"
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Stops/ILevelStagesController.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

void PlayRound(Player& player) {
  player.Tap("Start");
  player.Services().Get<IEnergyService>().Add(5, true);
  player.Wait(1);
  player.Press(Key::Back);
  player.Tap("Leave");
  player.Tap("Confirm");
}

TEST(RoundsTest, TwentyRoundsLeaveNothingBehind) {
  Player player;
  auto lobbyObjects = [&] {
    player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
    player.Wait(1);
    return player.World().Scenes().ObjectCount();
  };
  for (int round = 0; round < 2; ++round) PlayRound(player);
  int objects = lobbyObjects();
  for (int round = 2; round < 20; ++round) PlayRound(player);
  EXPECT_EQ(lobbyObjects(), objects);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

// Guns change and runs end while everything flies.
TEST(RoundsTest, BulletsMayOutliveTheirGunsAndTheirLevel) {
  Player player;
  for (int round = 0; round < 6; ++round) {
    player.Tap("Start");
    player.Services().Get<IEnergyService>().Add(5, true);
    player.Wait(4);
    auto& train = *InGame<ITowerPersistentDataService>();
    for (int wagon : {3, 6, 10})
      InGame<TowerBuilderService>()->CreateNewBlock(
          *InGame<ITowerHolder>()->Tower, *InGame<IBlockConfigService>()->GetBlockConfigByID(wagon), false);
    auto& guns = *InGame<IBlockWeaponService>();
    for (BlockWeaponType type : guns.UnselectedWeaponTypes())
      if (train.HasWeaponSlots()) guns.CreateNewBlockWeaponAndAttach(type);
    player.Wait(1 + 0.13f * float(round));
    for (BlockWeaponType type : train.GetCurrentBlockWeaponTypes()) guns.UpgradeWeapon(type);
    player.Wait(0.5f + 0.07f * float(round));
    player.Press(Key::Back);
    player.Tap("Leave");
    player.Tap("Confirm");
    player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
    EXPECT_TRUE(player.Services().Get<IEnemyRuntimeRegistry>().AliveEnemies().empty());
  }
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

// How a fight goes, to the last bit.
std::string PlayFight(uint64_t seed) {
  Player player({}, seed);
  player.Tap("Start");
  std::string course;
  for (int i = 0; i < 12; ++i) {
    player.Wait(1.5f);
    player.TapAt({float(110 + 12 * i), 300});  // at raiders, or at the empty road
    auto* battle =
        dynamic_cast<BaseEnemyStageController*>(InGame<ILevelStagesController>()->CurrentStageController());
    if (!battle) continue;
    course += fmt::format("{} killed, {} left:", battle->KilledCount(),
                          InGame<ITowerHolder>()->Tower->TowerHealthable->HealthComponent().Health().Value());
    for (const Ref<Healthable>& raider : battle->GetAllEnemiesList())
      course += fmt::format(" {}", raider->Object().Position().x);
    course += "\n";
  }
  return course;
}

TEST(RoundsTest, TheSameSeedAndTapsGiveTheSameFight) {
  std::string course = PlayFight(3);
  EXPECT_EQ(PlayFight(3), course);
  EXPECT_NE(PlayFight(4), course);
  EXPECT_THAT(course, testing::ContainsRegex("[1-9][0-9]* killed"));
}

TEST(RoundsTest, EscapeAsksOnceAndThenGoesOn) {
  Player player;
  auto& time = player.Services().Get<TimeScaleService>();
  player.Tap("Start");
  player.Wait(1);
  for (int i = 0; i < 3; ++i) {
    player.Press(Key::Back);
    player.Wait(0.5f);
    EXPECT_EQ(player.Sees("Resume"), i % 2 == 0);
    EXPECT_EQ(time.IsGamePaused(), i % 2 == 0);
  }
  player.Tap("Leave");
  player.Tap("Confirm");
  EXPECT_FALSE(time.IsGamePaused());
}

}  // namespace
}  // namespace Game
