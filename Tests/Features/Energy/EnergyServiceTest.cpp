/*
 * Checks an energy store that is spent on starts and refills with calendar time, also while the
 * game is closed. The fixture fixes the calendar, writes its own table and initialises the
 * service. Tests then move the calendar, or write saved data and restart, and read the amount and
 * the waiting times.
 */
#include "Features/Energy/EnergyService.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

struct EnergyServiceTest : TrainTest {
  // A full store of 30 pays for 30 / 5 = 6 starts. One point takes 120 seconds, so a start from
  // empty takes 600.
  static constexpr EnergyConfig Table{
      .EnergyForStart = 5, .MaxEnergyDefault = 30, .TimeToRegenerate = 120, .StartEnergyAmount = 30};

  EnergyServiceTest() {
    world.Clock().SetCalendar(Midnight);
    Restart();
  }
  void Restart(const EnergyConfig& table = Table) {
    TrainTest::Restart();
    // The table has to be in place before the service is bound and initialised.
    EditTable<EnergyConfig>(*container) = table;
    container->Bind<EnergyService, IEnergyService>();
    container->Get<EnergyService>().Initialize();
  }
  IEnergyService& Energy() { return Get<IEnergyService>(); }
  EnergyData& Saved() { return Get<ICommonProgress>().Model().EnergyData; }
  // As if the program had not run meanwhile.
  void MoveCalendar(int64_t seconds) {
    world.Clock().SetCalendar(world.Clock().UtcTicks() + seconds * Clock::TicksPerSecond);
  }
  static constexpr int64_t Midnight = 638'000'000'000'000'000;
};

TEST_F(EnergyServiceTest, SixStartsEmptyItAndTheSeventhWaits) {
  for (int i = 0; i < 6; ++i) EXPECT_TRUE(Energy().TrySpendForStart());
  EXPECT_FALSE(Energy().TrySpendForStart());
  EXPECT_EQ(Energy().Amount(), 0);
  EXPECT_FLOAT_EQ(Energy().SecondsUntilStart(), 600);

  // 599 seconds make four points and 119 seconds of the fifth, so one second is missing.
  MoveCalendar(599);
  EXPECT_FALSE(Energy().HasEnoughToStart());
  EXPECT_FLOAT_EQ(Energy().SecondsUntilStart(), 1);
  MoveCalendar(1);
  EXPECT_TRUE(Energy().TrySpendForStart());
}

TEST_F(EnergyServiceTest, AStartWithoutTheTableLeavesTheFirstEnergyToALaterOne) {
  Saved() = {};
  Get<ICommonProgress>().SaveData();
  // With a default table there is nothing to hand out yet. This start must not mark the first
  // energy as given, or the next one would not reach 30.
  Restart({});
  world.Run(2);
  Restart();
  EXPECT_EQ(Energy().Amount(), 30);
}

TEST_F(EnergyServiceTest, ItComesBackWhileTheGameIsClosed) {
  struct {
    int before;
    int64_t seconds;
    int after;
    float untilNext;
  } cases[] = {
      {25, 100, 25, 20},    // not yet
      {25, 300, 27, 60},    // what was waited counts on
      {25, 9000, 30, 0},    // no more than the maximum
      {45, 9000, 45, 0},    // a reward may exceed it
      {25, -3600, 25, 120}  // a clock that was set back gives nothing
  };
  for (auto& [before, seconds, after, untilNext] : cases) {
    // Stamped with the current time, not with Midnight, because the calendar keeps the shifts of
    // the cases before.
    Saved() = {true, before, world.Clock().UtcTicks()};
    Get<ICommonProgress>().SaveData();
    MoveCalendar(seconds);
    Restart();
    EXPECT_EQ(Energy().Amount(), after);
    EXPECT_FLOAT_EQ(Energy().SecondsUntilNextEnergy(), untilNext) << before << " after " << seconds;
  }
}

TEST_F(EnergyServiceTest, ItFollowsTheDevelopersShiftOfTheCalendar) {
  Energy().TrySpend(30);
  // 600 seconds are worth five points, exactly one start from the emptied store.
  Get<RichDateTime>().DebugProgress.SetDateTimeOffset(600 * Clock::TicksPerSecond);
  EXPECT_TRUE(Energy().HasEnoughToStart());
}

// The first spending leaves the full store, so its wait starts there with 120. The second finds a
// wait already running and leaves it alone: 120 - 50 = 70. A gift does not restart it either.
TEST_F(EnergyServiceTest, TheNextPointIsCountedFromTheSpendingOnlyWhenItWasFull) {
  MoveCalendar(50);
  Energy().TrySpend(1);
  EXPECT_FLOAT_EQ(Energy().SecondsUntilNextEnergy(), 120);
  MoveCalendar(50);
  Energy().TrySpend(1);
  EXPECT_FLOAT_EQ(Energy().SecondsUntilNextEnergy(), 70);
  const float wait = Energy().SecondsUntilNextEnergy();
  Energy().Add(1, false);
  EXPECT_FLOAT_EQ(Energy().SecondsUntilNextEnergy(), wait) << "after a gift";
}

TEST_F(EnergyServiceTest, OnlyRewardsExceedTheMaximumAndCountersShowThemLater) {
  Energy().TrySpend(2);
  // 28 + 10 stops at 30, while the reward below goes on to 40 and stays pending until a counter
  // has shown it.
  Energy().Add(10, false);
  EXPECT_EQ(Energy().Amount(), 30);
  Energy().AddWithoutVisual(10, true, true);
  EXPECT_EQ(Energy().Amount(), 40);
  EXPECT_EQ(Energy().PendingVisualAmount(), 10);
  Energy().VisualAdd(10);
  EXPECT_EQ(Energy().PendingVisualAmount(), 0);
}

}  // namespace
}  // namespace Game
