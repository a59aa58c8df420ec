/*
 * Installs progress and general services into one container, over in-memory preferences and a fake
 * backend, and checks their wiring and their visible results. A test fetches services by
 * interface, calls them and then compares signals, stored values, console lines or the events that
 * the backend received. The container is built anew for each test, so amounts and switches do not
 * carry over.
 */
#include "Features/BoosterButton/BoosterUnlockService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingService.hpp"
#include "Scripts/GeneralServices/GeneralServicesInstaller.hpp"

#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Analytics/IAnalyticsService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/GeneralServices/Network/NetworkConnectionService.hpp"
#include "Scripts/GeneralServices/Settings/GeneralSettingsService.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game {
namespace {

struct GeneralServicesTest : testing::Test {
  GeneralServicesTest() {
    container.BindExisting<FakeBackend, MirvexBackend>(backend);
    container.BindExisting<Preferences>(preferences);
    ProgressInstaller::Install(container);
    GeneralServicesInstaller::Install(container);
    container.Bind<TowerLevelingService, ITowerLevelingService>();
    container.Bind<BoosterUnlockService, IBoosterUnlockService>();  // for the migrations
  }
  template <class T>
  T& Get() {
    return container.Get<T>();
  }
  ConsoleRecorder console;
  World world;
  Preferences preferences{Preferences::InMemory};
  FakeBackend backend;
  // Declared last and so destroyed first, while the backend and the preferences it was handed
  // still exist.
  Container container{"test"};
};

// The matcher wants exactly these three, so a newly added dependency that nobody binds makes this
// test fail with its name.
TEST_F(GeneralServicesTest, EveryServiceGetsWhatItNeeds) {
  using testing::HasSubstr;
  // The ads ask for these three, and the game has them.
  EXPECT_THAT(container.FindMissing(), testing::UnorderedElementsAre(HasSubstr("ITicketsShortageHandler"),
                                                                     HasSubstr("IBadConnectionProvider"),
                                                                     HasSubstr("IToolbarHandler")));
}

TEST_F(GeneralServicesTest, SwitchesAreOnUntilSwitchedOff) {
  // Written before Start, so that the vibration service finds the stored 0. Music has no stored
  // value here and is therefore on.
  preferences.SetInt("Vibration", 0);
  container.Start();
  EXPECT_FALSE(Get<IVibrationService>().Enabled());
  auto& settings = Get<GeneralSettingsService>();
  EXPECT_TRUE(settings.IsMusicOn());
  std::vector<bool> told;
  Connection connection = settings.OnMusicStateChanged.Connect([&](bool on) { told.push_back(on); });
  settings.SetMusicOn(false);
  // Setting the same value again still tells the listeners, which is why two entries are expected.
  settings.SetMusicOn(false);
  settings.SetVibroOn(true);
  EXPECT_EQ(told, (std::vector{false, false}));
  // The default of 7 tells a stored 0 from a missing key.
  EXPECT_EQ(preferences.GetInt("Music", 7), 0);
  EXPECT_TRUE(Get<IVibrationService>().Enabled());
}

TEST_F(GeneralServicesTest, WhatStillFliesBelongsToThePlayerButIsNotShown) {
  BaseCurrencyService& tickets = *Get<ICurrencyWallet>().TryGet(CurrencyType::Tickets);
  EXPECT_EQ(Get<ICurrencyWallet>().TryGet(CurrencyType::Energy), nullptr);
  std::vector<std::string> events;
  auto note = [&](std::string name) {
    // The fold takes signals with and without an argument: no amount gives "updated", an amount of
    // 100 gives "added 100".
    return [&events, name](auto... amount) { events.push_back((name + ... + std::to_string(amount))); };
  };
  tickets.OnAmountUpdated.Always(note("updated"));
  tickets.OnAfterAdd.Always(note("added "));
  tickets.OnAfterSpend.Always(note("spent "));
  tickets.OnVisualAmountAdded.Always(note("arrived "));

  tickets.Add(100);
  // One more than the 100 there are, so nothing is taken and no event appears in the list.
  tickets.Spend(101);
  // The 50 count at once, making 150, but stay pending: 150 less 50 leaves the 100 that may be
  // shown.
  tickets.AddWithoutVisual(50, true);
  EXPECT_EQ(tickets.Amount() - tickets.PendingVisualAmount(), 100);
  // More arrives than was pending. The remainder stops at 0 instead of becoming -30, while the
  // event still reports the full 80.
  tickets.VisualAdd(80);
  EXPECT_EQ(tickets.PendingVisualAmount(), 0);
  tickets.Spend(150);
  EXPECT_EQ(tickets.Amount(), 0);
  EXPECT_EQ(events, (std::vector<std::string>{"updated", "added 100", "updated", "arrived 80", "updated",
                                              "spent 150"}));
}

TEST_F(GeneralServicesTest, AWalletAtTheLargestNumberStaysThere) {
  constexpr int64_t Largest = std::numeric_limits<int64_t>::max();
  BaseCurrencyService& gears = *Get<ICurrencyWallet>().TryGet(CurrencyType::Gears);
  gears.SetAmount(Largest - 1);
  // Largest - 1 + 5 would overflow a signed 64-bit number, so the sum is held at Largest.
  gears.Add(5);
  EXPECT_EQ(gears.Amount(), Largest);
  gears.AddWithoutVisual(Largest, true);
  EXPECT_EQ(gears.Amount(), Largest);
  // Loot left in the battle progress reaches the wallet when BattleAccount is initialized; that
  // path must respect the same upper limit.
  Get<IBattleProgress>().Model().LootOnRoad[CurrencyType::Gears] = 5;
  Get<BattleAccount>().Initialize();
  EXPECT_EQ(gears.Amount(), Largest);
  gears.SetAmount(2);
  // The limit is at the top only: a negative amount goes through Add and takes 2 down to -3,
  // unlike Spend, which refuses what is not there.
  gears.Add(-5);
  EXPECT_EQ(gears.Amount(), -3);
}

TEST_F(GeneralServicesTest, EachCurrencyHasItsOwnPlace) {
  int64_t amount = 0;
  for (BaseCurrencyService* currency : container.All<BaseCurrencyService>()) {
    EXPECT_EQ(Get<ICurrencyWallet>().TryGet(currency->CurrencyType()), currency);
    // The amounts 1, 2, 3 and so on follow the container's order and differ from each other, so
    // the written text shows which currency owns which field. Two currencies sharing a field would
    // leave one of the numbers missing.
    currency->Add(++amount);
  }
  EXPECT_EQ(Get<ICurrencyProgress>().Write(),
            R"({"CoinsLevel":1,"Gems":2,"Gears":4,"Blueprints":3,"Oiler":5,"GrabMachineTokens":6,)"
            R"("PassengerTokens":7,"ReactorTokens":8,"Tickets":9})");
}

TEST_F(GeneralServicesTest, RunsAreToldToLogAndPublisher) {
  Get<IAnalyticsService>().LevelStarted("Gulch");
  Get<IAnalyticsService>().LevelStageFailed("Gulch", 2);
  // The caller passes just the tag; the level is added by the service and is 1 with this fresh
  // progress.
  EXPECT_EQ(console.Lines().at(0).text, "[Analytics] LevelStarted | tag: Gulch, level: 1");
  EXPECT_EQ(console.Lines().at(1).text, "[Analytics] LevelStageFailed | tag: Gulch, stage: 2");
  EXPECT_EQ(backend.events,
            (std::vector<std::string>{"level_started Gulch 1", "level_stage_failed Gulch 2"}));
}

TEST_F(GeneralServicesTest, OnlyAServerThatIsNamedCanBeOutOfReach) {
  auto& network = Get<NetworkConnectionService>();
  auto ask = [&](std::string address) {
    network.Config().ProbeAddress = address;
    bool reachable = true;
    // The coroutine gets references as parameters because the lambda is a temporary that dies at
    // the end of this statement. Captures would die with it, while parameters live in the
    // coroutine's own frame until it is over. The loop below runs world frames until then.
    auto check = [](NetworkConnectionService& network, bool& reachable) -> Task<> {
      reachable = co_await network.CheckNetworkAvailable();
    }(network, reachable);
    while (!check.IsOver()) world.Frame();
    return reachable;
  };
  EXPECT_TRUE(ask(""));
  EXPECT_TRUE(network.IsReachable());
  EXPECT_FALSE(ask("http://127.0.0.1:1/runtime"));
}

}  // namespace
}  // namespace Game
