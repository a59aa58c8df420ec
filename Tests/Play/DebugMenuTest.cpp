/*
 * Plays the developer menu as a person would, by opening pages, tapping rows and pressing keys,
 * and checks the effect in the services behind it. The fixture starts a developer player, waits
 * for the lobby and, after the test, demands an empty error list, so a test can fail there
 * although its own checks passed. Get asks the player for its services on each call, so lines
 * after a restart should use it again instead of a reference taken earlier. Tests that need
 * another start, such as one without the menu or with a broken table, build their own player.
 */
#include <gmock/gmock.h>

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/Sequence/LevelStagesConfig.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/Stops/StageKinds.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/GeneralServices/Debugging/DataUtility.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Debug/DebugActions.hpp"
#include "Scripts/Modules/Debug/DebugClock.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/BossSteps.hpp"
#include "Tests/Play/DeveloperSteps.hpp"

namespace Game {
namespace {

namespace fs = std::filesystem;
using testing::HasSubstr, testing::IsEmpty, testing::Not;

// Preferences are handed to the player before the game starts, so a derived fixture can begin with
// stored keys of its own. The constructor returns only after the lobby is there, and tests may tap
// at once.
struct DebugMenuTest : testing::Test {
  explicit DebugMenuTest(std::string_view preferences = {})
      : player({}, 500, preferences, Player::Kind::Developer) {
    WaitForLobby(player);
  }
  void TearDown() override { EXPECT_THAT(player.Errors(), IsEmpty()); }

  template <class T>
  T& Get() {
    return player.Services().Get<T>();
  }
  int64_t Coins() { return Get<ICurrencyWallet>().TryGet(CurrencyType::SoftCurrency)->Amount(); }
  int Stage() { return InGame<ILevelProgressService>()->CurrentStageIndex(); }
  // Taps the first tappable thing whose path contains the part, so a short part may hit an earlier
  // match. When there is none, FAIL marks the test as failed but leaves only this helper; the test
  // itself runs on.
  void TapPath(const std::string& part) {
    for (const Tappable& button : FindTappable())
      if (button.path.find(part) != std::string::npos) return player.TapAt(button.place);
    FAIL() << part;
  }

