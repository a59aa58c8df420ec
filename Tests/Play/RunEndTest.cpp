/*
 * Checks how a run ends, whether it is won, lost, left, cut off by a kill or unable to begin, and
 * what the result, the lobby and the battle's model hold afterwards. The fixture has a run going
 * before the body of its test starts; the test then jumps to a stage, kills the train or gives up,
 * and waits for a text or a panel before it looks. Several cases turn on the moment when the coins
 * enter the received rewards, because from then on the level counts as won. The tests at the end
 * build their own players, to break a start and to compare window shapes.
 */
#include <SDL.h>
#include <gmock/gmock.h>

#include "Engine/App/App.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Graphics/Camera.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/LevelCamera/ParallaxLayerLabel.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/PlayerTower/Templates/TowerTemplates.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Infrastructure/StateMachine/GymGameState.hpp"
#include "Scripts/Infrastructure/StateMachine/MainStateMachine.hpp"
#include "Scripts/Modules/Kinds/PageId.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Tests/Play/Steps.hpp"
#include "Tests/Scripts/Modules/Progress/RecordCases.hpp"

namespace Game {
namespace {

// The constructor taps PLAY, so each test of this fixture begins one second into the first battle
// of a new player.
struct RunEndTest : testing::Test {
  RunEndTest() {
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(1);
  }
  bool Hears(std::string_view sound) {
    return std::ranges::count(player.Services().Get<SfxPlayer>().Playing(), sound, &SoundController::Key);
  }
  // Asks for the model anew at each call, so tests can use it before and after Kill without
  // holding a reference across it.
  BattleModel& Battle() { return player.Services().Get<IBattleProgress>().Model(); }
  void RideUntilPaid() {
    // Looks every tenth of a second, for at most 30 seconds, so that the test goes on right after
    // the payment and before the victory is shown. It returns without an error if no coins come;
    // the checks of the caller have to notice that.
    InGame<ILevelStagesController>()->ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex());
    for (int tenth = 0;
         tenth < 300 && !std::ranges::count(Battle().ReceivedLevelRewards, LevelRewardPart::Coins); ++tenth)
      player.Wait(0.1f);
  }
  void ExpectVictory() {
    // Expects the step from level 1 to level 2, so it fits the first win of a player and no later
    // one.
    player.Wait(8);
    player.WaitFor("the victory", [&] { return player.Sees(Localization::LevelResult::COMPLETE); });
    EXPECT_EQ(player.Services().Get<IGeneralProgressService>().LevelShowNumber(), 2);
  }
  void WaitForOpenLobby() {
    // PLAY can already be seen while the final curtain is still shown, so both are asked for.
    player.WaitFor("the lobby", [&] {
      return player.Sees(Localization::MainUI::PLAY) && !InGame<IGameUIHolder>()->FinalCurtain->IsShown();
    });
  }

  Player player;
};

TEST_F(RunEndTest, APaidLevelIsWonThoughThePlayerLeaves) {
  RideUntilPaid();
  InGame<IEndAttemptService>()->EndAttempt();
  ExpectVictory();
}

// Only a developer's build has a sandbox to go to.
TEST_F(RunEndTest, AResultGoesWithTheSceneOfItsRun) {
  // Leaving during the first battle shows no result, so the run moves on a stage before it is
  // given up.
  InGame<ILevelStagesController>()->ForcePassToStage(1);
  player.Wait(1);
  GiveUp(player);
  player.WaitFor("the result", [&] { return player.Sees(Localization::Common::CONFIRM); });
  player.Services().Get<MainStateMachine>().EnterState<GymGameState>();
  WaitForLobby(player);
  EXPECT_TRUE(player.NoLongerSees(Localization::Common::CONFIRM));
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST_F(RunEndTest, APaidLevelIsWonThoughTheProgramIsKilled) {
  RideUntilPaid();
  player.Kill();
  // The victory is looked for after the kill, so it has to come from what was stored by the time
  // of the payment.
  ExpectVictory();
}

// The victory's music and the sound of the train's way out begin together, a moment after it has set off.
TEST_F(RunEndTest, WhoLeavesAtTheOpenGateHearsNoVictory) {
  InGame<ILevelStagesController>()->ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex());
  auto trainX = [] { return TrainBody().Object().Position().x; };
  player.Wait(1);
  float last = 0;
  // The exchange returns the position of the look before and stores the present one, so this holds
  // once two looks in a row find the train at the same x. After that, last is the place of the
  // halt, and any greater x means that the train has set off.
  player.WaitFor("the halt", [&] { return std::exchange(last, trainX()) == trainX(); });
  player.WaitFor("the way out", [&] { return trainX() > last; });
  InGame<IEndAttemptService>()->EndAttempt();
  player.Wait(0.5f);
  EXPECT_FALSE(Hears("TrainMovementFinal"));
  // Four seconds after leaving, the result must be a defeat and no coins may have been paid.
  player.Wait(3.5f);
  EXPECT_TRUE(player.Sees(Localization::LevelResult::DEFEAT));
  EXPECT_EQ(std::ranges::count(Battle().ReceivedLevelRewards, LevelRewardPart::Coins), 0);
}

TEST_F(RunEndTest, NoEmptyRoadIsLeftBetweenTheTrainAndItsVictory) {
  InGame<ILevelStagesController>()->ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex());
  const ICameraService& camera = player.Services().Get<ICameraService>();
  player.WaitFor("the empty road", [&] {
    return TrainBody().Object().Position().x + TrainMeasures::Hubs[0] > camera.MaxWorldXPos();
  });
  // Counted from the moment when this point of the train has passed the edge of the camera's view,
  // the victory has 0.3 seconds to appear.
  player.Wait(0.3f);
  EXPECT_TRUE(player.Sees(Localization::LevelResult::COMPLETE));
}

