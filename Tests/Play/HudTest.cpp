/*
 * Checks what a run shows its player: health, the map of stages, notices, passengers' signs,
 * attack multipliers and flashes. The fixture takes a player from the lobby into a run. The tests
 * then change the game's state through its services and components, let time pass with Wait, and
 * look at texts, widgets or whole pictures. Several checks depend on how much time has gone by
 * since a call, so the lengths of the waits are part of what is tested.
 */
#include <gmock/gmock.h>

#include "Features/Cards/AttackMult/IAttackMultService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/LevelInfoPanelView.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/LevelHud/PassengersAbilityPanel.hpp"
#include "Features/ProgressMap/LevelProgressItem.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

struct HudTest : testing::Test {
  // The tap alone doesn't mean that the run's panels exist, so the constructor returns after the
  // damage label is seen.
  HudTest() {
    player.Tap(Localization::MainUI::PLAY);
    player.WaitFor("the run", [&] { return player.Sees(Localization::Stats::DMG); });
  }

  Player player;
};

TEST_F(HudTest, HealthIsWrittenWheneverItChanges) {
  HealthComponent& health = TrainBody().HealthComponent();
  // 37.9 percent has to read 37%: the fraction is cut off, where rounding would give 38%.
  health.SetHealth(health.FullHealth() * 0.379f);
  EXPECT_TRUE(player.Sees("37%"));
  health.SetHealth(health.FullHealth());
  EXPECT_TRUE(player.Sees("100%"));
}

TEST_F(HudTest, TheMapMarksTheStageOfTheTrain) {
  InGame<ILevelStagesController>()->ForcePassToStage(1);
  player.Wait(5);
  std::vector<int> marked;
  for (auto* stage : InGame<IGameUIHolder>()->GamePanel->Object().FindAllBelow<LevelProgressItem>())
    for (auto* picture : stage->Object().FindAllBelow<UIPicture>())
      if (picture->Object().Name == "stage-node-now") marked.push_back(stage->StageNumber());
  // Stages are passed by index from 0 but numbered from 1, so index 1 is marked as 2. ElementsAre
  // also fails if a second stage is still marked.
  EXPECT_THAT(marked, testing::ElementsAre(2));
}

TEST_F(HudTest, ANewNoticeTakesThePlaceOfTheOneBeforeAndGoesByItself) {
  auto& notices = player.Services().Get<LevelNotificationPanelController>();
  notices.ShowLuck();
  player.Wait(1.5f);
  EXPECT_TRUE(player.Sees(Localization::Stops::SUCCESS));
  // The first notice is 1.5 seconds old here, and the second must push it out. That one has to be
  // gone 2.5 seconds after its own call.
  notices.ShowUnluck();
  player.Wait(1.5f);
  EXPECT_TRUE(player.Sees(Localization::Levels::EMPTY));
  EXPECT_TRUE(player.NoLongerSees(Localization::Stops::SUCCESS));
  player.Wait(1);
  EXPECT_TRUE(player.NoLongerSees(Localization::Levels::EMPTY));
}

TEST_F(HudTest, ATapOnAPassengersSignTellsForAMomentWhatHeDoes) {
  player.Wait(0.5f);
  auto& panel = *InGame<IGameUIHolder>()->GamePanel->PassengersAbilityPanel;
  const Vec2 sign =
      panel.Object().FindBelow<PassengersAbilityItem>()->Object().Get<UIRect>().AreaInWindow().Center();
  // The wait comes before the look, so calls add up: 0.3 and then 2.2 seconds look at the bubble
  // 2.5 seconds after the tap.
  auto isSeenAfter = [&](float seconds) {
    player.Wait(seconds);
    return panel.bubble->IsShown() && panel.bubble->description->Text().starts_with("Hero: ");
  };
  player.TapAt(sign);
  EXPECT_TRUE(isSeenAfter(0.3f));
  EXPECT_FALSE(isSeenAfter(2.2f));
  // A tap opens the bubble, and a second one soon after closes it instead of starting its time
  // anew.
  for (bool isSeen : {true, false}) {
    player.TapAt(sign);
    EXPECT_EQ(isSeenAfter(0.3f), isSeen);
  }
}