  Player player;
};

// The file is read after a play and a restart, so a key written on the way would show. If it
// couldn't be read, value() would throw, and a missing file can't pass for one without debug keys.
TEST(DebugOptionTest, TheShippedGameHasNoMenuAndWritesNoKey) {
  Player player;
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  EXPECT_FALSE(PlaceOfNamed("debug"));
  player.Restart();
  EXPECT_THAT(ReadFile(Folders::Data() / "preferences.json").value(), Not(HasSubstr("debug_")));
}

// Bound as one more initialiser, it replaces the route table with an empty one while the game
// starts. It keeps the container that is current during its own construction, so it has to be
// built when that is the game's.
struct RouteLost final : IInitializable {
  void Initialize() override { EditTable<LevelStagesConfig>(services) = {}; }
  Container& services = *Container::Current();
};

// The fixture accepts no bindings and waits for a lobby, so the player is built by hand here. The
// failure is awaited first, then the menu has to open on top of it, give the same reason and still
// offer its configuration.
TEST(DebugOptionTest, TheMenuOpensThoughTheChosenTablesHaveNoRoute) {
  Player player([](Container& services) { services.Bind<RouteLost, IInitializable>(); }, 500, {},
                Player::Kind::Developer);
  const std::string reason = "level_stages_config is missing or empty.";
  player.WaitFor("the failure", [&] { return player.Sees("The game can't go on: " + reason); });
  TapNamed(player, "debug");
  player.WaitFor("the reason", [&] { return player.Sees(reason); });
  player.Tap("Configuration");
}

// In the lobby the pause must be over as soon as the rows are pressed. In a run it may take longer
// to end, so there it is awaited.
TEST_F(DebugMenuTest, EveryRowCanBePressedInTheLobbyAndInARun) {
  PressEveryDebugRow(player);
  EXPECT_FALSE(Get<TimeScaleService>().IsGamePaused());
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  PressEveryDebugRow(player);
  player.WaitFor("the end of all pauses", [&] { return !Get<TimeScaleService>().IsGamePaused(); });
}

TEST_F(DebugMenuTest, AGrantTakesANumberAndIgnoresRubbish) {
  OpenDebugPage(player, "Giveout");
  // The first text makes the amount 1234. The other two, a word and a number that is too long,
  // must leave it at that.
  for (const char* text : {"1234", "lots", "99999999999999"}) {
    TapPath("SoftCurrency/row/field");
    // An ASSERT, since typing without a focused field would change nothing and the last two texts
    // would pass for the wrong reason.
    ASSERT_TRUE(TextField::Focused());
    player.Type(text);
    player.Press(Key::Enter);
    player.Wait(2);
    EXPECT_EQ(Coins(), 1234) << text;
  }
}

TEST_F(DebugMenuTest, ADayForwardsBringsEnergyAndRewardAndSurvivesARestart) {
  TapDebugRow(player, "Giveout", "Reset energy");
  EXPECT_EQ(Get<IEnergyService>().Amount(), 0);
  auto& daily = Get<IDailyRewardsService>();
  // Clearing the stored data makes a reward claimable whatever came before. Claiming it at once
  // uses it up, so the claim seen later can only come from the day that was added.
  Get<ICommonProgress>().Model().DailyRewardsData = {};
  daily.CompleteClaim(daily.TryClaim().value());
  const int64_t before = Get<RichDateTime>().Now();
  OpenDebugPage(player, "Build");
  TapPath("/Day/");
  player.WaitFor("the energy", [&] { return Get<IEnergyService>().IsFull(); });
  EXPECT_TRUE(daily.IsClaimAvailable());
  player.Restart();
  WaitForLobby(player);
  // The tolerance of 0.01 day is 14.4 minutes, room enough for the waits and the restart. An
  // offset lost in the restart would give nearly 0 instead of 1.
  EXPECT_NEAR(double(Get<RichDateTime>().Now() - before) / RichDateTime::TicksPerDay, 1, 0.01);

  // Energy is spent while the clock is five years off, then the clock is set right. With 5 the
  // moment of spending lies in the future afterwards, with -5 far in the past; in both cases the
  // next energy must be less than an hour away.
  for (int years : {5, -5}) {
    auto& calendar = Get<RichDateTime>();
    calendar.SetLocal(DateTimeTool::Step(calendar.Now(), DateTimeTool::Year, years));
    player.Wait(1);
    Get<IEnergyService>().TrySpend(1);
    calendar.ResetTime();
    player.Wait(1);
    EXPECT_LT(Get<IEnergyService>().SecondsUntilNextEnergy(), 3600) << years;
  }
}

TEST_F(DebugMenuTest, AJumpEndsTheCardsAndLeadsToALevelThatIsWon) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  // With this off nobody picks a card, so only the jump can close the offer and end its pause.
  player.TakesCards = false;
  Wait offer = InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::expLevelUp);
  player.Wait(1);
  TapDebugRow(player, "Stages", "Next stage:");
  EXPECT_EQ(Stage(), 1);
  EXPECT_FALSE(InGame<ICardChoicePanelController>()->IsShown());
  EXPECT_FALSE(Get<TimeScaleService>().IsGamePaused());

  player.TakesCards = true;
  Get<ForcePassLevelHandler>().InvokePass();
  // The loop gives up quietly after sixty waits of a second. The level number below decides
  // whether the level was won.
  for (int second = 0; second < 60 && !player.Sees(Localization::LevelResult::COMPLETE); ++second)
    player.Wait(1);
  EXPECT_EQ(Get<IGeneralProgressService>().LevelShowNumber(), 2);
}

TEST_F(DebugMenuTest, AJumpToTheBossStopsTheTrainBeforeHim) {
  player.Tap(Localization::MainUI::PLAY);
  const TowerMover& train = *InGame<ITowerHolder>()->Tower->Mover;
  // The train has to be moving, or standing still after the jump would prove nothing.
  player.WaitFor("the drive", [&] { return train.GetCurrentVelocityX() > 5; });
  Get<ForcePassLevelHandler>().InvokePassToBoss();
  auto* stage = RunningStage<BossStageController>();
  ASSERT_TRUE(stage);
  // Taken right after the jump, so rolling on by more than 0.1 until the boss is ready fails the
  // test.
  const float place = train.Object().Position().x;
  player.WaitFor("the boss", [&] { return stage->Boss()->IsReady(); });
  EXPECT_NEAR(train.Object().Position().x, place, 0.1f);
}

