/*
 * Sends presses, moves and releases to overlapping elements and checks who hears them, in which
 * order, and when a press ends without a click. Listeners write "name event" to a log, and Take()
 * hands it over and empties it, so an expectation sees what happened since the last one. Hits are
 * decided by canvas order, groups, clipping and TakesHits, and drags may go to a parent of the
 * pressed element. Some tests change the scene in the middle of a press, with or without a frame
 * before the release, and the outcome depends on that.
 */
#include "UITest.hpp"

namespace Engine {
namespace {

using Log = std::vector<std::string>;
using testing::ElementsAre;
using testing::IsEmpty;

class PointerTest : public UITest {
 protected:
  Log log;
  Log Take() { return std::exchange(log, {}); }

  // Writes down what it hears. `what` may name "press" and "drag".
  Touchable& Listen(Component& element, std::string_view what) {
    Touchable* touch = element.Object().Find<Touchable>();
    if (!touch) touch = &element.Object().Add<Touchable>();
    auto note = [this, name = element.Object().Name](const char* event) {
      return [this, text = name + " " + event](const PointerEvent& e) {
        log.push_back(text + (e.takenAway ? "!" : ""));
      };
    };
    if (what.find("press") != what.npos) {
      touch->OnDown.Always(note("down"));
      touch->OnUp.Always(note("up"));
      touch->OnClick.Always(note("click"));
    }
    if (what.find("drag") != what.npos) {
      touch->OnBeginDrag.Always(note("begins"));
      touch->OnDrag.Always(note("drags"));
      touch->OnEndDrag.Always(note("ends"));
    }
    return *touch;
  }
  UIPicture& AddArea(UIParent parent, std::string_view name, Vec2 size) {
    return AddShade(parent, {}).Size(size).Name(name);
  }
};

constexpr Vec2 Middle{540, 1200};

TEST_F(PointerTest, TheTopmostElementTakesThePress) {
  UIPicture& below = AddArea(canvas, "below", {200, 200});
  UIPicture& above = AddArea(canvas, "above", {100, 100});
  Listen(below, "press");
  Listen(above, "press");
  // The label lies in the middle of "above" but takes no hits, so the press goes to the element
  // under it.
  AddArea(above, "label", {50, 50}).TakesHits = false;
  Tap(Middle);
  EXPECT_THAT(Take(), ElementsAre("above down", "above up", "above click"));
  // 80 to the side is outside "above", which reaches 50, and still inside "below", which reaches
  // 100.
  Tap(Middle + Vec2{80, 0});
  EXPECT_THAT(Take(), ElementsAre("below down", "below up", "below click"));

  // A canvas of its own lifts the lower one, also over another canvas.
  AddCanvas(canvas.Object(), "lifted", CanvasKind::Below, 5);
  below.Object().Add<Canvas>(CanvasKind::Below, 7);
  Tap(Middle);
  EXPECT_THAT(Take(), ElementsAre("below down", "below up", "below click"));
}

TEST_F(PointerTest, GroupsDecideWhetherHitsReachTheirElements) {
  UIPicture& battle = AddArea(canvas, "battle", {900, 900});
  UIRect& window = AddBox(canvas, "window");
  UIPicture& panel = AddArea(AddBox(window, "inner"), "panel", {500, 500});
  Listen(battle, "press");
  Listen(panel, "press");
  UIGroup& outer = window.Object().Add<UIGroup>();
  UIGroup& inner = panel.Rect().Parent()->Object().Add<UIGroup>();
  struct Case {
    float alpha;
    bool outerBlocks, innerBlocks;
    const char* hit;
  } cases[] = {{1, true, true, "panel"},
               {0, true, true, "panel"},
               {1, false, true, "battle"},
               {1, true, false, "battle"}};
  // Alpha 0 doesn't keep a hit away. One of the nested groups that doesn't block is enough to let
  // the press through to the battle behind.
  for (const Case& c : cases) {
    outer.Alpha = c.alpha;
    outer.BlocksHits = c.outerBlocks;
    inner.BlocksHits = c.innerBlocks;
    EXPECT_EQ(Pointer::FindTouchable(Middle)->Object().Name, c.hit);
  }
}

TEST_F(PointerTest, ADisabledButtonTakesThePressAndDoesNothing) {
  Listen(AddArea(canvas, "below", {900, 900}), "press");
  Button& button = AddPlate(canvas, {300, 100});
  button.OnClick.Always([this] { log.push_back("clicked"); });
  UIGroup& group = canvas.Object().Add<UIGroup>();
  Tap(Middle);
  button.SetInteractable(false);
  Tap(Middle);
  button.SetInteractable(true);
  group.Interactable = false;
  Tap(Middle);
  // One entry for three taps: a button disabled by itself or by its group does nothing, but it
  // still covers the listener below, which would have written to the log.
  EXPECT_THAT(Take(), ElementsAre("clicked"));
}

TEST_F(PointerTest, AClickNeedsDownAndUpOnTheSameElement) {
  UIPicture& a = AddArea(canvas, "a", {100, 100});
  UIPicture& b = AddArea(canvas, "b", {100, 100}).Center({200, 0});
  Listen(a, "press");
  Listen(b, "press");
  Down(Middle);
  Move(Middle + Vec2{40, 0});  // nobody listens to drags: the hand may shake
  Up(Middle + Vec2{40, 0});
  EXPECT_THAT(Take(), ElementsAre("a down", "a up", "a click"));
  Down(Middle);
  // This is the middle of "b", which never got the press. So "a" hears the release without a click
  // and "b" hears nothing.
  Up(Middle + Vec2{200, 0});
  EXPECT_THAT(Take(), ElementsAre("a down", "a up"));
}

TEST_F(PointerTest, ADragBeginsAfterTenLayoutPixelsAndEndsThePress) {
  // The window is half the layout's size, so the ten layout pixels are 5 here: a move of 4 stays a
  // click and one of 5 begins a drag.
  SetWindow({540, 1200});
  UIPicture& strip = AddArea(canvas, "strip", {900, 900});
  Listen(strip, "drag");
  Listen(AddArea(strip, "button", {300, 300}), "press");
  Vec2 middle = Middle / 2;
  Down(middle);
  Move(middle + Vec2{4, 0});
  Up(middle + Vec2{4, 0});
  EXPECT_THAT(Take(), ElementsAre("button down", "button up", "button click"));
  Down(middle);
  Move(middle + Vec2{5, 0});
  Move(middle + Vec2{9, 0});
  Up(middle);
  // The button doesn't listen to drags, so its parent gets this one, and the button's press ends
  // without a click. The move that begins the drag also counts as its first step, and the release
  // at another place adds the third.
  EXPECT_THAT(Take(), ElementsAre("button down", "button up", "strip begins", "strip drags", "strip drags",
                                  "strip drags", "strip ends"));
}

TEST_F(PointerTest, LosingTheFocusEndsPressAndDragWithoutAClick) {
  UIPicture& area = AddArea(canvas, "area", {300, 300});
  Listen(area, "press drag");
  Down(Middle);
  input.ReleaseAll();
  Frame();
  EXPECT_THAT(Take(), ElementsAre("area down", "area up!"));
  Down(Middle);
  Move(Middle + Vec2{50, 0});
  // Drops the press and the begin of the drag. The press was over when the drag began, so losing
  // the focus ends the drag alone.
  Take();
  input.ReleaseAll();
  Frame();
  EXPECT_THAT(Take(), ElementsAre("area ends!"));
}

TEST_F(PointerTest, WhatBecomesInactiveUnderTheHandDoesNotStayPressed) {
  UIPicture& area = AddArea(canvas, "area", {300, 300});
  Listen(area, "press");
  Down(Middle);
  area.Object().SetActive(false);
  Frame();
  EXPECT_THAT(Take(), ElementsAre("area down", "area up!"));
  area.Object().SetActive(true);
  // The press ended while the element was inactive. Its return under the same hand doesn't revive
  // it, so this release has no one to go to.
  Up(Middle);
  EXPECT_THAT(Take(), IsEmpty());
}

TEST_F(PointerTest, AWindowThatLetsGoDuringThePressIsNotClicked) {
  UIPicture& area = AddArea(canvas, "area", {300, 300});
  UIGroup& group = area.Object().Add<UIGroup>();
  Listen(area, "press");
  Down(Middle);
  // No frame passes before the release, so the press isn't taken away and the up has no "!". The
  // click still fails, because the release no longer hits the element.
  group.BlocksHits = false;
  Up(Middle);
  EXPECT_THAT(Take(), ElementsAre("area down", "area up"));
}

TEST_F(PointerTest, AHandlerMayDestroyItsButton) {
  Button& button = AddPlate(AddBox(canvas, "window"), {300, 100});
  button.OnClick.Always([&] {
    // Destroys the window from inside the click of its own button. The handler goes on afterwards,
    // so it has to stay alive until it returns, and the second tap must not find the button again.
    button.Object().Parent()->Destroy();
    log.push_back("clicked");
  });
  Tap(Middle);
  Tap(Middle);
  EXPECT_THAT(Take(), ElementsAre("clicked"));
}

TEST_F(PointerTest, TheSecondHalfOfADoubleClickIsNotForWhatLayBelow) {
  Listen(AddArea(canvas, "start", {900, 900}), "press drag");
  const auto isPressed = ElementsAre("start down", "start up", "start click");
  // These are set anew for every window. The closures read them when they run, so one closure
  // serves the window that is open at that time.
  Ref<SceneObject> root, claim;
  Ref<UIGroup> group;
  // The first tap is on a button of a new window, and does this.
  auto tapTwice = [&](const std::function<void()>& close, int framesBetween = 10, Vec2 beside = {}) {
    // Lets the taps before this grow old, so they can't make the next one half of a double click.
    world.Run(1);
    root = world.Scenes().Permanent().AddRoot("Above");
    UIRect& window = AddBox(AddCanvas(*root, "canvas", CanvasKind::Overlay, 1), "window").Size({500, 500});
    group = window.Object().Add<UIGroup>();
    UIPicture& button = AddArea(window, "claim", {300, 100});
    claim = button.Object();
    Listen(button, "press").OnClick.Always([&](auto&) { close(); });
    Tap(Middle);
    for (int i = 2; i < framesBetween; ++i) Frame();  // the tap took two
    Take();
    Tap(Middle + beside);
    return Take();
  };
  auto hide = [&] { group->BlocksHits = false; };
  // Taps count as a pair when they are close in time and place: 28 frames and 25 pixels still do,
  // 32 frames or 35 pixels don't. The second half of a pair is then kept from the element that has
  // come to light.
  EXPECT_THAT(tapTwice(hide), IsEmpty());
  EXPECT_THAT(tapTwice(hide, 28, {25, 0}), IsEmpty());
  EXPECT_THAT(tapTwice(hide, 32), isPressed);
  EXPECT_THAT(tapTwice(hide, 10, {35, 0}), isPressed);
  EXPECT_THAT(tapTwice([&] { root->Destroy(); }), IsEmpty());
  // The first tap is now more than half a second old and the unheard one less. The next tap is
  // heard, so time is counted from the first.
  world.Run(0.4f);  // one that wasn't heard begins no new half second
  Tap(Middle);
  EXPECT_THAT(Take(), isPressed);
  EXPECT_THAT(tapTwice([&] { claim->Destroy(); }), isPressed);  // the window stays

  EXPECT_THAT(tapTwice(hide), IsEmpty());
  // Comes right after an unheard tap, so its down isn't told either, but the drag that grows out
  // of it is.
  Down(Middle);
  Move(Middle + Vec2{50, 0});
  EXPECT_THAT(Take(), ElementsAre("start begins", "start drags"));
}

TEST_F(PointerTest, WhatHearsNoClicksHearsEachPress) {
  // Listens to the down alone. With no click that could be doubled by mistake, the second tap
  // reaches it at once, although the bubble went away under the first.
  AddArea(canvas, "road", {900, 900}).Object().Add<Touchable>().OnDown.Always([this](auto&) {
    log.push_back("road");
  });
  UIRect& bubble = AddBox(canvas, "bubble").Size({500, 500});
  Listen(AddArea(bubble, "plate", {300, 100}), "press").OnClick.Always([&](auto&) {
    bubble.Object().Destroy();
  });
  Tap(Middle);
  Take();
  Tap(Middle);
  EXPECT_THAT(Take(), ElementsAre("road"));
}

TEST_F(PointerTest, ClippedElementsAreHitOnlyWhereTheyAreSeen) {
  UIRect& hole = AddClipArea(canvas).Size({200, 200});
  Listen(AddArea(hole, "long", {200, 900}), "press");
  // The hole reaches 100 from its middle and the picture in it 450, so 90 is seen and 110 is cut
  // off.
  EXPECT_TRUE(Pointer::FindTouchable(Middle + Vec2{0, 90}));
  EXPECT_FALSE(Pointer::FindTouchable(Middle + Vec2{0, 110}));
  // What is scaled to nothing can't be hit at all.
  hole.Object().SetLocalScale(0);
  EXPECT_FALSE(Pointer::FindTouchable(Middle));
}

TEST_F(PointerTest, ButtonsShowTheirState) {
  Button& button = AddPlate(canvas, {300, 100});
  std::vector<ButtonState> states;
  button.OnState.Always([&](ButtonState state) { states.push_back(state); });
  Move(Middle);
  Down(Middle);
  Move(Middle + Vec2{0, 200});
  Move(Middle);
  Up(Middle);
  button.SetInteractable(false);
  using enum ButtonState;
  // A change of state is told once. Leaving the button while the hand is down shows Normal, coming
  // back shows Pressed again, and the release over it goes to Hovered.
  EXPECT_THAT(states, ElementsAre(Hovered, Pressed, Normal, Pressed, Hovered, Disabled));
}

}  // namespace
}  // namespace Engine