TEST_F(RunEndTest, ALostRunLeavesNothingToTheNextThoughTheProgramIsKilledAtItsResult) {
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  // Moves three values away from the 0, 0 and 1 that the next run should find, so the checks after
  // the kill can tell that they were reset.
  Battle().LastBossSavedHp = 50;
  Battle().MaxDeathLevelCount = Battle().ResourceSpawnSpeedLevel = 3;
  GiveUp(player);
  player.WaitFor("the result", [&] { return player.Sees(Localization::LevelResult::DEFEAT); });
  player.Kill();
  WaitForLobby(player);
  EXPECT_EQ(Battle().LastBossSavedHp, 0);
  EXPECT_EQ(Battle().MaxDeathLevelCount, 0);
  EXPECT_EQ(Battle().ResourceSpawnSpeedLevel, 1);
}

// A value that only its run needs ends in ReviveService::ForgetCheckpoint.
TEST_F(RunEndTest, ALostRunLeavesNoneOfItsValuesToTheNext) {
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  // Fills the model from the record case, so that a value which the end of the run does not reset
  // differs from the fresh model below.
  ASSERT_TRUE(player.Services().Get<IBattleProgress>().Read(
      std::ranges::find(RecordCases, "Battle", &RecordCase::name)->filled));
  BattleModel fresh;  // but for what stays: the levels, the gems that they have paid, and loot
  fresh.LevelShowNumber = Battle().LevelShowNumber;
  fresh.ReceivedLevelRewards = {LevelRewardPart::Gems};
  fresh.LootOnRoad = Battle().LootOnRoad;
  TrainBody().ForceKill();
  player.Tap(Localization::Common::CONFIRM);
  WaitForLobby(player);
  // Copied only now, because this part stays with the player and may still change while the run
  // ends.
  fresh.GeneralProgressData = Battle().GeneralProgressData;
  // Comparing the JSON covers all that is written to it, so a value added to the model later is
  // checked too, unless it is exempted above.
  EXPECT_EQ(ToJson(Battle()), ToJson(fresh));
}

TEST_F(RunEndTest, ADefeatInTheFirstBattleIsToldUnlessThePlayerLeaves) {
  HitTrainDeadly();
  player.WaitFor("the defeat", [&] { return player.Sees(Localization::LevelResult::DEFEAT); });
  EXPECT_TRUE(Hears("CoinLose"));
  player.Wait(1.5f);
  EXPECT_TRUE(player.Sees(Localization::LevelResult::DEFEAT));
  // No CONFIRM is tapped here: after a defeat in the first battle the lobby has to open by itself.
  WaitForOpenLobby();
  player.Wait(0.5f);

  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  GiveUp(player);
  // The check sits inside the condition and runs at each look, so a defeat that shows up only
  // briefly on the way to the lobby is caught as well.
  player.WaitFor("the lobby", [&] {
    EXPECT_FALSE(player.Sees(Localization::LevelResult::DEFEAT) || Hears("CoinLose"));
    return player.Sees(Localization::MainUI::PLAY);
  });
}

TEST_F(RunEndTest, NothingOfTheRoadIsLeftInTheLobby) {
  GiveUp(player);
  // Waits for the panel itself, so that the two checks meet the first moment of the lobby, when a
  // fading road would still be seen.
  player.WaitFor("the lobby", [] { return InGame<IGameUIHolder>()->PreLevelPanel->IsShown(); });
  EXPECT_EQ(InGame<IGameUIHolder>()->GamePanel->Object().Get<UIGroup>().Alpha, 0);
  EXPECT_EQ(Camera::Main()->Lead, Vec2());
}

// Its pictures come while the player reads his result.
TEST_F(RunEndTest, TheLobbyIsBackWithinASecondThoughItsPicturesComeLate) {
  Pictures::LoadAfter(20);
  auto secondsToLobby = [this](std::string_view result) {
    player.WaitFor("the result", [&] { return player.Sees(result); });
    player.Wait(1);
    // Unscaled time also runs while the game's own time is slowed or stopped, so the second is one
    // that the player feels.
    const double start = player.World().Clock().UnscaledTime();
    player.Tap(Localization::Common::CONFIRM);
    WaitForOpenLobby();
    return player.World().Clock().UnscaledTime() - start;
  };
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  GiveUp(player);
  EXPECT_LE(secondsToLobby(Localization::LevelResult::DEFEAT), 1);
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  RideUntilPaid();
  EXPECT_LE(secondsToLobby(Localization::LevelResult::COMPLETE), 1);
  // The delay is not tied to this player, so it is taken back for the tests that follow.
  Pictures::LoadAfter(0);
}

