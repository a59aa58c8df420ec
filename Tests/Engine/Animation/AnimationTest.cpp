/*
 * Checks how clips pose the parts of a small figure and raise events, both when a ClipPlayer plays
 * them directly and when an Animator chooses them through its states and conditions. The fixture
 * builds a new figure in its own world for each test, while the set of clips is shared. Most tests
 * start a clip or set parameters, move the world's time on, and then compare angles, the current
 * state or the log of events. Since the log keeps the order of events, it also shows what happens
 * within a single long frame.
 */
#include <gtest/gtest.h>

#include "Engine/Animation/Animator.hpp"
#include "Engine/Animation/ClipPlayer.hpp"
#include "Engine/Core/Console.hpp"
#include "Engine/Scene/Template.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

using Log = std::vector<std::string>;

// The numbers here are what the tests count with. "walk" has a single pose, but its swap exchanges
// left and right for the second half of the round: left goes from 20 at 0 s to -20 at 0.5 s.
// "strike" and "fall" don't loop. "fall" can be reached from any state, but only with both "death"
// and a kind above 2.
const AnimationSet& Moves() {
  static const AnimationSet set = AnimationSet::Read(R"({
    "upright": ["leg"],
    "clips": {
      "walk": {"loop": true, "length": 1, "swap": [["left", "right"]],
               "poses": [{"at": 0, "left": 20, "right": -20, "ease": "Linear"}],
               "events": [[0, "begin"], [0.3, "step", 7], [1, "end"]]},
      "strike": {"length": 0.5, "poses": [{"at": 0.1, "left": 90, "leg": 10, "ease": "Linear"}],
                 "events": [[0.25, "AttackEvent"], [0.5, "over"]]},
      "fall": {"length": 0.4, "poses": [{"at": 0.2, "hat": {"shown": false, "move": [0, 120]}}], "events": [[0, "fell"]]}
    },
    "layers": [{
      "states": {
        "walk": {"speedBy": ["walkSpeed"], "next": [{"state": "strike", "when": "attack", "fade": 0.2}]},
        "strike": {"next": [{"state": "walk", "when": "!attack", "after": 1, "fade": 0}]},
        "fall": {}
      },
      "always": [{"state": "fall", "when": "death & kind > 2", "fade": 0}]
    }]
  })",
                                                     "moves");
  return set;
}

class AnimationTest : public testing::Test {
 protected:
  AnimationTest() {
    // The rest angles 5 and 30 are not 0, so that a test can tell an angle added to the rest pose
    // from one that replaces it.
    static const Template figure{"figure", [](SceneObject& root) {
                                   root.AddChild("left").SetLocalAngle(5);
                                   SceneObject& body = root.AddChild("body");
                                   body.AddChild("right");
                                   body.AddChild("leg").SetLocalAngle(30);
                                   body.AddChild("hat");
                                 }};
    object = &Instantiate(figure);
  }
  // Logs all events that the clips of Moves() raise. It returns what it was given, so it can wrap
  // the call that adds a component. Handlers that a test adds later run after the logging one.
  template <class T>
  T& Listen(T& animated) {
    for (const char* name : {"begin", "step", "end", "AttackEvent", "over", "fell"})
      animated.On(name, [this](const ClipEvent& event) { log.push_back(event.name); });
    return animated;
  }
  Animator& AddAnimator() { return Listen(object->Add<Animator>(Moves())); }
  float Angle(std::string_view part) { return object->FindChild(part)->LocalAngle(); }

  Log log;
  World world;
  SceneObject* object;
};

TEST_F(AnimationTest, RaisesEachEventOnceForEachPass) {
  // The frames include some that meet an event's time, such as 0.3 for "step", and some that jump
  // over it.
  for (float frame : {0.0071f, 1.0f / 60, 0.1f, 0.3f, 0.33f}) {
    log.clear();
    auto& player = Listen(object->Add<ClipPlayer>(Moves()));
    player.Play("walk");
    double time = 0;
    for (; time < 10.31; time += world.Clock().FrameSeconds()) world.Frame(frame);
    // Just after 10.31 s, "step" has come at 0.3, 1.3 and so on to 10.3, which is 11 times.
    // "begin" also comes 11 times, from 0 to 10, but "end" only 10 times, from 1 to 10. The 1e-4
    // allows for rounding in the summed time.
    EXPECT_EQ(std::count(log.begin(), log.end(), "step"), 1 + int(time - 0.3 + 1e-4)) << frame;
    EXPECT_EQ(std::count(log.begin(), log.end(), "begin"), 1 + int(time + 1e-4)) << frame;
    EXPECT_EQ(std::count(log.begin(), log.end(), "end"), int(time + 1e-4)) << frame;

    log.clear();
    player.Play("strike");
    // Even the shortest frame gets past the end at 0.5 s: 100 * 0.0071 = 0.71 s.
    for (int i = 0; i < 100; ++i) world.Frame(frame);
    EXPECT_EQ(log, (Log{"AttackEvent", "over"})) << frame;
    // Otherwise the next round would have two players on one object, both writing to the log.
    player.Remove();
  }
}

