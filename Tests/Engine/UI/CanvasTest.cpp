/*
 * Checks the order in which canvases and scene drawables are drawn, how group alpha and clipping
 * reach the draw list, and which picture a point finds. Test drawables append their object's name
 * to one shared log, which turns a draw order into a list of strings. Scene content goes through
 * the renderer and overlays through a static call, both into the same list, so a test has to make
 * the two calls in that order. Places are compared in window pixels, in layout pixels and in world
 * units, at 120 layout pixels to a unit.
 */
#include "Engine/UI/Canvas.hpp"

#include "Engine/Graphics/Camera.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "UITest.hpp"

namespace Engine {
namespace {

// A drawable that notes when it is drawn.
class Thing final : public Drawable {
 public:
  Thing(std::vector<std::string>& log, int order) : Drawable(order), log(log) {}
  void Draw(DrawList&) override { log.push_back(Object().Name); }
  Bounds WorldBounds() const override { return Bounds::Around(Object().Position().XY(), {1, 1}); }
  std::vector<std::string>& log;
};

class Note final : public Graphic {
 public:
  explicit Note(std::vector<std::string>& log) : log(log) {}
  void Draw(DrawList&, const Affine&) override { log.push_back(Object().Name); }
  std::vector<std::string>& log;
};

class CanvasTest : public UITest {
 protected:
  CanvasTest() { world.Scenes().Permanent().AddRoot("rig").AddChild("camera").Add<Camera>(); }

  SceneObject& AddNote(UIParent parent, std::string name) {
    SceneObject& object = AddBox(parent, name).Size({10, 10}).Object();
    object.Add<Note>(log);
    return object;
  }
  // Empties the log first, so the result is the order of this one frame. The renderer draws before
  // the overlays, which is why overlay names come last whatever their order numbers are.
  std::vector<std::string> Drawn() {
    log.clear();
    world.Frame();
    DrawList list;
    renderer.Draw(list);
    Canvas::DrawOverlays(list);
    return log;
  }

