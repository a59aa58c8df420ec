/*
 * Checks how pauses and game speed set the clock's step, who is ticked in a frame and in what
 * order, how a calendar keeps a local time across the changes of summer time, and how a stopwatch
 * text is cut. The first three parts have a World for each test and move or read its clock. The
 * calendar part also changes the time zone of the whole process and puts the old one back
 * afterwards.
 */
#include <gtest/gtest.h>

#include <chrono>

#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/GeneralServices/StopWatch/StopWatchService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/GeneralServices/UpdateRunner/UpdateRunnerService.hpp"

namespace Game {
namespace {

using Texts = std::vector<std::string>;

// ---- time scale

struct TimeScaleTest : testing::Test {
  World world;
  TimeScaleService time;
  std::vector<bool> changes;
  Connection connection =
      time.OnPauseStateChanged.Connect([this](bool paused) { changes.push_back(paused); });
};

TEST_F(TimeScaleTest, PausesAreCounted) {
  GamePause window(time), popup(time);
  window.End();
  // A pause ends once. If the second End counted too, it would take away the popup's pause and the
  // game would run.
  window.End();
  EXPECT_TRUE(time.IsGamePaused());
  window = std::move(popup);
  EXPECT_TRUE(time.IsGamePaused());
  // The new pause begins before the assignment ends the old one, so the count goes from 1 to 2 and
  // back to 1. It does not touch 0, and listeners hear nothing.
  window = GamePause(time);
  EXPECT_EQ(changes, std::vector{true});
  window = {};
  EXPECT_FALSE(time.IsGamePaused());
  EXPECT_EQ(changes, (std::vector{true, false}));
}

TEST_F(TimeScaleTest, SpeedOutlivesPausesAndStepsShrinkBelowIt) {
  time.ChangeGameSpeed(2);
  // A speed above 1 leaves the step at its normal length; below 1 the step shrinks with it, so 0.5
  // gives half of 0.0167 further down.
  EXPECT_FLOAT_EQ(world.Clock().StepSeconds(), 0.0167f);
  time.PauseGame();
  EXPECT_EQ(world.Clock().StepSeconds(), 0);
  // A speed set during a pause is kept for later and does not end the pause.
  time.ChangeGameSpeed(0.5f);
  EXPECT_TRUE(time.IsGamePaused());
  time.PlayGame();
  EXPECT_EQ(time.GetCurrentSpeed(), 0.5f);
  EXPECT_FLOAT_EQ(world.Clock().StepSeconds(), 0.00835f);
}

// ---- update runner

struct Ticked : Living {
  Ticked(Texts& log, std::string name) : log(log), name(std::move(name)) {}
  void Tick() {
    log.push_back(name);
    // Runs after the name is logged, so a subscriber that removes itself here still shows up for
    // this frame.
    if (then) then();
  }
  Texts& log;
  std::string name;
  std::function<void()> then;
};
struct Framed : Ticked, IUpdatableState {
  using Ticked::Ticked;
  void Update() override { Tick(); }
};
struct Stepped : Framed, IFixedUpdatableState {
  using Framed::Framed;
  void FixedUpdate() override { log.push_back(name + " step"); }
};

struct UpdateRunnerTest : testing::Test {
  UpdateRunnerTest() { runner.Initialize(); }
  Texts Frame() {
    log.clear();
    world.Frame();
    return log;
  }
  World world;
  Texts log;
  UpdateRunnerService service;
  IUpdateRunnerService& runner = service;
  Framed a{log, "a"}, b{log, "b"}, c{log, "c"};
};

TEST_F(UpdateRunnerTest, TicksInOrderAndTwiceWhoSubscribedTwice) {
  runner.Subscribe(b);
  runner.Subscribe(a);
  runner.Subscribe(b);
  EXPECT_EQ(Frame(), (Texts{"b", "a", "b"}));
  // Takes away the first of the two entries, turning b, a, b into a, b. Unsubscribing c, which is
  // not in the list, changes nothing.
  runner.Unsubscribe(b);
  runner.Unsubscribe(c);
  EXPECT_EQ(Frame(), (Texts{"a", "b"}));
}

TEST_F(UpdateRunnerTest, ListsMayChangeDuringATick) {
  for (Framed* subscriber : {&a, &b, &c}) runner.Subscribe(*subscriber);
  a.then = [&] { runner.Unsubscribe(a); };
  // When a removes itself, b moves into its place and is passed over for this one frame.
  EXPECT_EQ(Frame(), (Texts{"a", "c"}));
  // The list is now b, c. While b ticks, c goes and does not get its turn, and a is appended and
  // still ticks in the same frame.
  b.then = [&] { runner.Unsubscribe(c), runner.Subscribe(a); };
  a.then = {};
  EXPECT_EQ(Frame(), (Texts{"b", "a"}));
}

TEST_F(UpdateRunnerTest, ASubscriptionEndsWithItsObject) {
  auto gone = std::make_unique<Framed>(log, "gone");
  runner.Subscribe(*gone);
  runner.Subscribe(a);
  gone.reset();
  EXPECT_EQ(Frame(), Texts{"a"});
}

TEST_F(UpdateRunnerTest, WhoHasBothTicksGetsTheStepsOnly) {
  Stepped both(log, "both");
  runner.Subscribe(both);
  // With a step of half a frame, two steps fit into one frame.
  world.Clock().SetStepSeconds(Clock::FrameLength / 2);
  EXPECT_EQ(Frame(), (Texts{"both step", "both step"}));
  runner.Unsubscribe(both);
  EXPECT_EQ(Frame(), Texts{});
}

// ---- calendar

struct RichDateTimeTest : testing::Test {
  RichDateTimeTest() {
    // In this POSIX form -1 means one hour ahead of UTC. Summer time begins on the last Sunday of
    // March at 2:00, the default hour, and ends on the last Sunday of October at 3:00.
    SetZone("CET-1CEST,M3.5.0,M10.5.0/3");
    container.BindExisting<Preferences>(preferences);
    container.Bind<RichDateTime>();
    world.Clock().SetCalendar(At(1, 15, 12));
  }
  ~RichDateTimeTest() override { SetZone(zone ? zone->c_str() : nullptr); }
  static void SetZone(const char* name) {
    name ? ::setenv("TZ", name, 1) : ::unsetenv("TZ");
    ::tzset();
  }
  // In 2026, when summer time begins on the 29th of March.
  static int64_t At(unsigned month, unsigned day, int hour) {
    using namespace std::chrono;
    // Ticks count from the first day of year 1. The hour is added without regard to the zone.
    const auto days = sys_days(2026y / month / day) - sys_days(1y / 1 / 1);
    return duration_cast<seconds>(days + hours(hour)).count() * RichDateTime::TicksPerSecond;
  }

