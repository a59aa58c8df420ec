/*
 * Builds small trees of objects and checks the life of their components, the lifetime of
 * references, places, searches and scenes. Most tests hang a component into the tree that writes
 * each of its hooks into a shared log, then compare that log with the expected order. Destroying
 * disables at once, but the objects themselves go only with the next frame, so many tests run a
 * frame before they look again. The log has to outlive the world.
 */
#include <gmock/gmock.h>

#include "Engine/Scene/Layers.hpp"
#include "Engine/Scene/Template.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

using testing::ElementsAre;
using Log = std::vector<std::string>;

// Its name tells the entries of several instances apart in the one log they share.
class Hooked : public Component {
 public:
  explicit Hooked(Log& log, std::string name = "") : log(log), name(std::move(name)) {}
  Log& log;
  std::string name;
  // Called after the frame's entry is written, so a test can change the tree in the middle of a
  // frame.
  std::function<void()> onFrame;

 protected:
  void Created() override { log.push_back(name + " created"); }
  void Enabled() override { log.push_back(name + " enabled"); }
  void Started() override { log.push_back(name + " started"); }
  void EveryFrame() override {
    log.push_back(name + " frame");
    if (onFrame) onFrame();
  }
  void Disabled() override { log.push_back(name + " disabled"); }
  void Destroyed() override { log.push_back(name + " destroyed"); }
};

class SceneTest : public testing::Test {
 protected:
  Log log;  // outlives the world, whose objects write into it
  World world;
  // Hands over the entries and leaves the log empty, so each expectation covers only what happened
  // since the last call.
  Log Take() { return std::exchange(log, {}); }
};

TEST_F(SceneTest, HooksComeInTheirOrder) {
  Template made{"thing", [this](SceneObject& root) {
                  root.Add<Hooked>(log, "a");
                  root.AddChild("child").Add<Hooked>(log, "c");
                  root.Add<Hooked>(log, "b");
                  // While a template is being built no hook runs; they follow once the whole tree
                  // stands.
                  EXPECT_TRUE(log.empty());
                }};
  SceneObject& thing = Instantiate(made);
  // Hooks go object by object: "b" comes before "c" although it was added later, because it sits
  // on the root. All are created before the first is enabled.
  EXPECT_THAT(Take(),
              ElementsAre("a created", "b created", "c created", "a enabled", "b enabled", "c enabled"));
  world.Frame();
  EXPECT_THAT(Take(), ElementsAre("a started", "b started", "c started", "a frame", "b frame", "c frame"));
  thing.Destroy();
  // The second call must change nothing; each hook appears once in the log.
  thing.Destroy();
  EXPECT_TRUE(thing.IsBeingDestroyed());
  EXPECT_THAT(Take(), ElementsAre("a disabled", "b disabled", "c disabled"));
  world.Frame();
  EXPECT_THAT(Take(), ElementsAre("a destroyed", "b destroyed", "c destroyed"));
}

TEST_F(SceneTest, InactiveObjectsAreCreatedButStartOnlyWhenActive) {
  Template made{"thing", [this](SceneObject& root) { root.Add<Hooked>(log, "a"); }};
  // An inactive object gets its Created, but neither Enabled nor Started, and the frame passes it
  // by.
  SceneObject& thing = Instantiate(made, {.Active = false});
  world.Frame();
  EXPECT_THAT(Take(), ElementsAre("a created"));
  thing.SetActive(true);
  thing.SetActive(false);
  thing.SetActive(true);
  world.Frame();
  // Enabled and disabled follow each switch at once, while the start waits for the frame and comes
  // a single time.
  EXPECT_THAT(Take(), ElementsAre("a enabled", "a disabled", "a enabled", "a started", "a frame"));
}

TEST_F(SceneTest, ChildMovedAwayOutlivesItsParent) {
  SceneObject& parent = world.Scenes().Permanent().AddRoot("parent");
  SceneObject& child = parent.AddChild("child");
  child.Add<Hooked>(log, "c");
  // Drops the entries for creating and enabling, which another test covers.
  Take();
  Ref<SceneObject> gone = parent, kept = child;
  parent.Destroy();
  EXPECT_FALSE(child.IsActiveInScene());
  EXPECT_TRUE(gone);
  // Leaving before the next frame saves the child: only what still hangs below the parent then
  // goes with it. It is enabled again, having been disabled along with the parent.
  child.SetParent(nullptr);
  world.Frame();
  EXPECT_FALSE(gone);
  ASSERT_TRUE(kept);
  EXPECT_THAT(Take(), ElementsAre("c disabled", "c enabled", "c started", "c frame"));
}

