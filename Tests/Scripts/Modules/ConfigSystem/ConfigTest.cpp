/*
 * Checks how the texts of remote settings become typed tables. The tests write a text into the
 * document of a fake backend, ask the config service or the A/B service for the result and look at
 * the console. A defective text must give the defaults and one error instead of an exception. The
 * last test swaps the fake for the local backend and reads the tables that ship.
 */
#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Features/AbTest/AbTestService.hpp"
#include "Features/Reactor/ReactorBalanceConfig.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigCompression.hpp"
#include "Scripts/Modules/ConfigSystem/RemoteConfigService.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"

namespace Game {
namespace {

struct ConfigTest : testing::Test {
  ConfigTest() {
    container.BindExisting<FakeBackend, MirvexBackend>(backend);
    container.Bind<Mirvex>();
    container.Bind<RemoteConfigService, IConfigService>();
    container.Bind<AbTestService, IAbTestService>();
  }
  ConsoleRecorder console;
  // Declared before the container, which only refers to it, so it is still there when the
  // container is destroyed.
  FakeBackend backend;
  Container container{"test"};
  // An alias into the backend's document: what a test assigns here is what the services read.
  MirvexGameConfig& json = backend.document.game_settings;
};

// {"flags":[{"name":"NoReactor","enabled":true}]}
#define PACKED "H4sIAAAAAAACA6tWSstJTC9WsoquVspLzE1VslLyyw9KTUwuyS9S0lFKzUtMyklNUbIqKSpNrY2tBQCGuUoWLwAAAA=="

// The first two cases belong together: names match without regard to case, the first entry of a
// name decides, and a missing "enabled" means false. An object counts as packed only if "Packed"
// is its sole key and holds a text; otherwise it is an ordinary table without flags. One bad entry
// rejects the whole table, so flags[1] also costs the good flags[0]. Replacing four characters by
// "AAAA" keeps the text valid Base64, so the damage has to be noticed while unpacking.
TEST_F(ConfigTest, TablesAreReadPlainAndPackedAndDefectiveOnesHaveTheirDefaults) {
  struct {
    std::string text;
    bool isOn;
    std::string_view error;
  } cases[] = {
      {R"({"flags":[{"name":"noreactor","enabled":true},{"name":"NoReactor"}],"more":1})", true, ""},
      {R"({"flags":[{"name":"NoReactor"},{"name":"NoReactor","enabled":true}]})", false, ""},
      {"\n " PACKED "\n", true, ""},
      {R"( {"Packed": ")" PACKED R"("} )", true, ""},
      {R"({"Packed":")" PACKED R"(","more":""})", false, ""},
      {ConfigCompression::Pack(R"({"flags":[{"name":"NoReactor","enabled":true}]})"), true, ""},
      {R"({"Packed":5})", false, ""},
      {"", false, "Remote config <AbTestConfig> is null or empty"},
      {"null", false, "Remote config <AbTestConfig> is null"},
      {R"({"flags":[{"name":"NoReactor","enabled":true},{"name":3}]})", false,
       R"(Deserialize object <AbTestConfig>: flags[1].name should be a text, not 3)"},
      {R"({"flags":[)", false, "Deserialize object <AbTestConfig>: "},
      {"H4sI?", false, "Deserialize object <AbTestConfig>: the packed text isn't Base64"},
      {std::string(PACKED).replace(40, 4, "AAAA"), false,
       "Deserialize object <AbTestConfig>: the packed text"},
  };
  for (auto& [text, isOn, error] : cases) {
    console.Clear();
    json.ab_config = text;
    // Each case needs services that have read nothing yet. Only these two are bound anew; Mirvex
    // and the backend come from the parent container.
    Container fresh("fresh", &container);
    fresh.Bind<RemoteConfigService, IConfigService>();
    fresh.Bind<AbTestService, IAbTestService>();
    // Asks twice, because a defective table must give its defaults again without a second error.
    for (int i = 0; i < 2; ++i)
      EXPECT_EQ(fresh.Get<IAbTestService>().IsEnabled(AbFeature::NoReactor), isOn) << text;
    EXPECT_EQ(console.Count(ConsoleKind::Error), error.empty() ? 0 : 1) << text;
    EXPECT_TRUE(error.empty() || console.Has(error)) << text;
  }
}

TEST_F(ConfigTest, MapsKeepTheOrderOfTheFile) {
  // The keys are neither in alphabetical order nor sorted by weight (1, 5, 3), so a map that sorts
  // its entries would fail.
  json.reactor_balance_config = R"({"dropWeights":{"plasmaRain":1,"ghost":5,"drones":3}})";
  std::vector<BoosterType> order;
  for (auto& [type, weight] : container.Get<IConfigService>().Get<ReactorBalanceConfig>().dropWeights)
    order.push_back(type);
  EXPECT_EQ(order, (std::vector{BoosterType::plasmaRain, BoosterType::ghost, BoosterType::drones}));
}

TEST_F(ConfigTest, ATypeWithoutARowIsAnError) {
  // Asking for a type that has no table is a mistake in the code, so it throws, while a bad text
  // is only logged.
  EXPECT_THROW(container.Get<IConfigService>().Get<AbFlagData>(), std::logic_error);
}

TEST_F(ConfigTest, EveryTableThatShipsHasARowAndIsGood) {
  Preferences preferences(Preferences::InMemory);
  Container shipped("shipped");
  shipped.BindExisting<Preferences>(preferences);
  shipped.Bind<LocalBackend, MirvexBackend>();
  shipped.Bind<Mirvex>();
  shipped.Bind<RemoteConfigService>();
  // Comes before Initialize, as the config service reads its tables through Mirvex.
  shipped.Get<Mirvex>().init();
  shipped.Get<RemoteConfigService>().Initialize();
  // Lets no console line pass, whatever its kind, and shows its text as the failure.
  for (const ConsoleLine& line : console.Lines()) ADD_FAILURE() << line.text;
  size_t files = 0;
  for (auto& file : std::filesystem::directory_iterator(Folders::Assets() / "Balance"))
    files += file.path().stem() != "remote_config";
  EXPECT_EQ(files, ConfigRegistry::All().size());
}

}  // namespace
}  // namespace Game
