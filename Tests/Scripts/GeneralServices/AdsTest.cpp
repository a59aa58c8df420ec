/*
 * Checks who answers a request for a reward: a ticket, an ad, or nobody in time. The container
 * gets a pretended backend, preferences kept in memory and a counter of bad-connection messages,
 * and the real services are installed beside them. Ask adds a 1 or a 0 to `answers` once its
 * request is over, so the text shows the results in their order, and a request still open adds
 * nothing.
 */
#include <gtest/gtest.h>

#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Ads/AdsService.hpp"
#include "Scripts/GeneralServices/GeneralServicesInstaller.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"

namespace Game {
namespace {

struct NoConnection final : IBadConnectionProvider {
  Task<> ShowBadConnection() override {
    ++told;
    co_return;
  }
  Task<> WaitForConnection() override { co_return; }
  int told = 0;
};

struct AdsTest : testing::Test {
  AdsTest() {
    container.BindExisting<FakeBackend, MirvexBackend>(backend);
    container.BindExisting<Preferences>(preferences);
    container.BindExisting<NoConnection, IBadConnectionProvider>(noConnection);
    ProgressInstaller::Install(container);
    GeneralServicesInstaller::Install(container);
    ads = &container.Get<IAdsService>();
    tickets = &container.Get<TicketsCurrencyService>();
  }
  // Answers: 1 for a reward, 0 for none.
  Task<> Ask(std::string place = "revive") {
    bool earned = co_await ads->TryShowReward(place, [this] { ++loading; });
    answers += earned ? '1' : '0';
  }
  // Goes by unscaled time, so it also ends when the game's time stands still.
  void Wait(float seconds) {
    for (double end = world.Clock().UnscaledTime() + seconds; world.Clock().UnscaledTime() < end;)
      world.Frame();
  }

  World world;
  Preferences preferences{Preferences::InMemory};
  FakeBackend backend;
  NoConnection noConnection;
  Container container{"test"};
  IAdsService* ads;
  BaseCurrencyService* tickets;
  std::string answers;
  int loading = 0;
};

TEST_F(AdsTest, TicketsPayBeforeAnAdIsWatched) {
  tickets->Add(1);
  // The one ticket pays for the first request at once. The second needs an ad, and that alone
  // calls the loading callback.
  Task<> first = Ask(), second = Ask();
  EXPECT_EQ(answers, "1");
  EXPECT_EQ(tickets->Amount(), 0);
  EXPECT_EQ(loading, 1);
  backend.close(true);
  EXPECT_EQ(answers, "11");
}

TEST_F(AdsTest, OneRequestRunsAtATimeAndALateAdAnswersNobody) {
  Task<> first = Ask(), second = Ask();
  EXPECT_EQ(answers, "0");
  // Kept because the third request gets a `close` of its own, and the old one must not answer it.
  auto late = backend.close;
  ads->StopRewardLoading();
  EXPECT_EQ(answers, "00");
  late(true);
  Task<> third = Ask();
  EXPECT_EQ(answers, "00");
  late(true);
  EXPECT_EQ(answers, "00");
  backend.close(true);
  EXPECT_EQ(answers, "001");
  EXPECT_EQ(noConnection.told, 0);
}

TEST_F(AdsTest, WaitsThreeSecondsForAnAdAndThenTellsThePlayer) {
  Task<> request = Ask("none");
  world.Clock().SetTimeScale(0);
  Wait(2.9f);
  EXPECT_EQ(answers, "");
  Wait(0.2f);
  EXPECT_EQ(answers, "0");
  EXPECT_EQ(noConnection.told, 1);
}

TEST_F(AdsTest, ARequestEndsWithWhoAsked) {
  int ends = 0;
  ads->OnRewardEnded.Always([&] { ++ends; });
  // Ending the task must raise OnRewardEnded once and drop the wait, or the message would still
  // come after three seconds.
  Ask("none").End();
  EXPECT_EQ(ends, 1);
  Wait(4);
  EXPECT_EQ(noConnection.told, 0);
}

TEST_F(AdsTest, DevelopersGetRewardsForNothing) {
  tickets->Add(1);
  preferences.SetText("debug_ads_state_key", "true");
  Task<> request = Ask("none");
  EXPECT_EQ(answers, "1");
  EXPECT_EQ(tickets->Amount(), 1);
  // Text that can't be read counts as off, so the ticket pays.
  preferences.SetText("debug_ads_state_key", "{broken");
  Task<> another = Ask("none");
  EXPECT_EQ(tickets->Amount(), 0);
}

}  // namespace
}  // namespace Game