// Visits one configured stop of each kind that has a controller, lets it open what it will, and
// jumps on. Each time the stage must advance, the windows must return to the usual ones and no
// pause may remain. At the end the train is hit deadly, and while that death is pending a jump
// must change nothing.
TEST_F(DebugMenuTest, AJumpClosesWhatAnyStopHasOpenButWaitsForARevive) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  PreventLevelUps(player.Services());
  auto windows = [&] {
    std::vector<std::string> names;
    for (const OpenedWindow& window : Get<IWindowRegistry>().OpenedWindows())
      if (window.ViewName != ViewName::LootFlightPanel) names.push_back(EnumName(window.ViewName));
    return names;
  };
  // Must be taken before the first stop, as it is the measure for both "something has opened" and
  // "all is closed again".
  const std::vector<std::string> usual = windows();
  Get<IBattleProgress>().Model().DeathBlockIds = {7};
  player.TakesCards = false;
  player.AtStops.reset();
  for (const StageKind& kind : AllStageKinds()) {
    // The boss has a test of his own above. Kinds without a configuration or controller can't be
    // driven to.
    if (kind.configs.empty() || kind.type == StageType::boss || !kind.controller) continue;
    SCOPED_TRACE(EnumName(kind.type));
    DriveToStop(kind.configs[0].first);
    const int stop = Stage();
    // Ends when a window opens, when the stage moves on by itself or after fifteen seconds. A stop
    // that opens nothing is no failure.
    for (int second = 0; second < 15 && windows() == usual && Stage() == stop; ++second) player.Wait(1);
    player.Wait(2);
    Get<ForcePassLevelHandler>().InvokePassToNextStage();
    player.Wait(2);
    // Greater rather than exactly one more, because the stage may already have moved on before the
    // jump.
    EXPECT_GT(Stage(), stop);
    player.WaitFor("a free road",
                   [&] { return windows() == usual; });  // news of a passenger end by themselves
    ASSERT_FALSE(Get<TimeScaleService>().IsGamePaused());
  }
  const int stage = Stage();
  HitTrainDeadly();
  player.Wait(1);
  ASSERT_TRUE(InGame<IPlayerDeathPendingService>()->IsDeathPending());
  Get<ForcePassLevelHandler>().InvokePassToBoss();
  EXPECT_EQ(Stage(), stage);
}

TEST_F(DebugMenuTest, TheFloatingButtonSkipsAStageAndStaysWhereItWasDragged) {
  // Throws when there is no button, since FAIL can't be used in a function that returns a value.
  // The menu's own row begins with "Next stage:" and so isn't taken for the button, whose text
  // begins with "Next:".
  auto placeOfButton = [&] {
    for (const Tappable& button : FindTappable())
      if (button.text.starts_with("Next:") || button.text == "Last stage") return button.place;
    throw std::runtime_error("there is no floating button");
  };
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  TapDebugRow(player, "Stages", "Pin");
  player.Press(Key::Back);
  player.Tap("Next:");
  EXPECT_EQ(Stage(), 1);
  const Vec2 before = placeOfButton(), way{-60, -90};
  player.Drag(before, before + way);
  const Vec2 after = placeOfButton();
  EXPECT_NEAR((after - before - way).Length(), 0, 3);
  // The release at the end of a drag must not count as a tap, which would have skipped to stage 2.
  EXPECT_EQ(Stage(), 1);
  // The first press unpins the button and the second pins it again; it must come back where it was
  // dragged.
  TapDebugRow(player, "Stages", "Pin");
  player.Tap("Pin");
  player.Press(Key::Back);
  EXPECT_NEAR((placeOfButton() - after).Length(), 0, 1);

  // The button is dragged to 10 from the edge at y = 0 in a window 1300 high, which then loses
  // 300. It must be moved back inside rather than keep a place beyond the edge.
  player.Resize(540, 1300);
  player.Drag(placeOfButton(), {270, 10});
  player.Resize(540, 1000);
  player.Wait(0.1f);
  EXPECT_GT(placeOfButton().y, 0);
}