TEST_F(RunEndTest, NobodyLeavesTheLobbyWhileItMovesOnToTheNextRoute) {
  RideUntilPaid();
  ExpectVictory();
  player.Tap(Localization::Common::CONFIRM);
  WaitForOpenLobby();
  player.Wait(0.3f);  // until the curtain has gone
  KestrowPreLevelPanel& lobby = *InGame<IGameUIHolder>()->PreLevelPanel;
  auto tapArsenal = [&] {
    player.TapAt(lobby.toolbarGroup->GetButtonTransform(PageId::Inventory)->AreaInWindow().Center());
    player.Wait(0.2f);
    return lobby.CurrentPageId();
  };
  // The same tap is tried twice. Half a second after the lobby has opened the page must still be
  // Battle, and a good second later the arsenal must open.
  EXPECT_EQ(tapArsenal(), PageId::Battle);
  player.Wait(1);
  EXPECT_EQ(tapArsenal(), PageId::Inventory);
}

TEST_F(RunEndTest, ThePauseGreetsAPlayerWhoComesBackToTheWindow) {
  player.Services().Get<App>().OnFocus(false);
  player.Wait(0.5f);
  player.Services().Get<App>().OnFocus(true);
  player.Wait(0.5f);
  EXPECT_TRUE(player.Sees(Localization::Pause::RESUME));
}

TEST_F(RunEndTest, TheScreenMaySleepUnlessARunMoves) {
  EXPECT_FALSE(SDL_IsScreenSaverEnabled());
  player.Services().Get<App>().OnFocus(false);
  // Read without a wait, so the call that takes the focus away must change the setting itself.
  EXPECT_TRUE(SDL_IsScreenSaverEnabled());
  player.Services().Get<App>().OnFocus(true);
  player.Wait(0.5f);
  // The focus is back but the pause is still open, so the screen may sleep until RESUME is tapped.
  EXPECT_TRUE(SDL_IsScreenSaverEnabled());
  player.Tap(Localization::Pause::RESUME);
  player.Wait(0.5f);
  EXPECT_FALSE(SDL_IsScreenSaverEnabled());
  GiveUp(player);
  WaitForLobby(player);
  EXPECT_TRUE(SDL_IsScreenSaverEnabled());
}

TEST(BrokenRunTest, ARunThatCannotBeginLeadsBackToTheLobby) {
  Player player;
  WaitForLobby(player);
  // Throws only when gameplay begins, so the way back to the lobby is not disturbed by the same
  // listener.
  Connection fault = player.Services().Get<IGameContextService>().OnGameplayChanged.Connect([](bool plays) {
    if (plays) throw std::runtime_error("a broken gun");
  });
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the fault", [&] { return !player.Errors().empty(); });
  // Without this the second start would fail like the first. The final check allows just the one
  // error, so the recovery may not add another.
  fault.Disconnect();
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("a battle", [&] { return player.Sees(Localization::Stats::EXP); });
  EXPECT_THAT(player.Errors(), testing::ElementsAre(testing::HasSubstr("a broken gun")));
}

TEST(WindowShapeTest, OneSeedGivesOneBattle) {
  auto healthAfterABattle = [](int width, int height) {
    Player player;
    player.Resize(width, height);
    player.Tap(Localization::MainUI::PLAY);
    player.TakesCards = false;
    player.Wait(20);
    HealthComponent& health = TrainBody().HealthComponent();
    // Health and game time are compared exactly, so a window shape that shifted a single step of
    // the fight would show.
    return std::pair(float(health.Health()), player.World().Clock().GameTime());
  };
  EXPECT_EQ(healthAfterABattle(270, 600), healthAfterABattle(960, 540));
}

TEST(WindowShapeTest, ThePlaceReachesTheLeftEdgeOfAWindowThatGrows) {
  Player player;
  player.Resize(270, 600);
  player.Tap(Localization::MainUI::PLAY);
  for (int second = 0; second < 8; ++second) {  // the layers fall behind at speeds of their own
    // The layers move on for a second in the narrow window and are checked right after it grows,
    // with no wait between, so they must already reach the new left edge.
    player.Resize(270, 600);
    player.Wait(1);
    player.Resize(1920, 540);
    const float edge = Camera::Main()->WindowToWorld({}).x;
    for (ParallaxLayerLabel* layer :
         InGame<ILevelContext>()->CurrentLevel->Object().FindAllBelow<ParallaxLayerLabel>())
      EXPECT_LE(layer->firstSpriteRenderer->WorldBounds().min.x, edge) << layer->Object().Name;
  }
}

}  // namespace
}  // namespace Game
