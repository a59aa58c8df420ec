/*
 * Plays the grab machine in a running game and checks its odds, the rest of its balls, pauses, new
 * sessions and the rewards inside the balls. The fixture drives the train to the machine's stop
 * and counts landed and released balls through the machine's events. Fill starts a session with
 * known prizes and clears those counts, and Grab makes one drop and waits for its outcome. The
 * count of captured rewards is kept by the first test alone.
 */
#include <gmock/gmock.h>

#include "Features/GrabMachine/GrabMachineService.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

// The machine runs while the train waits at a question.
struct GrabMachineTest : testing::Test {
  GrabMachineTest() {
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(0.5f);
    player.AtStops.reset();
    DriveToStop(StageKey::grab_machine, 0);
    player.Wait(1);
    connections += Machine().BallLanded.Connect([this] { ++landed; });
    connections += Machine().BallReleased.Connect([this] { ++released; });
  }
  static GrabMachineService& Machine() { return *InGame<GrabMachineService>(); }
  static GrabMachineRig& Rig() { return *Machine().Rig(); }
  static double Now() { return World::Current().Clock().GameTime(); }

  // All ten prizes are equal, so it doesn't matter which one is caught. The counters are cleared
  // last, so that nothing reported during the start is counted.
  void Fill(const SpawnPresetGroup& pattern) {
    Rig().StartSession(pattern, std::vector<RewardData>(10, {.CurrencyRewards = {{CurrencyType::Gem, 1}}}),
                       {});
    landed = released = 0;
  }
  // Places are taken in the rig's own coordinates, so the limit holds wherever the rig stands.
  // Without a ball that counts the result is 0, and a wait for rest ends at once.
  float Fastest() const {
    float fastest = 0;
    for (GrabMachineBall* ball : Rig().Balls()) {
      const Vec2 place = Rig().Object().ToLocal(ball->Object().Position().XY());
      if (place.x < 2.6f || !ball->Object().Get<Body>().IsEnabled()) continue;  // in the chute, or held
      fastest = std::max(fastest, Distance(ball->Object().Get<Body>().Velocity(), {}));
    }
    return fastest;
  }
  // What is wrong with the balls at rest.
  std::string Faults() const {
    int inChute = 0;
    for (GrabMachineBall* ball : Rig().Balls()) {
      // A unit is 120 pixels: a ball at x = 2.5 lies at 300, still within the chute's 165 to 304.
      const Vec2 pixels = Rig().Object().ToLocal(ball->Object().Position().XY()) * 120;
      // Trash in the chute is accepted but adds 0. A ball anywhere else must lie between 385 and
      // 913 and not below -1063.
      if (pixels.x < 304 && pixels.x > 165 && pixels.y < -1000)
        inChute += !ball->IsTrash();
      else if (pixels.x < 385 || pixels.x > 913 || pixels.y < -1063)
        return fmt::format("a ball lies at {} {}", pixels.x, pixels.y);
    }
    if (Fastest() > 0.1f) return fmt::format("a ball still moves at {}", Fastest());
    // The reward event raises caught, so both numbers agree only if each prize was reported
    // exactly once. That needs a test that listens to the event and clears caught with each
    // session.
    return inChute == caught ? "" : "a prize in the chute isn't counted once";
  }
  // Whether a ball came into the chute.
  bool Grab() {
    // Counts are compared with those before the drop, so several grabs can share one session.
    const int landedBefore = landed, releasedBefore = released;
    const double start = Now();
    double releasedAt = 0;
    Machine().TriggerDrop();
    player.WaitFor("the end of the grab", [&] {
      fastestSeen = std::max(fastestSeen, Fastest());
      // This moves on with each look until a release is counted, and then stands at the last
      // moment before it.
      if (released == releasedBefore) releasedAt = Now();
      return !Machine().IsBusy();
    });
    longest = std::max(longest, Now() - start);
    // The machine may be free again while the ball still falls, so a released ball gets one more
    // second to land.
    if (released > releasedBefore)
      player.WaitFor("the landing", [&] { return landed > landedBefore || Now() > releasedAt + 1; });
    // Each release needs its landing. More landings than releases are allowed, for a ball may get
    // into the chute without having been released.
    EXPECT_GE(landed - landedBefore, released - releasedBefore);
    return landed > landedBefore;
  }

  Player player;
  // Members are destroyed in reverse order, so the connections go before the player and the game
  // whose events they hang on.
  Connections connections;
  int landed = 0, released = 0, caught = 0;
  float fastestSeen = 0;
  double longest = 0;
};