TEST_F(DebugMenuTest, TheSpeedPanelIsTakenOutByALongPressAndPutBack) {
  OpenDebugPage(player, "Stages");
  player.ScrollTo("Speed: hold here to take it out");
  player.Wait(0.3f);
  const Vec2 handle = *PlaceOfNamed("handle");
  Input& input = Get<App>().Input();
  // The press is made by hand because it has to last: only holding the handle for about a second
  // takes the panel out.
  input.PointerDown(handle);
  player.Wait(1.1f);
  input.PointerUp(handle);
  player.Wait(0.1f);
  ASSERT_TRUE(player.Sees("Speed: drag up or down"));
  player.Press(Key::Back);  // it stays without the menu
  const Vec2 out = *PlaceOfNamed("handle");
  player.Drag(out, out + Vec2{40, -80});
  // The pointer moves by 40 sideways and -80 in height, but the panel follows in height only, so 0
  // and -80 are expected.
  EXPECT_NEAR((*PlaceOfNamed("handle") - out - Vec2{0, -80}).Length(), 0, 3);
  player.Tap("×2");
  EXPECT_EQ(Get<TimeScaleService>().GetCurrentSpeed(), 2);
  Get<TimeScaleService>().ChangeGameSpeed(1);  // as a lesson does when it ends
  // The speed was changed past the menu here, and the menu must take over the 1 instead of keeping
  // its own 2.
  EXPECT_EQ(Get<DebugActions>().TimeScale(), 1);
  player.Tap("×1");
  player.Tap("Put back");
  EXPECT_FALSE(PlaceOfNamed("handle"));
}

TEST_F(DebugMenuTest, TheChosenPassengerAndBuffAreChanged) {
  OpenDebugPage(player, "Passengers");
  // A tap on the choice now shown opens the list, and the next tap picks from it. Buff, rarity and
  // language are chosen in the same way below.
  player.Tap("barman");
  player.Tap("thor");
  EXPECT_TRUE(player.Sees("locked"));
  // Index 1 is the second field from the top. The level entered counts from 0 while the label
  // counts from 1, so 5 is shown as "lvl 6".
  FillField(player, 1, "5");
  player.Tap("Set level");
  EXPECT_TRUE(player.Sees("unlocked | lvl 6 | cards 0"));
  EXPECT_EQ(Get<IPassengerCollectionService>().GetLevel(PassengerType::thor), 5);
  player.Press(Key::Back);

  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  OpenDebugPage(player, "Buffs");
  player.Tap("heal");
  player.Tap("maxHp");
  player.Tap("rarity 0");
  player.Tap("rarity 2");
  // Read before the buff is given, as the gain in health is judged against it.
  const float before = TrainBody().HealthComponent().FullHealth();
  player.Tap("Give");
  ASSERT_EQ(InGame<IBuffService>()->GetExistBuffs().size(), 1u);
  EXPECT_EQ(InGame<IBuffService>()->GetExistBuffs()[0]->RuntimeData->LevelIndex, 2);
  EXPECT_GT(TrainBody().HealthComponent().FullHealth(), before);
}

TEST_F(DebugMenuTest, ASliderReportsItsWayAndItsEnd) {
  Slider& slider = AddSlider(Get<InGameDebugService>().OverlayRoot(), 0, 10).Center();
  auto& control = slider.Object().Add<SliderController>();
  auto& number = AddText(Get<InGameDebugService>().OverlayRoot(), ToolText, "")
                     .Size({300, 80})
                     .CenterY(200)
                     .Object()
                     .Add<SliderTextNumSetter>();
  int moves = 0;
  float end = -1;
  // Only this handler writes the number, so "10.00" at the end shows that the last move reported
  // the full value too, not just the end of the drag.
  control.DragMoved.Always([&](float value) { ++moves, number.SetNum(value); });
  control.DragEnded.Always([&](float value) { end = value; });
  player.Wait(0.1f);
  const Vec2 middle = slider.Object().Get<UIRect>().AreaInWindow().Center();
  // From the middle, 200 to the right is enough to reach the end of the slider, hence 10.
  player.Drag(middle, middle + Vec2{200, 0});
  EXPECT_GT(moves, 1);
  EXPECT_EQ(end, 10);
  EXPECT_TRUE(player.Sees("10.00"));
}

TEST_F(DebugMenuTest, AnotherLanguageComesWithTheNextStart) {
  OpenDebugPage(player, "Build");
  player.Tap("en");
  player.Tap("de");
  // Picking a language ends the game, and the new one holds from the next start.
  player.WaitFor("the end", [&] { return player.HasQuit(); });
  player.Restart();
  WaitForLobby(player);
  EXPECT_EQ(Get<Mirvex>().GetFullCurrentLanguage(), "de");
}

