/*
 * Plays starts of the program over preferences that outlive them, and checks which migrations run,
 * what they write and where a broken chain stops. Save writes a record stamped with a version,
 * Start loads it in a new container and runs the chain, and then Common reads the saved result
 * while Applied reads the log. The stamp is what links two starts: it tells the next one where to
 * go on. Game settings that migrations depend on come from the fake backend and can be left out to
 * make one fail.
 */
#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Features/BoosterButton/BoosterUnlockService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingService.hpp"
#include "Scripts/GeneralServices/GeneralServicesInstaller.hpp"
#include "Scripts/GeneralServices/Migrations/GameVersion.hpp"
#include "Scripts/GeneralServices/Migrations/IMigration.hpp"
#include "Scripts/GeneralServices/Migrations/IMigrationService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"
#include "packages/builds/BuildInfoConfig.hpp"

namespace Game {
namespace {

// Every booster is owned, at level 10 of the player, and there is something for him at each level.
constexpr std::string_view Boosters = R"({"boosters":[{"boosterType":"ghost","unlockedByDefault":true},)"
                                      R"({"boosterType":"drones","unlockedByDefault":true},)"
                                      R"({"boosterType":"plasmaRain","unlockedByDefault":true}]})";
// Two tests leave this table out at first, as the migrations for 1.0.9 and 1.1.2 cannot finish
// without it. It also grants a card for heal, which Boosters does not list, so that the card must
// not turn up in the result.
constexpr std::string_view Reactor =
    R"({"levels":[{"level":1,"cards":2},{"level":2,"cards":4},{"level":3,"cards":6}],"migration":{)"
    R"("levels":[{"level":10,"boosterLevels":{"ghost":3,"plasmaRain":2}}],)"
    R"("rewards":[{"level":5,"reactorTokens":50,"cards":{"ghost":4,"plasmaRain":7,"heal":1}}]}})";

// A third one for 1.1.5.
struct LastMigration : IMigration {
  // Static because Start binds the type and the container makes the object, so a test has no
  // instance to reach. It outlives a test and has to be set back to false.
  static inline bool fails = false;
  std::string_view Version() const override { return "1.1.5"; }
  std::string_view Description() const override { return "last"; }
  void Apply() override {
    if (fails) throw std::runtime_error("broken");
  }
};

struct MigrationTest : testing::Test {
  // One start of the program; what was saved stays for the next.
  void Start() {
    // Gone at the end of Start together with its services, so the next start knows nothing but
    // what reached the preferences.
    Container container("test");
    container.BindExisting<FakeBackend, MirvexBackend>(backend);
    container.BindExisting<Preferences>(preferences);
    ProgressInstaller::Install(container);
    GeneralServicesInstaller::Install(container);
    container.Bind<TowerLevelingService, ITowerLevelingService>();
    container.Bind<BoosterUnlockService, IBoosterUnlockService>();
    container.Bind<LastMigration, IMigration>();
    // Loading comes before Run, since the loaded progress holds the stamp from which the chain
    // goes on.
    container.Get<ILocalSaveService>().Initialize();
    container.Get<ILocalSaveService>().LoadProgress(true);
    container.Get<IMigrationService>().Run();
  }
  // The text in more is put right behind the stamp, so it has to begin with a comma. The whole
  // Common record is replaced.
  void Save(std::string stamp, std::string more = "") {
    preferences.SetText("Common", R"({"MigratedVersion":")" + stamp + "\"" + more + "}");
  }
  // Parses the stored text rather than a live model, so it shows what the next start would find.
  CommonModel Common() { return FromJsonStrictly<CommonModel>(preferences.GetText("Common")); }
  // The versions whose migrations ran, as logged.
  std::string Applied() {
    std::string versions;
    // "] applied " has 10 characters, and the 6 after it are a version with its colon, such as
    // "1.1.5:". This fits versions whose three numbers have one digit each.
    for (const ConsoleLine& line : console.Lines())
      if (size_t at = line.text.find("] applied "); at != line.text.npos)
        versions += line.text.substr(at + 10, 6);
    return versions;
  }