TEST_F(HudTest, APassengersSignNamesHisKind) {
  SeatInNewWagon({PassengerType::medic});
  InGame<IPassengerService>()->CreateNewPassenger(InGame<IPassengerHolder>()->GetSocialPassengers()[0]);
  player.Wait(0.5f);
  auto& panel = *InGame<IGameUIHolder>()->GamePanel->PassengersAbilityPanel;
  const auto signs = panel.Object().FindAllBelow<PassengersAbilityItem>();
  const char* kinds[] = {"Hero: ", "Medic: ", "Sharpshooter: "};
  // Stops the test on a wrong count, as the loop below uses the same index for both lists.
  ASSERT_EQ(signs.size(), std::size(kinds));
  for (size_t i = 0; i < signs.size(); ++i) {
    player.TapAt(signs[i]->Object().Get<UIRect>().AreaInWindow().Center());
    player.Wait(0.3f);
    EXPECT_THAT(panel.bubble->description->Text(), testing::StartsWith(kinds[i]));
  }
}

TEST_F(HudTest, MultipliersAddUpAndEndTogether) {
  Weapon& gun = *InGame<IBlockWeaponService>()->CreateNewBlockWeaponAndAttach(BlockWeaponType::MachineGun);
  float power = gun.Stats.AttackPower.Value();
  IAttackMultService& mult = player.Services().Get<IAttackMultService>();
  mult.ExecuteMult();
  player.Wait(1);
  mult.ExecuteMult();
  player.Wait(3.5f);
  // At 4.5 seconds after the first call both multipliers count. Each adds the base power once: 1 +
  // 1 + 1 = 3 times, where doubling twice would give 4.
  EXPECT_EQ(gun.Stats.AttackPower.Value(), power * 3);
  player.Wait(1);
  // At 5.5 seconds both are gone, though the second is a second younger.
  EXPECT_EQ(gun.Stats.AttackPower.Value(), power);

  mult.ExecuteMult();
  mult.ResetMult();
  EXPECT_EQ(gun.Stats.AttackPower.Value(), power);
}

TEST_F(HudTest, WhoHasSwitchedFlashesOffSeesNone) {
  // Each call sets its own strength before its first picture, so it doesn't matter which of the
  // two calls below runs first.
  auto changedPixels = [&](float strength) {
    player.Wait(1);
    player.Services().Get<Preferences>().SetNumber("FlashStrength", strength);
    const Image before = player.TakePicture();
    TrainBody().TakeDamage(std::make_shared<DamageData>(1.0f));
    const Image after = player.TakePicture();
    int changed = 0;
    for (size_t i = 0; i < before.pixels.size(); ++i) changed += before.pixels[i] != after.pixels[i];
    return changed;
  };
  EXPECT_GT(changedPixels(1), 5 * changedPixels(0));  // the train's health changes too
}

TEST_F(HudTest, ThePaleRestFollowsWhileHitsKeepComing) {
  HealthComponent& health = TrainBody().HealthComponent();
  // 61 small hits, 0.05 seconds apart, take about three seconds and end at 40 percent.
  for (int percent = 100; percent >= 40; --percent) {
    health.SetHealth(health.FullHealth() * float(percent) / 100);
    player.Wait(0.05f);
  }
  Slider& bar = *InGame<IGameUIHolder>()->GamePanel->LevelInfoPanelView->healthBarView->slider;
  const float rest = bar.Object().FindChild("rest")->Get<UIPicture>().Amount();
  EXPECT_GT(rest, bar.Value());
  // A rest that waited for the hits to stop would still stand near 1. It may trail behind the bar,
  // but not by much.
  EXPECT_LT(rest, 0.55f);
}

}  // namespace
}  // namespace Game