// Both deletes may remove the plain file crosspromo_a but not a link, a folder or a file of
// another name, even where the name begins alike. They differ in the progress: 777 coins outlive
// "Delete cache" but not "Delete all".
TEST_F(DebugMenuTest, DeletesTakeOnlyWhatTheGameHasMade) {
  const fs::path data = Folders::Data();
  for (const char* row : {"Delete cache", "Delete all"}) {
    Get<ICurrencyWallet>().TryGet(CurrencyType::SoftCurrency)->SetAmount(777);
    for (const char* file : {"crosspromo_a", "letter.txt", "test-store.json", "crosspromo_folder/picture"})
      WriteFileSafely(data / file, "[]");
    // The link survives the first round, and create_symlink throws when the name is taken.
    fs::remove(data / "crosspromo_link");
    fs::create_symlink(data / "letter.txt", data / "crosspromo_link");
    TapDebugRow(player, "Build", "Deletes");
    player.ScrollTo(row);
    player.Tap(row);
    player.WaitFor("the end", [&] { return player.HasQuit(); });
    player.Restart();
    WaitForLobby(player);
    EXPECT_FALSE(fs::exists(data / "crosspromo_a"));
    // exists follows links, so the check of crosspromo_link also needs letter.txt, its target, to
    // be there.
    for (const char* file : {"crosspromo_link", "letter.txt", "test-store.json", "crosspromo_folder/picture"})
      EXPECT_TRUE(fs::exists(data / file)) << file;
    EXPECT_EQ(Coins() == 777, row == std::string("Delete cache"));
  }
}

TEST_F(DebugMenuTest, KeysCheatOnlyWhenActivatedAndNotWhileTyping) {
  const int64_t before = Coins();
  player.Press(Key::C);
  EXPECT_EQ(Coins(), before);
  Get<InGameDebugService>().ActivateInput();
  player.Wait(0.1f);
  player.Press(Key::C);
  EXPECT_EQ(Coins(), before + 1'000'000);
  player.Press(Key::D);
  player.Tap("Giveout");
  TapPath("Gem/row/field");
  // The field has the focus now, so C is typing and the coins stay as they were.
  player.Press(Key::C);
  EXPECT_EQ(Coins(), before + 1'000'000);

  // Enter leaves the field first, or the D after it would count as typing too.
  player.Press(Key::Enter);
  player.Press(Key::D);
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  player.Press(Key::K);
  player.WaitFor("the fall", [] { return !TrainBody().IsAlive(); });
}

// Starts with stored values that can't be used as they are: broken text, a number beyond the range
// of a double (1e999), and the largest int64_t as clock offset, to which no positive time can be
// added without overflow.
struct DamagedDebugKeysTest : DebugMenuTest {
  DamagedDebugKeysTest()
      : DebugMenuTest(R"({"debug_stage_skip_button_pinned_key": "{", "debug_stage_skip_button_x_key": "x",
          "debug_stage_skip_button_y_key": "1e999", "debug_date_time_offset_ticks": "9223372036854775807",
          "debug_console_key": "[]", "debug_ads_state_key": "7 7", "debug_analytics_key": ""})") {}
};

TEST_F(DamagedDebugKeysTest, GiveTheDefaultsAndTheConsoleShowsTheLog) {
  TapDebugRow(player, "Stages", "Pin");
  TapDebugRow(player, "Build", "Console");
  player.Press(Key::Back);
  // A warning and not an error, because "Errors: 0" below and the fixture's last check both demand
  // that no error was logged.
  Console::Warning("a line for the console");
  player.Tap("a line for the console");
  player.Tap("Back");
  player.Tap("Save logs");
  // The name of the saved file isn't known here, so any .txt in the data folder that holds the
  // line will do. The extension is tested first, which keeps other entries from being read.
  EXPECT_TRUE(std::ranges::any_of(fs::directory_iterator(Folders::Data()), [](const auto& file) {
    return file.path().extension() == ".txt" &&
           ReadFile(file.path()).value().find("a line for the console") != std::string::npos;
  }));
  player.Tap("Fold");
  EXPECT_TRUE(player.Sees("Errors: 0"));
}

TEST(DebugNumbersTest, MonthsKeepTheirDayAsFarAsTheyCanAndSizesHaveTwoDecimals) {
  // Ticks count from 1 January of year 1, so 30 days later is the 31st. February of that year has
  // 28 days, and the step stops there instead of running into March.
  const int64_t lastOfJanuary = 30 * RichDateTime::TicksPerDay;
  EXPECT_THAT(DateTimeTool::Split(DateTimeTool::Step(lastOfJanuary, DateTimeTool::Month, 1)),
              testing::ElementsAre(1, 2, 28, 0, 0, 0));
  // 1536 / 1024 = 1.5, written with two decimals.
  EXPECT_EQ(SizeUtilities::SizeSuffix(1536, 1), "1.50 KB");
}

}  // namespace
}  // namespace Game
