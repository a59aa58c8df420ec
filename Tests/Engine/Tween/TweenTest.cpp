#include <gtest/gtest.h>

#include <cstdlib>
#include <new>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Tween/Curve.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/Tween/Tweens.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Engine/World/World.hpp"

#if !__has_feature(address_sanitizer)
namespace {
size_t allocations = 0;
}

void* operator new(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
#endif

namespace Engine {
namespace {

using Log = std::vector<std::string>;

class TweenTest : public testing::Test {
 protected:
  SceneObject& Make(std::string name = "object") {
    return world.Scenes().Permanent().AddRoot(std::move(name));
  }
  void Frames(int count) {
    for (int i = 0; i < count; ++i) world.Frame();
  }
  Tween Count(float& value, float to, float seconds) {
    return TweenValue(0, to, seconds, [&value](float v) { value = v; }).Ease(Ease::Linear);
  }
  Log log;
  World world;
};

TEST(EaseTest, KeepsItsValues) {
  struct Case {
    Ease ease;
    float quarter, half, threeQuarters;
  };
  const Case cases[] = {
      {Ease::Linear, 0.25f, 0.5f, 0.75f},
      {Ease::OutQuad, 0.4375f, 0.75f, 0.9375f},
      {Ease::InOutSine, 0.146447f, 0.5f, 0.853553f},
      {Ease::InCubic, 0.015625f, 0.125f, 0.421875f},
      {Ease::InOutQuart, 0.03125f, 0.5f, 0.96875f},
      {Ease::OutExpo, 0.823223f, 0.96875f, 0.994476f},
      {Ease::OutCirc, 0.661438f, 0.866025f, 0.968246f},
      {Ease::OutBack, 0.817410f, 1.087698f, 1.064136f},
      {Ease::OutElastic, 0.911612f, 1.015625f, 1.005524f},
  };
  for (const Case& c : cases) {
    EXPECT_NEAR(Eased(c.ease, 0.25f), c.quarter, 1e-5) << int(c.ease);
    EXPECT_NEAR(Eased(c.ease, 0.5f), c.half, 1e-5) << int(c.ease);
    EXPECT_NEAR(Eased(c.ease, 0.75f), c.threeQuarters, 1e-5) << int(c.ease);
  }
  for (int i = 0; i <= int(Ease::InOutElastic); ++i) {
    EXPECT_EQ(Eased(Ease(i), 0), 0) << i;
    EXPECT_EQ(Eased(Ease(i), 1), 1) << i;
    EXPECT_NEAR(Eased(Ease(i), 0.001f), 0, 0.05f) << i;
    EXPECT_NEAR(Eased(Ease(i), 0.999f), 1, 0.05f) << i;
  }
  EXPECT_NEAR(Eased(Ease::OutBack, 0.5f, 4), 1.375f, 1e-5);
}

TEST(CurveTest, GoesThroughItsKeysWithoutLeavingTheirRange) {
  Curve curve{{0, 0}, {0.25f, 1}, {0.5f, 1}, {1, 0.5f}};
  EXPECT_EQ(curve.At(-1), 0);
  EXPECT_FLOAT_EQ(curve.At(0.25f), 1);
  EXPECT_EQ(curve.At(2), 0.5f);
  for (float t = 0; t < 1; t += 0.01f) {
    EXPECT_GE(curve.At(t), 0);
    EXPECT_LE(curve.At(t), 1.00001f);
  }
  EXPECT_FLOAT_EQ((Curve{{0, 0}, {2, 4, Ease::Linear}}).At(0.5f), 1);

  Curve round(std::vector<Curve::Key>{{0.2f, 0}, {0.4f, 1}, {0.6f, 0}, {0.8f, -1}}, 0.8f);
  EXPECT_FLOAT_EQ(round.At(0), -1);
  EXPECT_FLOAT_EQ(round.At(0.8f), -1);
  EXPECT_FLOAT_EQ(round.At(0.1f), -round.At(0.3f));
}

TEST(CurveTest, IsReadAndWritten) {
  const std::string text = R"([[0.0,0.0],[1.0,4.0,"InQuad"],[2.0,8.0]])";
  Curve curve = FromJson<Curve>(text, "a test");
  EXPECT_EQ(ToJson(curve), text);
  EXPECT_FLOAT_EQ(curve.At(0.5f), 1);
  EXPECT_FLOAT_EQ(curve.At(9), 8);
  EXPECT_EQ(FromJson<Curve>("0.5", "a test").At(3), 0.5f);
}

TEST_F(TweenTest, MovesFromTheNextFrameOnAndEndsExactly) {
  SceneObject& object = Make();
  object.SetPosition({0.1f, 5, 7});
  Tween tween = TweenMoveX(object, 0.3f, 0.2f).Ease(Ease::Linear);
  Frames(6);
  EXPECT_NEAR(object.Position().x, 0.2f, 1e-5);
  Frames(5);
  EXPECT_FALSE(tween.IsOver());
  Frames(1);
  EXPECT_TRUE(tween.IsOver());
  EXPECT_EQ(object.Position(), Vec3(0.3f, 5, 7));
}

TEST_F(TweenTest, ReadsTheStartAfterTheDelay) {
  SceneObject& object = Make();
  TweenMoveX(object, 10, 0.5f).Delay(0.5f).Ease(Ease::Linear);
  Frames(15);
  object.SetPosition({8, 0});
  Frames(30);
  EXPECT_NEAR(object.Position().x, 9, 1e-4);
}

TEST_F(TweenTest, TurnsTheShortestWayOrAllTheWay) {
  SceneObject &door = Make(), &wheel = Make();
  door.SetLocalAngle(350);
  Tween tween = TweenTurn(door, 10, 20).BySpeed().Ease(Ease::Linear);
  TweenSpin(wheel, -720, 0.5f);
  Frames(30);
  EXPECT_NEAR(DeltaAngle(door.LocalAngle(), 0), 0, 1e-3);
  EXPECT_FLOAT_EQ(wheel.LocalAngle(), -720);
  Frames(30);
  EXPECT_TRUE(tween.IsOver());
  EXPECT_EQ(door.LocalAngle(), 10);
}

TEST_F(TweenTest, CountsLargeAmountsExactly) {
  const int64_t rich = 9'007'199'254'740'993;  // more than a double can tell apart
  int64_t shown = 0;
  TweenValue<int64_t>(5, rich, 0.25f, [&](int64_t amount) { shown = amount; });
  Frames(15);
  EXPECT_EQ(shown, rich);
}

TEST_F(TweenTest, FollowsAGoalThatMoves) {
  SceneObject &coin = Make(), &counter = Make();
  TweenMove(coin, [&] { return counter.Position().XY(); }, 0.5f);
  for (int i = 0; i < 30; ++i) {
    counter.Move({0.1f, 0.2f});
    world.Frame();
  }
  EXPECT_EQ(coin.Position(), counter.Position());
}

TEST_F(TweenTest, JumpsOneHop) {
  SceneObject& object = Make();
  TweenJump(object, {4, 1}, 3, 1).Ease(Ease::Linear);
  Frames(30);
  EXPECT_NEAR(object.Position().x, 2, 1e-4);
  EXPECT_NEAR(object.Position().y, 3.5f, 1e-4);
  Frames(30);
  EXPECT_EQ(object.Position(), Vec3(4, 1));
}

TEST_F(TweenTest, PunchAndShakeMoveAndEndExactlyWhereTheyBegan) {
  SceneObject& object = Make();
  object.SetLocalPosition({0.1f, 0.7f, 3});
  object.SetLocalScale({1.1f, 0.9f});
  TweenPunchScale(object, {.by = {0.15f, 0.15f}, .seconds = 0.8f, .vibrato = 2});
  TweenShakeMove(object, {.strength = {0, 0.08f}, .seconds = 0.5f});
  float highest = 0, least = 1;
  for (int i = 0; i < 48; ++i) {
    world.Frame();
    EXPECT_EQ(object.LocalPosition().x, 0.1f);
    highest = std::max(highest, object.LocalPosition().y - 0.7f);
    least = std::min(least, object.LocalScale().x - 1.1f);
  }
  EXPECT_GT(highest, 0.03f);
  EXPECT_LE(highest, 0.0801f);
  EXPECT_LT(least, -0.05f);
  EXPECT_EQ(object.LocalPosition(), Vec3(0.1f, 0.7f, 3));
  EXPECT_EQ(object.LocalScale(), (Vec2{1.1f, 0.9f}));
}

TEST_F(TweenTest, RunsItsRounds) {
  struct Case {
    Loop loop;
    float atOneAndAHalf, atTheEnd;
  };
  for (Case c : {Case{Loop::Restart, 5, 10}, Case{Loop::BackAndForth, 5, 10}, Case{Loop::Onwards, 15, 30}}) {
    float value = 0;
    Count(value, 10, 0.1f).Loops(3, c.loop);
    Frames(9);
    EXPECT_NEAR(value, c.atOneAndAHalf, 1e-3) << int(c.loop);
    world.Frame(0.3f);
    EXPECT_NEAR(value, c.atTheEnd, 1e-3) << int(c.loop);
    EXPECT_EQ(world.Tweens().Count(), 0);
  }
}

TEST_F(TweenTest, ClocksStandStillWhenTheyShould) {
  float game = 0, unscaled = 0, watched = 0, steps = 0;
  Count(game, 1, 0.5f);
  Count(unscaled, 1, 0.5f).Unscaled();
  Count(watched, 1, 0.5f).On(TweenClock::Watched);
  Count(steps, 1, 0.5f).On(TweenClock::Steps);
  world.Clock().SetTimeScale(0);
  world.Clock().SetStepSeconds(0);
  world.Clock().SetWatched(false);
  Frames(30);
  EXPECT_EQ(game, 0);
  EXPECT_EQ(unscaled, 1);
  EXPECT_EQ(watched, 0);
  EXPECT_EQ(steps, 0);
  world.Clock().SetTimeScale(2);
  world.Clock().SetStepSeconds(0.0167f);
  world.Clock().SetWatched(true);
  Frames(16);
  EXPECT_EQ(game, 1);
  EXPECT_NEAR(watched, 0.5f, 0.05f);
  EXPECT_EQ(steps, 1);
}

TEST_F(TweenTest, KillLeavesTheValueAndCompleteSetsIt) {
  SceneObject &killed = Make(), &completed = Make();
  for (SceneObject* object : {&killed, &completed})
    TweenMoveX(*object, 10, 1).Ease(Ease::Linear).Id("move").OnDone([&, object] {
      log.push_back(object == &killed ? "killed" : "completed");
    });
  Frames(30);
  EXPECT_TRUE(HasTweens(killed));
  KillTweens(killed);
  CompleteTweens(completed);
  EXPECT_EQ(log, Log{"completed"});
  EXPECT_NEAR(killed.Position().x, 5, 1e-4);
  EXPECT_EQ(completed.Position().x, 10);
  EXPECT_FALSE(HasTweens(killed) || HasTweens(completed));

  TweenMoveX(killed, 0, 1).Id("move");
  KillTweensById("another");
  EXPECT_TRUE(HasTweens(killed));
  KillTweensById("move");
  EXPECT_FALSE(HasTweens(killed));
}

TEST_F(TweenTest, WhoeverAwaitsGoesOnAlsoWhenItIsKilled) {
  auto wait = [](Tween tween, Log& log, std::string name) -> Task<> {
    co_await tween;
    log.push_back(name);
  };
  float value = 0;
  Tween killed = Count(value, 1, 1), done = Count(value, 1, 0.1f);
  Engine::Run(wait(killed, log, "killed"), "killed");
  Engine::Run(wait(done, log, "done"), "done");
  killed.Kill();
  EXPECT_TRUE(log.empty());  // not within the call
  Frames(1);
  EXPECT_EQ(log, Log{"killed"});
  Frames(5);
  EXPECT_EQ(log, (Log{"killed", "done"}));
}

TEST_F(TweenTest, EndsWithItsObjectsBeforeItWrites) {
  SceneObject &coin = Make(), &counter = Make(), &bullet = Make();
  float flight = 0, swing = 0;
  Tween first = Count(flight, 1, 1).Target(coin).Tie(counter).OnDone([this] { log.push_back("never"); });
  Tween second = Count(swing, 1, 1).WhileActive(bullet);
  Frames(6);
  counter.Destroy();
  bullet.SetActive(false);
  bullet.SetActive(true);  // from the pool and back within a frame
  Frames(30);
  EXPECT_NEAR(flight, 0.1f, 1e-4);
  EXPECT_NEAR(swing, 0.1f, 1e-4);
  EXPECT_TRUE(first.IsOver() && second.IsOver() && log.empty());
}

TEST_F(TweenTest, CallbacksMayDoAnything) {
  SceneObject& object = Make();
  float value = 0;
  Tween own = Count(value, 1, 1);
  own.OnStep([&] {
    if (value > 0.5f) own.Kill();
  });
  Tween other;
  Count(value, 1, 0.1f).OnDone([&] {
    other.Complete();
    object.Destroy();
    TweenMoveX(object, 1, 1);
    throw std::runtime_error("broken");
  });
  other = TweenMoveX(object, 5, 1).OnDone([&] { log.push_back("completed by another"); });
  Count(value, 1, 0.1f).OnDone([&] { log.push_back("next in the list"); });
  ConsoleRecorder console;
  Frames(60);
  EXPECT_EQ(log, (Log{"completed by another", "next in the list"}));
  EXPECT_TRUE(console.Has("broken"));
  EXPECT_TRUE(own.IsOver());
  EXPECT_EQ(world.Tweens().Count(), 0);
}

TEST_F(TweenTest, FadesWhatHasAnAlphaOfSomeKind) {
  SceneObject& object = Make();
  auto& group = object.Add<UIGroup>();
  struct Shade : Component {
    Color Tint;
  };
  auto& shade = object.Add<Shade>();
  shade.Tint = Color::Hex(0xFF0000);
  TweenAlpha(group, 0.5f, 0.1f);
  TweenAlpha(shade, 0, 0.1f);
  Frames(6);
  EXPECT_EQ(group.Alpha, 0.5f);
  EXPECT_EQ(shade.Tint, (Color{1, 0, 0, 0}));
}

class SequenceTest : public TweenTest {
 protected:
  auto Note(std::string what) {
    return [this, what] {
      log.push_back(what + (_object ? fmt::format(" {:.3g}", _object->Position().x) : ""));
    };
  }
  // Moves to 1 in 0.1 s, to 3 in another 0.1 s, with calls between.
  Sequence Walk() {
    _object = &Make();
    return Sequence(*_object)
        .Call(Note("begin"))
        .Append(TweenMoveX(*_object, 1, 0.1f).Ease(Ease::Linear).OnDone(Note("there")))
        .Call(Note("between"))
        .Append(TweenMoveX(*_object, 2, 0.1f).Ease(Ease::Linear).Relative())
        .CallAt(0.15, Note("late"))
        .Call(Note("end"));
  }
  SceneObject* _object = nullptr;
};

TEST_F(SequenceTest, ALongFrameRunsAllThatItPassesInOrder) {
  const Log all{"begin 0", "there 1", "between 1", "late 2", "end 3"};
  Walk();
  world.Frame(0.3f);
  EXPECT_EQ(log, all);
  log.clear();
  Walk();
  Frames(12);
  EXPECT_EQ(log, all);
  EXPECT_EQ(world.Tweens().Count(), 0);
}

TEST_F(SequenceTest, RunsItsRounds) {
  Walk().Loops(2);
  world.Frame(0.33f);  // the second round is at 0.13
  EXPECT_EQ(log,
            (Log{"begin 0", "there 1", "between 1", "late 2", "end 3", "begin 0", "there 1", "between 1"}));
  EXPECT_NEAR(_object->Position().x, 1.6f, 1e-4);
  KillTweens(*_object);

  log.clear();
  Walk().Loops(2, Loop::BackAndForth);
  world.Frame(0.33f);
  EXPECT_EQ(log, (Log{"begin 0", "there 1", "between 1", "late 2", "end 3", "late 2", "between 1"}));
  EXPECT_NEAR(_object->Position().x, 0.7f, 1e-4);
  Frames(5);
  EXPECT_EQ(log.back(), "begin 0");
  EXPECT_EQ(_object->Position().x, 0);

  log.clear();
  Walk().Loops(2, Loop::Onwards);
  world.Frame(0.33f);
  Frames(5);
  EXPECT_EQ(log.back(), "end 6");
}

TEST_F(SequenceTest, ItsTweensAreItsOwnFromTheFirstMoment) {
  SceneObject& object = Make();
  Sequence(object).Append(TweenMoveX(object, 1, 1).OnDone(Note("there")));
  CompleteTweens(object);
  EXPECT_EQ(log, Log{"there"});

  Sequence().Append(TweenMoveX(object, 2, 0.1f).Id("move"));
  KillTweens(object);
  KillTweensById("move");
  Frames(7);
  EXPECT_EQ(object.Position().x, 2);
}

TEST_F(SequenceTest, JoinsAndCompletes) {
  SceneObject &a = Make(), &b = Make();
  Tween sequence = Sequence()
                       .Interval(0.1f)
                       .Append(TweenMoveX(a, 1, 0.1f))
                       .Join(TweenMoveX(b, 1, 0.3f).Delay(0.1f).OnDone(Note("b")))
                       .Append(TweenScale(a, 2, 1).OnDone(Note("a")))
                       .OnDone(Note("all"));
  Frames(5);
  EXPECT_EQ(a.Position().x, 0);
  Frames(1);
  Frames(6);
  EXPECT_EQ(a.Position().x, 1);
  EXPECT_NEAR(b.Position().x, 0, 1e-4);
  EXPECT_FALSE(HasTweens(a));
  sequence.Complete();
  EXPECT_EQ(log, (Log{"b", "a", "all"}));
  EXPECT_EQ(b.Position().x, 1);
  EXPECT_EQ(a.LocalScale().x, 2);
}

#if !__has_feature(address_sanitizer)
TEST_F(TweenTest, RunsWithoutNewMemory) {
  std::vector<SceneObject*> objects;
  for (int i = 0; i < 100; ++i) objects.push_back(&Make());
  auto wave = [&] {
    int done = 0;
    for (int i = 0; i < 400; ++i)
      TweenMoveX(*objects[size_t(i) % 100], float(i), 0.1f).OnDone([&done, i, this] {
        done += i < 0 ? int(log.size()) : 1;
      });
    for (int i = 0; i < 50; ++i)
      Sequence(*objects[size_t(i)])
          .Append(TweenScale(*objects[size_t(i)], 2, 0.05f))
          .Append(TweenScale(*objects[size_t(i)], 1, 0.05f))
          .Call([&done] { ++done; });
    Frames(10);
    EXPECT_EQ(done, 450);
  };
  wave();
  size_t before = allocations;
  for (int i = 0; i < 5; ++i) wave();
  EXPECT_EQ(allocations, before);
}
#endif

}  // namespace
}  // namespace Engine
