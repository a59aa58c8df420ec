/*
 * Starts the game against a local sheet server and checks when downloaded tables take effect, when
 * the JSON stays in force and how a typed version is kept. A callback given to the Player or Pilot
 * points the downloader at the fixture's server before the game loads. The tests then wait for the
 * lobby and judge by the game's services, its errors and the requests that the server recorded.
 * Game time and real time run apart here, so waits for the server have to spend both.
 */
#include <gmock/gmock.h>
#include <unistd.h>

#include "Features/AbTest/IAbTestService.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigurationService.hpp"
#include "Tests/Online/SheetServer.hpp"
#include "Tests/Pilot/Pilot.hpp"
#include "Tests/Play/DeveloperSteps.hpp"
#include "packages/builds/BuildEnvironmentConfig.hpp"

namespace Game {
namespace {

struct SheetsPlayTest : testing::Test {
  // The build environment is one shared instance that tests change, so it is started again here,
  // even after an ASSERT has ended the test early.
  ~SheetsPlayTest() override { BuildEnvironmentConfig::Start(false); }

  void Connect(Container& services, int version) {
    services.Get<ConfigSheetDownloader>().Settings = server.Settings();
    for (const ConfigEntry& entry : ConfigRegistry::All())
      entry.SetVersion(services.Get<Preferences>(), version);
  }
  // The game's time runs fast, and the server's doesn't.
  static void WaitForServer(Player& player, const std::function<bool()>& condition) {
    // Up to 1000 rounds spend 250 seconds of game time but only some 5 real seconds. Without the
    // sleep the game's timeouts could pass before the server's thread gets to answer.
    for (int i = 0; i < 1000 && !condition(); ++i) {
      player.Wait(0.25f);
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    ASSERT_TRUE(condition());
  }
  static void WaitForStart(Player& player) {
    WaitForServer(player, [&] { return player.Sees(Localization::MainUI::PLAY); });
  }
  static bool HasEnergyOfSheets(Player& player) {
    return player.Services().Get<IConfigService>().Get<EnergyConfig>().MaxEnergyDefault == 33;
  }

  SheetServer server;
};

TEST_F(SheetsPlayTest, ThePilotWinsTheLevelOfTheSheets) {
  const auto folder =
      std::filesystem::temp_directory_path() / ("armoured-train-sheets-" + std::to_string(getpid()));
  // Declared before the pilot and so destroyed after it: the folder goes only once the game that
  // writes to it is gone.
  ScopeGuard remove([&] { std::filesystem::remove_all(folder); });
  Pilot pilot({.dataFolder = folder, .development = true, .bind = [&](Container& services) {
                 BuildEnvironmentConfig::Instance().ShowConfiguration = true;
                 Connect(services, 1);
               }});
  while (!pilot.IsDone()) {
    pilot.Step();
    if (!Container::Game()) std::this_thread::sleep_for(std::chrono::milliseconds(20));
  }
  PilotReport report = pilot.Finish();
  EXPECT_THAT(report.errors, testing::IsEmpty());
  ASSERT_EQ(report.levels.size(), 1u);
  const PilotRun& run = report.levels[0];
  EXPECT_EQ(run.result, "victory");
  EXPECT_EQ(run.kills, 9);
  EXPECT_GT(run.bossSeconds, 0);
  EXPECT_GE(run.rewards.at("SoftCurrency"), 777);
  EXPECT_TRUE(pilot.Game().Services().Get<IAbTestService>().IsEnabled(AbFeature::ThreatTargeting));
}

TEST_F(SheetsPlayTest, AServerThatFailsLeadsToTheLobbyWithTheJson) {
  using enum SheetServer::Manner;
  std::pair<SheetServer::Manner, std::string> cases[] = {
      {Serves, "connect"}, {NotFound, "404"}, {WebPage, "may not be shared"}, {Silent, "Timeout"}};
  for (const auto& [manner, reason] : cases) {
    server.SetManner(manner);
    Player player(
        [&](Container& services) {
          // Connect assigns the whole Settings, so a changed Origin has to come after it or it
          // would be overwritten.
          Connect(services, 1);
          auto& downloader = services.Get<ConfigSheetDownloader>();
          if (manner == Serves) downloader.Settings.Origin = "http://127.0.0.1:1";  // nobody listens there
          if (manner == Silent) downloader.TimeoutSeconds = 0.1f;
        },
        500, {}, Player::Kind::Developer);
    WaitForStart(player);
    EXPECT_FALSE(HasEnergyOfSheets(player));
    EXPECT_THAT(player.Errors(), testing::Contains(testing::HasSubstr(reason)));
    // Each table has a version chosen, so one dead server must yield exactly one such line per
    // registered table.
    EXPECT_THAT(
        player.Errors(),
        testing::Contains(testing::HasSubstr("its JSON serves")).Times(int(ConfigRegistry::All().size())));
  }
}

TEST_F(SheetsPlayTest, ClosingTheProgramDoesNotWaitForTheDownload) {
  server.SetManner(SheetServer::Manner::Silent);
  std::optional<Player> player(
      std::in_place, [&](Container& services) { Connect(services, 1); }, 500, "", Player::Kind::Developer);
  // Without this wait the player could be closed before a request is under way, and the time
  // measured would prove nothing. The server holds the request until the fixture is destroyed.
  WaitForServer(*player, [&] { return !server.Requests().empty(); });
  const auto before = std::chrono::steady_clock::now();
  player.reset();
  EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::seconds(10));  // a request may take 30
}

TEST_F(SheetsPlayTest, OnlyADevelopmentBuildWithAChosenVersionAsks) {
  // Each case lacks one condition: the first two have version 1 but another build, the third has
  // the development build but -1, which means no version.
  for (auto [kind, version] : {std::pair(BuildEnvironment::Production, 1),
                               {BuildEnvironment::LocalConfig, 1},
                               {BuildEnvironment::Development, -1}}) {
    Player player([&](Container& services) {
      BuildEnvironmentConfig::Instance().BuildEnvironment = kind;
      Connect(services, version);
    });
    WaitForStart(player);
    EXPECT_THAT(server.Requests(), testing::IsEmpty());
    EXPECT_FALSE(HasEnergyOfSheets(player));
  }
}

TEST_F(SheetsPlayTest, ATypedVersionCountsFromTheNextStartAndOutlastsAWipe) {
  // Connect is not used here, since it would set the versions that this test has to type itself.
  Player player(
      [&](Container& services) { services.Get<ConfigSheetDownloader>().Settings = server.Settings(); }, 500,
      {}, Player::Kind::Developer);
  auto version = [&] { return player.Services().Get<Preferences>().GetInt("cfg_ab", -1); };
  auto isSwitched = [&] {
    return player.Services().Get<IAbTestService>().IsEnabled(AbFeature::ThreatTargeting);
  };
  WaitForStart(player);
  TapDebugRow(player, "Build", "Configuration");
  player.Wait(0.5f);
  EXPECT_TRUE(player.Sees("A change counts from the next start."));
  TapNamed(player, "field");
  player.Type("1");
  // The letter must not get into the number: the stored version is still 1 below.
  player.Type("x");
  player.Press(Key::Back);  // closes, although the field has the keyboard, and undoes nothing
  player.Wait(0.5f);
  EXPECT_TRUE(player.NoLongerSees("Accept"));
  EXPECT_EQ(version(), 1);
  // The version is stored by now, but the tables of this run were loaded without it.
  EXPECT_FALSE(isSwitched());

  player.Kill();
  WaitForStart(player);
  EXPECT_TRUE(isSwitched());

  TapDebugRow(player, "Build", "Deletes");
  TapDebugRow(player, "Build", "Delete all");
  player.WaitFor("the end", [&] { return player.HasQuit(); });
  player.Restart();
  WaitForStart(player);
  EXPECT_EQ(version(), 1);

  TapDebugRow(player, "Build", "Configuration");
  player.Tap("Reset");
  EXPECT_EQ(version(), -1);
  EXPECT_TRUE(player.NoLongerSees("1"));
  // A second Show while the dialog is open joins it: its task stays pending, and the one Back
  // below closes the dialog and ends the task.
  Task<> joined = player.Services().Get<IConfigurationService>().Show(true);
  EXPECT_FALSE(joined.IsOver());
  player.Press(Key::Back);
  player.Wait(0.5f);
  EXPECT_TRUE(player.NoLongerSees("Accept"));
  EXPECT_TRUE(joined.IsOver());
  player.Restart();
  WaitForStart(player);
  EXPECT_FALSE(isSwitched());
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