TEST_F(SceneTest, ComponentsMayLeaveTheirObjectAndDestroyOthersInAFrame) {
  SceneObject& one = world.Scenes().Permanent().AddRoot("one");
  SceneObject& two = world.Scenes().Permanent().AddRoot("two");
  Hooked& first = one.Add<Hooked>(log, "1");
  two.Add<Hooked>(log, "2");
  Take();
  first.onFrame = [&] {
    two.Destroy();
    // The component removes itself while its own function is still running, so it may be disabled
    // now but destroyed only later.
    first.Remove();
  };
  world.Frame();
  // Both start before either has its frame. The second one is destroyed during the first one's
  // frame and so never gets its own.
  EXPECT_THAT(Take(), ElementsAre("1 started", "2 started", "1 frame", "2 disabled", "1 disabled",
                                  "1 destroyed", "2 destroyed"));
  EXPECT_EQ(one.Find<Hooked>(), nullptr);
}

TEST_F(SceneTest, UnloadingEndsOneSceneOnly) {
  Scene& level = world.Scenes().Open("Game");
  level.AddRoot("train");
  SceneObject& curtain = level.AddRoot("curtain");
  // Moved out in time, the curtain belongs to the permanent scene and survives; the train goes
  // with its level.
  curtain.MoveToScene(world.Scenes().Permanent());
  world.Scenes().Unload(level);
  EXPECT_EQ(world.Scenes().Find("Game"), nullptr);
  // The name is free at once. The frame that follows must clear away the old scene's objects
  // without touching the new scene of the same name.
  Scene& next = world.Scenes().Open("Game");
  world.Frame();
  EXPECT_EQ(world.Scenes().Find("Game"), &next);
  EXPECT_EQ(world.Scenes().ObjectCount(), 1);
}

TEST_F(SceneTest, RoutinesEndWithActivityTasksWithTheObject) {
  class Clockwork : public Component {
   public:
    // Waits before it counts, so a frame that lets it run adds exactly one.
    Task<> Tick(int& ticks) {
      for (;;) {
        co_await NextFrame();
        ++ticks;
      }
    }
  };
  SceneObject& object = world.Scenes().Permanent().AddRoot("clock");
  Clockwork& clock = object.Add<Clockwork>();
  int routine = 0, task = 0;
  clock.StartRoutine(clock.Tick(routine), "routine");
  Engine::Run(clock.Tick(task), "task");
  world.Frame();
  object.SetActive(false);
  world.Frame();
  // The first frame counts for both. In the second the object is inactive, which ended the routine
  // but not the task.
  EXPECT_EQ(routine, 1);
  EXPECT_EQ(task, 2);
  object.Destroy();
  world.Frame();
  world.Frame();
  // The object lasts until the end of the next frame, so the task gets one more tick there and
  // none in the frame after.
  EXPECT_EQ(task, 3);
}

TEST_F(SceneTest, PlacesFollowParentsAndSurviveMoves) {
  SceneObject& parent = world.Scenes().Permanent().AddRoot("parent");
  SceneObject& child = parent.AddChild("child");
  parent.SetPosition({10, 0, 1});
  child.SetLocalPosition({2, 1, 1});
  parent.SetTurned(true);
  // The parent is mirrored: 10 - 2 is 8, while height and depth simply add up to 1 and 2.
  EXPECT_EQ(child.Position(), Vec3(8, 1, 2));
  parent.SetLocalScale(2);
  parent.SetLocalAngle(90);
  // Scaled by 2, the child's (2, 1) becomes (4, 2), turned by 90 degrees (-2, 4), mirrored (2, 4),
  // and from the parent's 10 that makes (12, 4).
  EXPECT_NEAR(child.Position().x, 12, 1e-4);  // turned by 90 degrees first, then mirrored
  EXPECT_NEAR(child.Position().y, 4, 1e-4);

  child.SetAngle(30);
  EXPECT_NEAR(child.Angle(), 30, 1e-3);
  Affine before = child.World();
  // By default a change of parent keeps the place in the world and adapts the local one;
  // Keep::LocalPlace further down does the opposite.
  child.SetParent(nullptr);
  EXPECT_NEAR(child.World().a, before.a, 1e-4);
  EXPECT_NEAR(child.World().d, before.d, 1e-4);
  EXPECT_NEAR(child.World().tx, before.tx, 1e-4);
  child.SetLocalPosition({5, 5});
  child.SetParent(&parent, Keep::LocalPlace);
  EXPECT_EQ(child.LocalPosition(), Vec3(5, 5));
}

// Moves, reparents, reorders and destroys objects at random and compares a position with a sum
// worked out by hand each turn. A place remembered from before a change would show up as a wrong
// sum.
TEST_F(SceneTest, PlacesAreTrueAfterAnyOrderOfMovesAndQuestions) {
  std::vector<Ref<SceneObject>> objects{world.Scenes().Permanent().AddRoot("root")};
  // A fixed seed, so that a failure comes back at the same turn.
  Random dice(1);
  for (int turn = 0; turn < 5000; ++turn) {
    SceneObject &one = *dice.Pick(objects), &other = *dice.Pick(objects);
    int deed = dice.Whole(0, 20);
    if (deed < 3) objects.push_back(one.AddChild("child"));
    // An object must not be hung below one of its own descendants, which would close a circle.
    if (deed == 3 && !other.IsBelow(one)) one.SetParent(&other, Keep::LocalPlace);
    if (deed == 4) one.MoveFirst();
    // Whole numbers, so the floats add up without rounding and can be compared exactly.
    if (deed > 4 && deed < 12) one.SetLocalPosition({float(dice.Whole(0, 99)), 0});
    float x = 0;
    // Nothing is turned or scaled here, so the place in the world is just the sum of the local
    // ones up to the root.
    for (const SceneObject* above = &other; above; above = above->Parent()) x += above->LocalPosition().x;
    ASSERT_EQ(other.Position().x, x) << turn;
    // The root is the only one without a parent and is spared, so there is always something left
    // to pick.
    if (objects.size() < 30 || !one.Parent()) continue;
    one.Destroy();
    world.Frame();
    // Everything below the destroyed object went with it, so several references may have become
    // empty.
    std::erase(objects, nullptr);
  }
}