  // Initialized before the constructor's body changes TZ, and held as a copy because a later
  // setenv may invalidate the pointer that getenv returned.
  const std::optional<std::string> zone = std::getenv("TZ") ? std::optional(std::getenv("TZ")) : std::nullopt;
  World world;
  Preferences preferences{Preferences::InMemory};
  Container container{"test"};
};

TEST_F(RichDateTimeTest, ShowsTheHourThatWasSetOnBothSidesOfSummerTime) {
  auto& calendar = container.Get<RichDateTime>();
  for (int64_t local : {At(7, 15, 9), At(3, 29, 1), At(3, 29, 3), At(10, 25, 3), At(1, 15, 9)}) {
    calendar.SetLocal(local);
    EXPECT_EQ(calendar.Now(), local);
  }
  const int64_t hour = At(1, 1, 1) - At(1, 1, 0);
  calendar.SetLocal(At(3, 29, 1));
  // 1:00 plus an hour is 2:00, which the clocks skip that night, so it becomes 3:00. Coming back
  // from 3:00 the same 2:00 becomes 1:00, so stepping by hours gets across the gap both ways.
  calendar.SetLocal(calendar.Now() + hour);  // there is no such hour
  EXPECT_EQ(calendar.Now(), At(3, 29, 3));
  calendar.SetLocal(calendar.Now() - hour);
  EXPECT_EQ(calendar.Now(), At(3, 29, 1));
}

// ---- stopwatch

TEST(StopWatchTest, DropsHoursAndCutsHundredths) {
  using namespace std::chrono_literals;
  // The full hour is left out, and 456 ms are cut to 45 hundredths, not rounded to 46.
  EXPECT_EQ(StopWatchService::TimeText(1h + 2min + 3s + 456ms), "02:03.45");
}

}  // namespace
}  // namespace Game
