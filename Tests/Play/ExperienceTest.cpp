/*
 * Follows experience from a full bar to the offer of cards, also when the program is killed, a
 * chest comes first or the run is given up. The tests fill the bar through AddProgressForKill and
 * steer the rest with TakesCards: while it is off an offer stays open and can be examined, and
 * once it is on the player picks and the game goes on. The "Level N reached" text tells which
 * level an offer belongs to.
 */
#include <gmock/gmock.h>

#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Experience/IExpViewController.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

// The first card that is offered gives a gun, the next one a wagon.
TEST(ExperienceTest, AFullBarOffersCardsWhileTheGameStandsStill) {
  Player player;
  player.TakesCards = false;
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  FixExperience(player.Services());
  auto& time = player.Services().Get<TimeScaleService>();
  auto& bar = player.Services().Get<IExpViewController>();
  auto& exp = player.Services().Get<IExpService>();
  auto& train = Container::Game()->Get<ITowerPersistentDataService>();

  // Two kills in quick succession are one level.
  bar.AddProgressForKill(9);
  bar.AddProgressForKill(9);
  player.WaitFor("cards", [&] { return player.Sees("Level 2 reached"); });
  player.Wait(1);
  // Nothing of the 18 gained is carried over into the new bar.
  EXPECT_EQ(exp.progress(), 0);
  EXPECT_TRUE(time.IsGamePaused());
  EXPECT_FALSE(train.HasWeapons());
  player.TakesCards = true;
  player.WaitFor("the game", [&] { return !time.IsGamePaused(); });
  EXPECT_EQ(train.GetAllBlockWeapons().size(), 1u);

  player.TakesCards = false;
  bar.AddProgressForKill(100);
  player.WaitFor("cards", [&] { return player.Sees("Level 3 reached"); });
  player.Wait(1);
  EXPECT_FALSE(player.Sees(Localization::Cards::WAGON));  // those come from depots
  player.TakesCards = true;
  player.WaitFor("the game", [&] { return !time.IsGamePaused(); });
  // The count is still 1, so the second choice brought no wagon either.
  EXPECT_EQ(train.BlocksCount(), 1);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(ExperienceTest, WhoIsCutOffFromHisCardsIsOfferedThemAgainAtOnce) {
  Player player;
  player.TakesCards = false;
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  InGame<ILevelStagesController>()->ForcePassToStage(2);
  player.Wait(1);
  auto waitForCards = [&](const std::string& level) {
    player.WaitFor("cards", [&] { return player.Sees("Level " + level + " reached"); });
  };
  auto fillBar = [&] { player.Services().Get<IExpViewController>().AddProgressForKill(100); };
  fillBar();
  waitForCards("2");
  player.Kill();
  player.Tap(Localization::Common::CONFIRM);
  waitForCards("2");
  // Now the offer is accepted before the program is killed again, so level 2 is settled and must
  // not be offered once more.
  player.TakesCards = true;
  player.Wait(1);
  player.Kill();
  player.Tap(Localization::Common::CONFIRM);
  player.Wait(1);
  player.TakesCards = false;
  // The next full bar has to lead to level 3, which shows that level 2 was neither lost nor
  // counted twice.
  fillBar();
  waitForCards("3");
}

TEST(ExperienceTest, WhoLeavesTheRunBeforeHisDueCardsBeginsTheNextWithoutThem) {
  Player player;
  player.TakesCards = false;
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  InGame<ILevelStagesController>()->ForcePassToBoss();
  player.Services().Get<IExpViewController>().AddProgressForKill(100);
  player.WaitFor("cards", [&] { return player.Sees("Level 2 reached"); });
  player.Kill();
  player.Tap(Localization::Common::CONFIRM);
  // Due cards come after half a second, so at 0.3 the run is given up while they are still owed.
  player.Wait(0.3f);
  GiveUp(player);
  player.Wait(3);
  EXPECT_FALSE(InGame<ILevelStagesController>()->CurrentStageController());
  player.Tap(Localization::Common::CONFIRM);  // the result
  WaitForLobby(player);
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(3);
  // A stage is running again, so the missing cards can't be explained by a run that never began.
  EXPECT_TRUE(InGame<ILevelStagesController>()->CurrentStageController());
  EXPECT_FALSE(player.Sees("Level 2 reached"));
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

// The chest comes within the half second before the level's cards.
TEST(ExperienceTest, ALevelBehindAChestKeepsItsCardsThoughTheProgramEnds) {
  // In the first round the program ends while the chest's cards are open, in the second when the
  // level's own cards have followed them. Either way the level's cards must be there after the
  // return.
  for (bool takesChest : {false, true}) {
    Player player;
    player.TakesCards = false;
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(1);
    InGame<ILevelStagesController>()->ForcePassToStage(2);
    player.Wait(1);
    auto& bar = player.Services().Get<IExpViewController>();
    bar.AddProgressForKill(100);
    player.Wait(0.4f);
    InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::chest);
    player.WaitFor("the chest's cards", [&] { return player.Sees(Localization::Cards::CHEST); });
    player.Wait(1);
    if (takesChest) {
      player.TakesCards = true;
      player.WaitFor("the level's cards", [&] { return !player.Sees(Localization::Cards::CHEST); });
      // Switched off again at once, or the player would also take the level's cards that come
      // next.
      player.TakesCards = false;
      player.WaitFor("the level's cards", [&] { return player.Sees("Level 2 reached"); });
    }
    player.Kill();
    player.Tap(Localization::Common::CONFIRM);
    player.WaitFor("the level's cards", [&] { return player.Sees("Level 2 reached"); });
  }
}

// The reward is given in the lobby, where no run can use it, so the bar must still be at 0 three
// seconds later and not hold the 100.
TEST(ExperienceTest, OutsideARunThereIsNone) {
  Player player;
  WaitForLobby(player);
  InGame<IGlobalRewardsService>()->ApplyReward({.CurrencyRewards = {{CurrencyType::XP, 100}}});
  player.Wait(3);
  EXPECT_EQ(player.Services().Get<IExpService>().progress(), 0);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