TEST_F(AnimationTest, RaisesNothingAfterItsObjectWentInactive) {
  auto& player = Listen(object->Add<ClipPlayer>(Moves()));
  player.On("AttackEvent", [this] { object->SetActive(false); });
  player.Play("strike");
  // The first frame passes 0.25 s and its event switches the object off. The other two would reach
  // "over" at 0.5 s if the clip still went on.
  world.Frame(0.33f);
  world.Frame(0.33f);
  object->SetActive(true);
  world.Frame(0.33f);
  EXPECT_EQ(log, Log{"AttackEvent"});
}

TEST_F(AnimationTest, PosesPartsAsWritten) {
  auto& player = object->Add<ClipPlayer>(Moves());
  player.Play("walk");
  world.Run(0.25f);  // a quarter of the way into the second, exchanged half
  EXPECT_NEAR(Angle("left"), 5 + 0, 0.1f);
  EXPECT_NEAR(Angle("body/right"), 0, 0.1f);
  world.Run(0.25f);
  EXPECT_NEAR(Angle("left"), 5 - 20, 0.1f);
  EXPECT_NEAR(Angle("body/right"), 20, 0.1f);

  player.Play("strike");
  // The first pose of "strike" comes only at 0.1 s, so the parts that "walk" had turned are back
  // at rest at once.
  EXPECT_FLOAT_EQ(Angle("left"), 5);
  EXPECT_FLOAT_EQ(Angle("body/right"), 0);
  EXPECT_NEAR(Angle("body/leg"), 0, 1e-4);  // upright, not as it rests
  world.Run(0.1f);
  EXPECT_NEAR(Angle("left"), 95, 1e-3);
  EXPECT_NEAR(Angle("body/leg"), 10, 1e-3);

  SceneObject& hat = *object->FindChild("body/hat");
  player.Play("fall");
  world.Run(0.15f);
  EXPECT_TRUE(hat.IsActive());
  world.Run(0.05f);
  EXPECT_FALSE(hat.IsActive());
  // A move of 120 in a clip is 1 unit in the scene.
  EXPECT_NEAR(hat.LocalPosition().y, 1, 1e-4);
  // "strike" says nothing of the hat, so what "fall" did to it must be undone.
  player.Play("strike");
  EXPECT_TRUE(hat.IsActive());
}

TEST_F(AnimationTest, MirroredClipsAreWrittenLookingRight) {
  AnimationSet left = AnimationSet::Read(
      R"({"mirrored": true, "clips": {"lean": {"poses": [{"at": 0, "body": {"turn": 10, "move": [12, 24]}}]}}})",
      "left");
  object->Add<ClipPlayer>(left).Play("lean");
  // Both the turn and the sideways move change their sign: 12 / 120 = 0.1 becomes -0.1.
  EXPECT_FLOAT_EQ(Angle("body"), -10);
  EXPECT_NEAR(object->FindChild("body")->LocalPosition().x, -0.1f, 1e-6);
}

TEST_F(AnimationTest, PosesElementsOfTheInterface) {
  AnimationSet set = AnimationSet::Read(
      R"({"clips": {"show": {"poses": [{"at": 0, "sign": {"move": [0, 50], "alpha": 0.5}, "figure": {"alpha": 0}}]}}})",
      "ui");
  SceneObject& window = AddBox(*object, "window").Object();
  window.Add<UIGroup>();
  UIPicture& sign = AddPicture(window, "sign-title").Name("sign");
  sign.Tint.a = 0.5f;
  window.Add<ClipPlayer>(set).Play("show");
  // In the interface a move counts in its own units, so 50 stays 50. Alpha is multiplied with the
  // tint that was there, 0.5 * 0.5 = 0.25, and "figure" means the object that holds the player,
  // here the window with its group.
  EXPECT_EQ(sign.Object().LocalPosition().y, 50);
  EXPECT_EQ(sign.Tint.a, 0.25f);
  EXPECT_EQ(window.Get<UIGroup>().Alpha, 0);
}

TEST_F(AnimationTest, AwaitsAClip) {
  auto& player = object->Add<ClipPlayer>(Moves());
  // The player and the log are parameters, not captures: the lambda is gone after this statement,
  // while the coroutine lives on and keeps only its parameters.
  auto play = [](ClipPlayer& player, Log& log) -> Task<> {
    co_await player.Play("strike");
    log.push_back("done");
    co_await player.Play("walk");
    log.push_back("stopped");
  }(player, log);
  world.Run(0.5f);
  EXPECT_EQ(log, Log{"done"});
  EXPECT_TRUE(player.IsPlaying());
  // "walk" loops and never ends by itself, so only Stop() lets the second wait finish.
  player.Stop();
  world.Frame();
  EXPECT_EQ(log, (Log{"done", "stopped"}));
}