  ConsoleRecorder console;
  Preferences preferences{Preferences::InMemory};
  FakeBackend backend;
  const std::string running = BuildInfoConfig::Instance().BuildAppVersion;
};

TEST_F(MigrationTest, AFreshInstallIsStampedAndItsNextStartAppliesNothing) {
  Start();
  EXPECT_TRUE(console.Has("[Migration] fresh install, stamped " + running + "."));
  Start();
  EXPECT_EQ(Common().MigratedVersion, running);
  EXPECT_EQ(Applied(), "");
}

TEST_F(MigrationTest, EachSaveRunsWhatItHasNotBeenThrough) {
  backend.document.game_settings.booster_balance_config = Boosters;
  backend.document.game_settings.reactor_balance_config = Reactor;
  // A migration runs if its version is above the stamp: 1.1.1 skips its own and begins with 1.1.2.
  // The version 1.1.5 appears three times because three migrations carry it.
  std::pair<std::string, std::string> cases[] = {
      {"", "1.0.9:1.1.1:1.1.2:1.1.5:1.1.5:1.1.5:1.2.1:"},
      {"1.0.9", "1.1.1:1.1.2:1.1.5:1.1.5:1.1.5:1.2.1:"},
      {"1.1.1", "1.1.2:1.1.5:1.1.5:1.1.5:1.2.1:"},
      {"1.1.5", "1.2.1:"},
      {"1.2.1", ""},
      {"9.0.0", ""},
  };
  for (auto& [stamp, applied] : cases) {
    // Applied reads all lines recorded so far, so those of the previous case have to go.
    console.Clear();
    Save(stamp);
    Start();
    EXPECT_EQ(Applied(), applied);
    // A save from a newer program keeps its stamp; 9.0.0 is not lowered to the running version.
    EXPECT_EQ(Common().MigratedVersion, stamp == "9.0.0" ? stamp : running);
  }
}

TEST_F(MigrationTest, TheReactorStartsWithWhatThePlayerHadReached) {
  backend.document.game_settings.booster_balance_config = Boosters;
  backend.document.game_settings.reactor_balance_config = Reactor;
  // Level 10 meets the table's entry for level 10 and lies above the reward's level 5, so both
  // apply.
  preferences.SetText("Battle", R"({"LevelShowNumber":10})");
  Save("1.0.8", R"(,"ReactorData":{"Abilities":{"ghost":{"Level":5,"Cards":1}}})");
  Start();
  ReactorData reactor = Common().ReactorData;
  // The ghost keeps its level 5, as the table's 3 is lower, and its 1 card grows by 4 to 5. The
  // plasmaRain had nothing and gets level 2 with 7 cards; drones are owned but not in the table,
  // so they start at level 1.
  EXPECT_EQ(ToJson(reactor.Abilities),
            R"({"ghost":{"Level":5,"Cards":5,"IsNew":true},"drones":{"Level":1,"Cards":0,"IsNew":false},)"
            R"("plasmaRain":{"Level":2,"Cards":7,"IsNew":false}})");
  EXPECT_EQ(*reactor.CraftCounts.Find(BoosterType::plasmaRain), 6);
  EXPECT_NE(preferences.GetText("Currency").find(R"("ReactorTokens":50)"), std::string::npos);
}

TEST_F(MigrationTest, TheReactorsSlotsAreFilledButForOneUnlessThePlayerChose) {
  using enum BoosterType;
  backend.document.game_settings.reactor_balance_config = Reactor;
  // In the cases without a choice, the filled slots are one fewer than the unlocked boosters, but
  // at least one and at most two: 1 gives 1, 2 gives 1, 3 gives 2 and 5 gives 2. With
  // EquippedInitialized set, the player's own slots stay, even with the first one empty.
  const struct {
    std::vector<BoosterType> unlocked;
    std::string choice;
    std::vector<BoosterType> slots;
  } cases[] = {
      {{ghost}, "", {ghost, none, none}},
      {{ghost, heal}, "", {ghost, none, none}},
      {{ghost, drones, plasmaRain}, "", {ghost, drones, none}},
      {{ghost, drones, plasmaRain, heal, crystals}, "", {ghost, drones, none}},
      {{ghost, drones},
       R"(,"ReactorData":{"Equipped":["none","drones","none"],"EquippedInitialized":true})",
       {none, drones, none}},
  };
  for (const auto& [unlocked, choice, slots] : cases) {
    BoosterBalanceConfig table;
    for (BoosterType type : unlocked)
      table.boosters.push_back({.boosterType = type, .unlockedByDefault = true});
    backend.document.game_settings.booster_balance_config = ToJson(table);
    Save("1.0.8", choice);
    Start();
    EXPECT_EQ(Common().ReactorData.Equipped, slots) << unlocked.size() << " unlocked" << choice;
  }
}

TEST_F(MigrationTest, AFailureStopsTheChainAndIsTriedAgain) {
  Save("1.0.8");
  // The reactor table is absent, so 1.0.9 fails and the stamp remains where it was. The second
  // start, with the table, goes through the whole chain.
  Start();
  EXPECT_TRUE(
      console.Has("[Migration] 1.0.9 <Reactor: booster levels and compensation by reached level> failed, "
                  "chain stopped at 1.0.8."));
  EXPECT_EQ(Common().MigratedVersion, "1.0.8");
  backend.document.game_settings.reactor_balance_config = Reactor;
  Start();
  EXPECT_EQ(Common().MigratedVersion, running);
}

TEST_F(MigrationTest, PlasmaRainWaitsForItsTable) {
  backend.document.game_settings.booster_balance_config = Boosters;
  preferences.SetText("Battle", R"({"LevelShowNumber":10})");
  Save("1.1.1");
  Start();
  EXPECT_EQ(Common().MigratedVersion, "1.1.1");
  // The failed attempt has left nothing half done in the save.
  EXPECT_TRUE(Common().ReactorData.Abilities.empty());
  backend.document.game_settings.reactor_balance_config = Reactor;
  Start();
  EXPECT_EQ(Common().MigratedVersion, running);
  // Just plasmaRain is there, because a save stamped 1.1.1 is past the 1.0.9 migration that gives
  // the other boosters their levels.
  EXPECT_EQ(ToJson(Common().ReactorData.Abilities), R"({"plasmaRain":{"Level":2,"Cards":7,"IsNew":false}})");
}

TEST_F(MigrationTest, ThoseOfOneVersionAreRepeatedTogether) {
  Save("1.1.2");
  // The stamp moves on when all migrations of a version have succeeded. With one of three failing
  // it stays at 1.1.2, and the next start applies all three again, so each has to bear being
  // repeated.
  LastMigration::fails = true;
  Start();
  EXPECT_EQ(Common().MigratedVersion, "1.1.2");
  LastMigration::fails = false;
  console.Clear();
  Start();
  EXPECT_EQ(Applied(), "1.1.5:1.1.5:1.1.5:1.2.1:");
}

TEST_F(MigrationTest, AnUnreadableRecordIsGivenNothingTwice) {
  // The text breaks off inside the stamp. Such a record counts neither as old nor as unmigrated:
  // no migration runs, as its gifts may have been given already, and the running version is
  // stamped.
  preferences.SetText("Common", R"({"MigratedVersion":"1.2)");
  preferences.SetText("Battle", "{}");
  Start();
  EXPECT_EQ(Applied(), "");
  EXPECT_EQ(Common().MigratedVersion, running);
}

TEST_F(MigrationTest, OldRewardNamesAndCountsGo) {
  // In outcomeDrops the old names change and the counts stay: coin_3 becomes SoftCurrency_3 and
  // joins the one there, 2 + 1 = 3, while the unknown x is kept. In rewardDrops the count is cut
  // off, so gem_2 becomes gem, and a bare number such as "3" is dropped.
  Save(
      "1.1.2",
      R"(,"NewsStandStats":{"rewardDrops":{"3":1}},"SlotMachineStats":{)"
      R"("outcomeDrops":{"coin_3":2,"SoftCurrency_3":1,"heal_1":4,"x":1},"rewardDrops":{"gem_2":1,"heal":2}})");
  Start();
  EXPECT_TRUE(Common().NewsStandStats.rewardDrops.empty());
  EXPECT_EQ(ToJson(Common().SlotMachineStats),
            R"({"outcomeDrops":{"SoftCurrency_3":3,"x":1,"HP_1":4},"rewardDrops":{"gem":1,"HP":2}})");
}

TEST_F(MigrationTest, NoAdsBoughtBeforeTicketsStaysWithoutThem) {
  // 0 means that nothing was bought, so the mark must be absent. Any time above it counts as
  // bought, even 5 ticks, which ran out long ago.
  for (auto ticks : {"0", "5"}) {
    preferences.SetText("Shop", R"({"noAdsUntilUtcTicks":)" + std::string(ticks) + "}");
    Save("1.0.9");
    Start();
    EXPECT_EQ(preferences.GetText("Shop").find(R"("noAdsWithoutTickets":true)") != std::string::npos,
              ticks[0] == '5');
  }
}

TEST(GameVersionTest, IsReadFromTexts) {
  // Missing or unreadable parts become 0, blanks around the text are ignored and a fourth part is
  // cut off.
  for (auto [text, version] : {std::pair{"1.2.10", "1.2.10"},
                               {"2.0", "2.0.0"},
                               {"1.x.3", "1.0.3"},
                               {"", "0.0.0"},
                               {" 1.2.3\n", "1.2.3"},
                               {"1.2.3.4", "1.2.3"}})
    EXPECT_EQ(GameVersion::Parse(text).Text(), version);
  // Parts compare as numbers; as text, 1.2.9 would come after 1.10.0.
  EXPECT_LT(GameVersion::Parse("1.2.9"), GameVersion::Parse("1.10.0"));
}

}  // namespace
}  // namespace Game