  // Things and notes keep a reference to this vector, so it must stay the same object for as long
  // as they may be drawn.
  std::vector<std::string> log;
  SceneRenderer renderer;
};

TEST_F(CanvasTest, CanvasesAndSpritesStandOnOneScaleOfOrders) {
  SceneObject& root = world.Scenes().Permanent().AddRoot("world");
  Canvas& hud = AddCanvas(root, "hud", CanvasKind::Camera, 5);
  AddNote(hud, "hud 5");
  AddNote(AddCanvas(hud.Object(), "lifted", CanvasKind::Below, 20), "lifted 20");
  AddNote(hud, "hud 5 last");
  root.AddChild("sprite 10").Add<Thing>(log, 10);
  root.AddChild("sprite 1").Add<Thing>(log, 1);
  AddNote(AddCanvas(root, "bar", CanvasKind::World, 10), "bar 10");

  AddNote(canvas, "over 0");
  Canvas& over = AddCanvas(canvas.Object(), "over", CanvasKind::Below, 3);
  AddNote(over, "over 3");
  AddNote(AddCanvas(canvas.Object(), "under", CanvasKind::Below, -1), "under -1");
  // The scene part runs through the orders 1, 5, 5, 10, 10, 20, and the overlays then begin again
  // at -1. "hud 5 last" stays with its canvas although the lifted canvas was added before it.
  EXPECT_THAT(Drawn(), testing::ElementsAre("sprite 1", "hud 5", "hud 5 last", "sprite 10", "bar 10",
                                            "lifted 20", "under -1", "over 0", "over 3"));
  // Six names belong to the scene, so index 6 is the first overlay. Order -2 puts this canvas
  // before the one with -1.
  over.SetOrder(-2);
  EXPECT_EQ(Drawn()[6], "over 3");
}

// The stage keeps its place between its neighbours, while inside it the body with order 1 comes
// before the head with order 2, against the order in which they were added.
TEST_F(CanvasTest, AFigureAmongElementsIsDrawnByItsOwnOrders) {
  AddNote(canvas, "behind");
  SceneObject& stage = AddStage(canvas, "stage");
  stage.AddChild("head").Add<Thing>(log, 2);
  stage.AddChild("body").Add<Thing>(log, 1);
  AddNote(canvas, "before");
  EXPECT_THAT(Drawn(), testing::ElementsAre("behind", "body", "head", "before"));
  EXPECT_EQ(stage.Child(0).WorldScale().x, 120);
}

TEST_F(CanvasTest, AlphaMultipliesDownTheTreeAndNothingFadedIsDrawn) {
  UIRect& window = AddBox(canvas, "window");
  UIGroup& outer = window.Object().Add<UIGroup>();
  UIRect& part = AddBox(window, "part");
  UIGroup& inner = part.Object().Add<UIGroup>();
  UIPicture& shade = AddShade(part, {1, 1, 1, 0.8f});
  outer.Alpha = 0.5f;
  inner.Alpha = 0.5f;
  inner.Interactable = false;
  DrawList list;
  Canvas::DrawOverlays(list);
  ASSERT_EQ(list.Vertices().size(), 4u);
  // The top byte is alpha: 0.5 * 0.5 from the groups times 0.8 from the picture is 0.2, and 0.2 *
  // 255 is 51.
  EXPECT_EQ(list.Vertices()[0].color >> 24, 51u);  // 0.2
  // The state covers the groups alone, without the picture's 0.8: alpha is their product,
  // lowestAlpha the smaller of them, and one group that isn't interactable is enough to turn the
  // flag off.
  GroupState state = UIGroup::Over(shade.Object());
  EXPECT_EQ(state.alpha, 0.25f);
  EXPECT_EQ(state.lowestAlpha, 0.5f);
  EXPECT_FALSE(state.interactable);
  outer.Alpha = 0;
  list.Clear();
  Canvas::DrawOverlays(list);
  EXPECT_TRUE(list.Vertices().empty());
}

TEST_F(CanvasTest, ACanvasOfTheCameraFollowsItAndTakesTaps) {
  SetWindow({540, 1440});
  Camera::Main()->Object().SetPosition({30, 5});
  Canvas& hud = AddCanvas(world.Scenes().Permanent().AddRoot("root"), "hud", CanvasKind::Camera);
  UIPicture& corner = AddShade(hud, {}).Size({100, 100}).Left().Top();
  world.Frame();
  // This window is half as wide as the layout's 1080, so 100 layout pixels are 50 here and the
  // lower edge lies at 1440 - 50. The layout grows to 1080 x 2880, which is 9 x 24 units, hence
  // the halves 4.5 and 12 around the camera.
  ExpectNear(corner.Rect().AreaInWindow().min, {0, 1390});
  ExpectNear(corner.Rect().AreaInWorld().max, {30 - 4.5f + 100 / 120.0f, 5 + 12});
  EXPECT_EQ(Canvas::Find({25, 1415}), &corner);
  // The overlay canvas lies over the camera's canvas, so its shade now takes the same point.
  AddShade(canvas, {});
  EXPECT_NE(Canvas::Find({25, 1415}), &corner);
}

TEST_F(CanvasTest, BesideTheLayoutOnlyWhatCoversTheWindowIsSeenAndPressed) {
  ScreenFit::SetCurrent(ScreenFit({1920, 1080}));
  SceneObject& root = world.Scenes().Permanent().AddRoot("world");
  Canvas& hud = AddCanvas(root, "hud", CanvasKind::Camera, 5);
  for (Canvas* parent : {&hud, &canvas}) {
    AddShade(*parent, {}).Name("dim");
    AddShade(*parent, {}).Name("strip").Top(100).Height(50);
  }
  world.Frame();
  DrawList list;
  renderer.Draw(list);
  Canvas::DrawOverlays(list);
  auto width = [&](const DrawList::Call& call) {
    // Clips run from -1 to 1 across the window, so half their width is a share of it. A negative
    // index means that the call isn't clipped.
    return call.clip < 0 ? 1920 : std::lround(list.Clips()[size_t(call.clip)].Size().x / 2 * 1920);
  };
  std::vector<long> widths;
  for (const DrawList::Call& call : list.Calls()) widths.push_back(width(call));
  EXPECT_THAT(widths, testing::ElementsAre(1920, 486));  // the later dim hides the earlier one

  // The strip's middle is 100 + 50 / 2 = 125 layout pixels below the top, and 2400 of those fill
  // the height of 1080. The layout is then 486 wide, from x 717 to 1203, so x 100 lies beside it.
  const float strip = 1080 - 1080 * 125.0f / 2400;
  EXPECT_EQ(Canvas::Find({960, strip})->Object().Name, "strip");
  EXPECT_EQ(Canvas::Find({100, strip})->Object().Name, "dim");
}

TEST_F(CanvasTest, ClippedPicturesAreCutWhereTheyEnd) {
  UIRect& hole = AddClipArea(canvas).Size({540, 1200});
  AddShade(hole, {}).Size({900, 2000});
  DrawList list;
  Canvas::DrawOverlays(list);
  ASSERT_EQ(list.Calls().size(), 1u);
  const Bounds& clip = list.Clips().at(size_t(list.Calls()[0].clip));
  // The hole of 540 x 1200 is half the layout each way and centred, which makes it -0.5 to 0.5
  // whatever the size of the picture inside.
  ExpectNear(clip.min, {-0.5f, -0.5f});
  ExpectNear(clip.max, {0.5f, 0.5f});
}

}  // namespace
}  // namespace Engine