TEST_F(SceneTest, ReferencesStayEmptyWhenOthersComeAfterTheirObject) {
  Ref<SceneObject> gone = world.Scenes().Permanent().AddRoot("first");
  Ref<Living> asBase = gone;
  gone->Destroy();
  world.Frame();
  // New objects may well get the memory of the old one; the old references must not take them for
  // it.
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(Ref(world.Scenes().Permanent().AddRoot("later")));
  EXPECT_FALSE(gone);
  EXPECT_FALSE(asBase);
}

TEST_F(SceneTest, OneInterfaceIsFoundInClassesOfDifferentShapes) {
  struct Face {
    virtual ~Face() = default;
  };
  struct Narrow : Component, Face {};
  struct Wide : Hooked, Face {
    using Hooked::Hooked;
  };
  SceneObject& object = world.Scenes().Permanent().AddRoot("object");
  object.Add<Hooked>(log);
  // Face is the second base, and it lies further back in Wide than in Narrow because Hooked has
  // fields of its own. The search has to convert each component by its own class. The plain Hooked
  // added before them must not be found.
  std::vector<Face*> faces{&object.Add<Narrow>(), &object.Add<Wide>(log), &object.Add<Narrow>()};
  EXPECT_EQ(object.FindAllBelow<Face>(), faces);
}

TEST_F(SceneTest, SearchesGoDepthFirst) {
  SceneObject& root = world.Scenes().Permanent().AddRoot("root");
  SceneObject& a = root.AddChild("a");
  SceneObject& b = root.AddChild("b");
  SceneObject& deep = a.AddChild("deep");
  deep.Add<Hooked>(log, "deep");
  b.Add<Hooked>(log, "b");
  // The one in "a" is found first although "b" hangs closer to the root.
  EXPECT_EQ(root.FindBelow<Hooked>()->name, "deep");
  EXPECT_EQ(root.FindChild("a/deep"), &deep);
  // Takes everything below "a" out of the usual search, which leaves "b"; WithInactive still finds
  // both.
  a.SetActive(false);
  EXPECT_EQ(root.FindBelow<Hooked>()->name, "b");
  EXPECT_EQ(root.FindAllBelow<Hooked>(Search::WithInactive).size(), 2u);
  // The search upwards begins at the object itself and doesn't mind that it is inactive.
  EXPECT_EQ(deep.FindInParents<Hooked>()->name, "deep");
  b.MoveFirst();
  EXPECT_EQ(&root.Child(0), &b);
}

TEST_F(SceneTest, TreeVersionTellsOfEveryChangeBelow) {
  SceneObject& root = world.Scenes().Permanent().AddRoot("root");
  SceneObject& a = root.AddChild("a");
  SceneObject& b = root.AddChild("b");
  uint32_t known = root.TreeVersion();
  auto changed = [&] { return std::exchange(known, root.TreeVersion()) != known; };
  Hooked* added = nullptr;
  // The changes build on each other and must run in this order: the component goes onto the child
  // made first, and is then the one that is removed.
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"child", [&] { a.AddChild("deep"); }},
      {"component", [&] { added = &a.Child(0).Add<Hooked>(log); }},
      {"component gone", [&] { added->Remove(); }},
      {"order", [&] { b.MoveFirst(); }},
      {"activity", [&] { a.SetActive(false); }},
      {"parent", [&] { b.SetParent(nullptr); }},
      {"destroyed", [&] { a.Destroy(); }},
  };
  for (auto& [what, change] : changes) {
    change();
    EXPECT_TRUE(changed()) << what;
  }
  b.SetActive(false);  // it hangs elsewhere by now
  EXPECT_FALSE(changed());
}

TEST(LayersTest, UnknownNamesAddNothing) {
  Layers::Define({"Default", "enemy", "road"});
  LayerMask mask{"road", "nonsense"};
  // "road" is the third name and so has bit 2, which is 4; the unknown name leaves no trace.
  EXPECT_EQ(mask.Bits(), 4u);
  EXPECT_TRUE(mask.Has(Layers::Find("road")));
  // The names are shared by the whole program, so the plain set is put back.
  Layers::Define({"Default"});
}

}  // namespace
}  // namespace Engine