TEST_F(GrabMachineTest, AimingPaysAndTheBallsBehave) {
  constexpr int Sessions = 50, Grabs = 3;
  connections += Machine().RewardCaptured.Connect([this](auto&) { ++caught; });
  Random& dice = player.World().Dice();
  for (const SpawnPresetGroup& pattern : SpawnPresetGroups())
    for (bool aims : {true, false}) {
      SCOPED_TRACE(fmt::format("{}, {}", pattern.name, aims ? "aimed" : "at random"));
      int hits = 0;
      for (int session = 0; session < Sessions; ++session) {
        Fill(pattern);
        caught = 0;
        // Only the first three sessions give the heap two seconds to settle and check it at rest;
        // doing so in all fifty would take long.
        player.Wait(session < 3 ? 2 : 0.3f);
        if (session < 3) ASSERT_EQ(Faults(), "");
        // No ball may roll into the chute before the first grab.
        ASSERT_EQ(landed, 0);
        for (int grab = 0; grab < Grabs; ++grab) {
          if (aims) {
            std::vector<GrabMachineBall*> top = BallsOnTop(Rig());
            // The 0.01 keeps the index below the size: with four balls the number ends at 3.99 and
            // the index at 3. With no ball on top, at() throws.
            SceneObject& ball = top.at(size_t(dice.Number(0, float(top.size()) - 0.01f)))->Object();
            player.WaitFor("the moment",
                           [&] { return std::abs(Rig().Claw().X() - ball.Position().x) < 0.05f; });
          } else {
            player.Wait(dice.Number(0, 1.56f));  // one way of its swing
          }
          hits += Grab();
        }
        // Faults also reports moving balls, so the heap must come to rest after the last grab.
        player.WaitFor("the balls' rest", [&] { return Fastest() < 0.1f; });
        ASSERT_EQ(Faults(), "") << session;
      }
      // Whole percent, rounded down, of 150 grabs: aiming needs 120 hits for its 80. At random 53
      // hits give 35 and pass, 52 give 34 and fail.
      const int percent = hits * 100 / (Sessions * Grabs);
      EXPECT_GE(percent, aims ? 80 : 35);
      EXPECT_LE(percent, aims ? 100 : 75);
    }
  EXPECT_LT(fastestSeen, 10);  // as after a fall from the top of the heap
  EXPECT_LT(longest, 6);

  // An empty machine can't give a prize, yet its grab must still come to an end in time, both at
  // once and after one swing.
  Rig().StartSession({}, {}, {});
  for (float swing : {0.0f, 1.56f}) {
    player.Wait(swing);
    EXPECT_FALSE(Grab());
  }
  EXPECT_LT(longest, 6);
}

TEST_F(GrabMachineTest, APauseChangesNothingAndANewSessionEndsAGrab) {
  auto places = [] {
    std::vector<float> all{Rig().Claw().X(), Rig().Object().FindChild("figure/claw")->Position().y};
    for (GrabMachineBall* ball : Rig().Balls()) all.push_back(ball->Object().Position().y);
    return all;
  };
  Fill(SpawnPresetGroups()[0]);
  player.WaitFor("the top of the heap", [&] { return Rig().Claw().X() > 5.05f; });
  Machine().TriggerDrop();
  while (Machine().IsBusy()) {
    // Each round lets the grab go on for 0.2 seconds, pauses it and compares two looks a second
    // apart. The pause ends with its scope, so the rounds meet the grab at many of its moments.
    player.Wait(0.2f);
    GamePause pause(*InGame<TimeScaleService>());
    player.Wait(0.05f);
    const std::vector<float> before = places();
    player.Wait(1);
    EXPECT_EQ(places(), before);
  }
  EXPECT_EQ(landed, 1);

  bool holds = false;
  connections += Machine().BallGrabbed.Connect([&] { holds = true; });
  player.WaitFor("the other ball", [&] { return Rig().Claw().X() > 6.25f; });
  Machine().TriggerDrop();
  player.WaitFor("a ball in the claw", [&] { return holds; });
  // The new session comes while the claw holds a ball. The machine must be free at once, and the
  // held ball may neither stay as an eleventh nor bring a reward.
  Machine().StartSession();
  EXPECT_FALSE(Machine().IsBusy());
  player.Wait(3);
  EXPECT_EQ(Rig().Balls().size(), 10u);
  EXPECT_TRUE(Machine().SessionRewards().IsEmpty());
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST_F(GrabMachineTest, FillingsKeepTheSharesAndFitTheTrain) {
  InGame<GrabMachineRewardsService> service;
  int coins = 0;
  for (int i = 0; i < 2000; ++i)
    coins += service->RollBallRewards(std::array{4})[0].GroupCurrency().Find(CurrencyType::SoftCurrency) !=
             nullptr;
  // The share may lie between 0.51 and 0.59, which is 1020 to 1180 of the 2000 rolls.
  EXPECT_NEAR(coins / 2000.0, 0.55, 0.04);

  std::set<std::pair<int, int>> grades;
  // The tower's own blocks and the block cards together must come to exactly MaxBlocksCount, so
  // the filling stops when the train is full. Other cards may not repeat a pair of index and
  // rarity; emplace tells of a second one with false.
  int blocks = InGame<ITowerPersistentDataService>()->BlocksCount();
  for (const RewardData& ball : service->RollBallRewards(std::vector(60, 1)))
    for (const CardPtr& card : ball.CardsRewards)
      if (card->cardType() == CardType::Block)
        ++blocks;
      else
        EXPECT_TRUE(grades.emplace(card->inTypeIndex, card->rarityIndex).second);
  EXPECT_EQ(blocks, MaxBlocksCount);

  // With k = 1 the second of two balls is of the other kind.
  const GrabMachineRewardsService::Kind kinds[] = {{CurrencyType::SoftCurrency, {}}, {CurrencyType::Gem, {}}};
  EXPECT_EQ(
      service->PickRewardIndex(kinds, std::array{50.0f, 50.0f}, 1, {{kinds[0], 1}}, [](float) { return 0; }),
      1);
  // Names must meet despite other case and outer spaces, as " Heap" and "HEAP " do. The weights of
  // 3 and 1 end as 4 and 0.
  EXPECT_THAT(GrabMachinePatternSelector::CalculateFinalWeights({{{" Heap", 3}, {"valley", 1}}, 0.5f},
                                                                {{"HEAP ", 1}, {"valley", 2}, {"Valley", 1}}),
              testing::ElementsAre(4, 0));
}

}  // namespace
}  // namespace Game