TEST_F(AnimationTest, MachineFollowsItsParameters) {
  Animator& animator = AddAnimator();
  EXPECT_TRUE(animator.Has("walkSpeed") && animator.Has("kind"));
  EXPECT_FALSE(animator.Has("nonsense"));
  animator.Set("nonsense", 1);
  world.Run(0.1f);
  animator.Set("walkSpeed", 0);
  world.Run(1);
  // The 0.1 s before walkSpeed was set ran at full speed; with 0 the state stands still for the
  // whole second after it.
  EXPECT_NEAR(animator.Now().progress, 0.1f, 1e-4);

  animator.Set("attack", true);
  world.Run(0.3f);
  EXPECT_TRUE(animator.IsIn("strike"));
  animator.Set("attack", false);
  EXPECT_EQ(log, (Log{"begin", "AttackEvent"}));
  // "strike" is left only at its end, because of "after": 1. It is 0.3 s in, so 0.2 s remain.
  world.Run(0.3f);
  EXPECT_EQ(animator.Now().state, "walk");

  animator.Trigger("death");
  world.Frame();
  EXPECT_TRUE(animator.IsIn("walk"));  // the other condition doesn't hold yet
  animator.Set("kind", 3);
  // The trigger has waited through a frame for its second condition. Evaluate() takes the change
  // without another frame.
  animator.Evaluate();
  EXPECT_TRUE(animator.IsIn("fall"));
  animator.Play("walk");
  world.Frame();
  EXPECT_TRUE(animator.IsIn("walk"));  // what was triggered is used up
}

TEST_F(AnimationTest, ALongFramePassesThroughStates) {
  Animator& animator = AddAnimator();
  // The second argument is a share of the clip: 0.4 * 0.5 s = 0.2 s.
  animator.Play("strike", 0.4f);
  world.Frame(0.33f);  // 0.3 s to the end, the rest in the next state
  EXPECT_EQ(log, (Log{"AttackEvent", "over", "begin"}));
  EXPECT_EQ(animator.Now().state, "walk");
  EXPECT_NEAR(animator.Now().progress, 0.03f, 1e-4);
}

TEST_F(AnimationTest, ALoopIsLeftAtTheEndOfARound) {
  AnimationSet set = AnimationSet::Read(R"({
    "clips": {"hammer": {"loop": true, "length": 0.5, "events": [[0.2, "AttackEvent"]]}, "rest": {"length": 1}},
    "layers": [{"states": {"hammer": {"next": [{"state": "rest", "when": "!attack", "after": 1}]}, "rest": {}}}]
  })",
                                        "hammer");
  auto& animator = Listen(object->Add<Animator>(set));
  animator.Set("attack", true);
  // This is 0.1 s into the second round. At 0.9 s the loop still runs, though its condition to
  // leave already holds; it is left at 1.0 s. By then the event has come at 0.2 and 0.7 s.
  world.Run(0.6f);
  animator.Set("attack", false);
  world.Run(0.3f);
  EXPECT_TRUE(animator.IsIn("hammer"));
  world.Run(0.2f);
  EXPECT_TRUE(animator.IsIn("rest"));
  EXPECT_EQ(log, (Log{"AttackEvent", "AttackEvent"}));
}

TEST_F(AnimationTest, AnEventMayChangeTheMachine) {
  Animator& animator = AddAnimator();
  animator.On("AttackEvent", [&] { animator.Play("fall"); });
  animator.Play("strike");
  world.Frame(0.33f);
  EXPECT_EQ(log, (Log{"AttackEvent", "fell"}));
  // The event comes at 0.25 s, and the remaining 0.08 s of the frame go to "fall": 0.08 / 0.4 =
  // 0.2.
  EXPECT_NEAR(animator.Now().progress, 0.2f, 1e-3);
}

TEST_F(AnimationTest, FadesWithoutAJump) {
  Animator& animator = AddAnimator();
  animator.Set("walkSpeed", 0);
  world.Frame();
  EXPECT_FLOAT_EQ(Angle("left"), 25);
  animator.Set("attack", true);
  float last = Angle("left");
  for (int i = 0; i < 12; ++i) {
    world.Frame();
    // From 25 to 95 there are 70 degrees. Spread over 12 frames that is about 6 each, so 15 leaves
    // room for an uneven pace but not for a jump.
    EXPECT_NEAR(Angle("left"), last, 15);
    last = Angle("left");
  }
  EXPECT_FLOAT_EQ(last, 95);
  EXPECT_FALSE(animator.Now().isFading);
}

TEST_F(AnimationTest, BeginsAnewUnlessItKeepsItsState) {
  Animator& animator = AddAnimator();
  for (bool keep : {false, true}) {
    animator.KeepState(keep);
    animator.Play("fall");
    world.Run(0.1f);
    object->SetActive(false);
    world.Run(0.1f);
    object->SetActive(true);
    EXPECT_EQ(animator.IsIn("fall"), keep);
  }
  animator.Set("kind", 3);
  animator.Trigger("death");
  // Without this, the next frame would go to "fall", as both of its conditions are met.
  animator.Reset();
  world.Frame();
  EXPECT_TRUE(animator.IsIn("walk"));
}

}  // namespace
}  // namespace Engine
