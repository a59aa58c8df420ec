/*
 * Checks in which order a scene is drawn, what is left out, and that the camera's conversions
 * agree with each other. Drawables append their names to a shared log when SceneRenderer draws
 * them, so a test reads the order as a string such as cabd, and reading it empties the log. The
 * camera test changes the current ScreenFit, which is shared, and sets it back at its end.
 */
#include "Engine/Graphics/SceneRenderer.hpp"

#include <gmock/gmock.h>

#include "Engine/Graphics/Camera.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

// Writes its object's name when it is drawn.
class Signed : public Drawable {
 public:
  Signed(std::string& log, int order = 0) : Drawable(order), log(log) {}
  void Draw(DrawList&) override { log += Object().Name; }
  Bounds WorldBounds() const override { return Bounds::Around(Object().Position().XY(), size); }
  bool DrawsItsChildren() const override { return drawsChildren; }

  std::string& log;
  Vec2 size{1, 1};
  bool drawsChildren = false;
};

class SceneRendererTest : public testing::Test {
 protected:
  SceneRendererTest() { world.Scenes().Permanent().AddRoot("camera").Add<Camera>(); }

  Signed& Add(SceneObject& parent, std::string name, int order = 0) {
    return parent.AddChild(std::move(name)).Add<Signed>(log, order);
  }
  std::string Drawn() {
    DrawList list;
    renderer.Draw(list);
    return std::exchange(log, "");
  }

  // Declared before the world, so it outlives the objects that hold a reference to it.
  std::string log;
  World world;
  SceneObject& root = world.Scenes().Permanent().AddRoot("root");
  SceneRenderer renderer;
};

TEST_F(SceneRendererTest, EqualOrdersFollowTheTree) {
  SceneObject& a = Add(root, "a", 1).Object();
  Add(a, "b", 1);
  Signed& c = Add(root, "c", -20000);
  Add(root, "d", 1);
  EXPECT_EQ(Drawn(), "cabd");
  c.SetOrder(1);
  EXPECT_EQ(Drawn(), "abcd");
  c.Object().MoveFirst();
  EXPECT_EQ(Drawn(), "cabd");
  c.Object().SetParent(&a);
  EXPECT_EQ(Drawn(), "abcd");
  Scene& level = world.Scenes().Open("Game");
  level.AddRoot("e").Add<Signed>(log, 1);
  // b and c move along with a, and the permanent scene is drawn before the opened one.
  a.MoveToScene(level);
  EXPECT_EQ(Drawn(), "deabc");
}

TEST_F(SceneRendererTest, GroupsAreOneThingAndMayNestAndChange) {
  SceneObject& raider = Add(root, "r", 5).Object();
  SceneObject& weapon = Add(raider, "w", 100).Object();
  Add(weapon, "x", -100);
  Add(raider, "b", 50);
  Add(root, "t", 10);
  // Without groups only the numbers count, whatever the parents: -100, 5, 10, 50, 100.
  EXPECT_EQ(Drawn(), "xrtbw");
  // The weapon and its child x now sort among themselves and take one place of order 1, before r
  // with 5.
  SortingGroup& inner = weapon.Add<SortingGroup>(1);
  EXPECT_EQ(Drawn(), "xwrtb");
  // The tie with t at 10 goes to the raider, which comes first in the tree; inside, the inner
  // group's 1 still precedes r and b.
  SortingGroup& outer = raider.Add<SortingGroup>(10);
  EXPECT_EQ(Drawn(), "xwrbt");
  outer.SetOrder(11);
  EXPECT_EQ(Drawn(), "txwrb");
  inner.SetEnabled(false);
  EXPECT_EQ(Drawn(), "txrbw");
  outer.Remove();
  EXPECT_EQ(Drawn(), "xrtbw");
  world.Frame();
  inner.SetEnabled(true);
  EXPECT_EQ(Drawn(), "xwrtb");
}

TEST_F(SceneRendererTest, DrawsOnlyWhatIsActiveAndSeen) {
  Signed& a = Add(root, "a");
  Signed& b = Add(root, "b");
  Signed& c = Add(root, "c");
  Add(c.Object(), "d");
  // From here on c answers for d, so the renderer doesn't draw d itself.
  c.drawsChildren = true;
  EXPECT_EQ(Drawn(), "abc");
  // The view is 20 units high and ends at 10: a reaches from 9.9 to 10.9 here and is seen; at 10.6
  // it starts at 10.1 and isn't.
  a.Object().SetPosition({0, 10.4f});  // half of it is above the view's edge
  b.SetEnabled(false);
  c.Object().SetActive(false);
  EXPECT_EQ(Drawn(), "a");
  a.Object().SetPosition({0, 10.6f});
  b.SetEnabled(true);
  EXPECT_EQ(Drawn(), "b");
  Camera::Main()->Object().SetPosition({0, 5});
  EXPECT_EQ(Drawn(), "ab");
  // Destroying and removing hide a thing at once, before the next frame.
  b.Object().Destroy();
  EXPECT_EQ(Drawn(), "a");
  world.Frame();
  a.Remove();
  EXPECT_EQ(Drawn(), "");
  world.Frame();
  EXPECT_EQ(Drawn(), "");
}

TEST(CameraTest, PointsConvertInWindowsOfAnyShape) {
  World world;
  SceneObject& rig = world.Scenes().Permanent().AddRoot("rig");
  Camera& camera = rig.AddChild("camera").Add<Camera>();
  rig.SetPosition({100, 5, -10});
  struct Case {
    Vec2 window, view, corner;  // pixels, units that are seen, pixel of their lower left corner
  };
  // The last window is wide: a height of 960 allows 960 * 9 / 20 = 432 pixels of width, and the
  // column starts at (1920 - 432) / 2 = 744.
  for (auto [window, view, corner] : {Case{{1080, 2400}, {9, 20}, {0, 0}}, Case{{432, 1200}, {9, 25}, {0, 0}},
                                      Case{{1920, 960}, {9, 20}, {744, 0}}}) {
    ScreenFit::SetCurrent(ScreenFit(window));
    Vec2 low = camera.View().min, size = camera.View().Size();
    EXPECT_NEAR(size.x, view.x, 1e-4);
    EXPECT_NEAR(size.y, view.y, 1e-4);
    EXPECT_NEAR(low.x, 100 - view.x / 2, 1e-4);
    EXPECT_NEAR(camera.WorldToWindow(low).x, corner.x, 1e-2);
    EXPECT_NEAR(camera.WindowToWorld(window / 2).y, 5, 1e-4);
    EXPECT_NEAR(camera.WorldToView({100, 5}).x, 0.5f, 1e-4);
    // With a Lead, both directions and ToScreen must still agree; the checks above assume none, so
    // it is reset below.
    camera.Lead = {0.5f, -2};
    Vec2 point{101, 7}, there = camera.WorldToWindow(point), back = camera.WindowToWorld(there);
    EXPECT_NEAR(back.x, 101, 1e-3);
    EXPECT_NEAR(back.y, 7, 1e-3);
    // What is drawn there is seen there.
    Vec2 onScreen = camera.ToScreen().Point(point);
    EXPECT_NEAR((onScreen.x + 1) / 2 * window.x, there.x, 0.05);
    EXPECT_NEAR((onScreen.y + 1) / 2 * window.y, there.y, 0.05);
    camera.Lead = {};
  }
  ScreenFit::SetCurrent(ScreenFit());
  rig.SetActive(false);
  EXPECT_EQ(Camera::Main(), nullptr);
}

}  // namespace
}  // namespace Engine
