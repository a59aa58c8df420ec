/*
 * Works scroll views, sliders, tabs, a dropdown and a text field by simulated presses, wheel and
 * keys, and checks offsets, values and callbacks. The fixtures build a control, and the tests feed
 * it input and let frames pass, since layout, coasting and gliding need them. Where a frame is
 * left out on purpose, the control has to answer at once. Expected numbers follow from a layout of
 * 1080 x 2400 with its middle at {540, 1200}.
 */
#include "Engine/Input/Clipboard.hpp"
#include "Engine/UI/Choices.hpp"
#include "Engine/UI/ScrollView.hpp"
#include "Tests/Engine/UI/UITest.hpp"

namespace Engine {
namespace {

// A list in the middle of the screen, from y 700 to 1700, with 30 rows of 100.
class ScrollViewTest : public UITest {
 protected:
  // The members below are initialised before this body runs, so the list exists here. The frame at
  // the end lays out the rows, 3000 in all, which leaves 2000 to scroll in a view of 1000.
  ScrollViewTest() {
    for (int i = 0; i < 30; ++i)
      AddPlate(list.Content(), {800, 100}).OnClick.Always([this, i] { clicked = i; });
    Frame();
  }
  // The count must not be negative, as the loop ends at zero. The default is long enough for
  // coasting and gliding to come to rest.
  void Rest(int frames = 200) {
    while (frames--) Frame();
  }
  const UIRect& Row(size_t index) { return list.Content().Object().Child(index).Get<UIRect>(); }

  ScrollView& list = AddScrollView(canvas, {.kind = LayoutRule::Column}).Size({800, 1000});
  int clicked = -1;
};

TEST_F(ScrollViewTest, ADragThatBeginsOnAButtonScrollsAndIsNoClick) {
  Down({540, 800});
  Move({540, 1100});
  // The hand holds still before it lets go, so no speed is left and the list stays at the 300 it
  // was dragged.
  Rest(20);
  Up({540, 1100});
  Rest();
  EXPECT_NEAR(list.Offset(), 300, 1);
  EXPECT_EQ(clicked, -1);
  // The view's top is y 1700, so this point is 50 + 300 = 350 down the content, inside row 3.
  Tap({540, 1650});
  EXPECT_EQ(clicked, 3);
}

TEST_F(ScrollViewTest, AFlickCoastsWhileTheGameIsPausedUntilAPressCatchesIt) {
  world.Clock().SetTimeScale(0);
  Down({540, 800});
  for (float y = 840; y <= 1000; y += 40) Move({540, y});
  // Released in motion: the hand covered 200, so an offset above 300 comes from coasting.
  Up({540, 1000});
  Rest(10);
  const float coasted = list.Offset();
  EXPECT_GT(coasted, 300);
  Down({540, 800});
  Rest(10);
  EXPECT_EQ(list.Offset(), coasted);
}

TEST_F(ScrollViewTest, WheelAndThumbStopAtTheEndsAndRestWhileItIsDisabled) {
  list.SetThumb(AddShade(list, {}).Size({20, 20}).Right());
  Move({540, 1200});
  input.TurnWheel({0, -50}), Rest();
  EXPECT_EQ(list.Offset(), 2000);
  list.SetEnabled(false);
  input.TurnWheel({0, 1}), Rest();
  EXPECT_EQ(list.Offset(), 2000);
  list.SetEnabled(true);
  // The list ends at x 940 and the thumb is 20 wide, so 930 is on it. The hand goes far above the
  // list's top, and the offset stops at 0.
  Down({930, 800}), Move({930, 2300}), Up({930, 2300});
  EXPECT_EQ(list.Offset(), 0);
}

TEST_F(ScrollViewTest, BringsElementsIntoSightAndFollowsAContentThatShrinks) {
  AddPlate(list.Content(), {800, 100});  // in the same frame
  // No frame has passed since row 30 was added, yet its lower end at 3100 must count: 3100 - 1000
  // gives 2100. Row 25 is then in view already and moves nothing. Row 10 begins at 1000, and the
  // margin of 20 makes it 980.
  list.ScrollIntoSight(Row(30), 0);
  EXPECT_EQ(list.Offset(), 2100);
  list.ScrollIntoSight(Row(25), 0);
  EXPECT_EQ(list.Offset(), 2100);
  list.ScrollIntoSight(Row(10), 20, ScrollView::Pace::Gliding), Rest();
  EXPECT_EQ(list.Offset(), 980);
  EXPECT_TRUE(list.Shows(Row(10)));
  EXPECT_FALSE(list.Shows(Row(8)));
  list.Content().Object().DestroyChildren(), Rest(2);
  EXPECT_EQ(list.Offset(), 0);
}

TEST_F(ScrollViewTest, ARowInAColumnTakesOnlySidewaysDrags) {
  ScrollView& row = AddScrollView(list.Content(), {}).Size({800, 100});
  AddPlate(row.Content(), {2000, 100});
  row.Object().MoveFirst(), Frame();
  // Mostly sideways, so the inner row moves by 200 and the column gets nothing of the 10 upwards.
  // The second drag is mostly upwards and gives its 40 to the column alone.
  Down({540, 1650}), Move({340, 1660}), Rest(20), Up({340, 1660});
  Down({540, 1650}), Move({530, 1690}), Rest(20), Up({530, 1690});
  EXPECT_NEAR(row.Offset(), 200, 1);
  EXPECT_NEAR(list.Offset(), 40, 1);
}

using ControlsTest = UITest;

TEST_F(ControlsTest, ASliderFollowsTheHandInSteps) {
  UIPicture& track = AddShade(canvas, {}).Size({400, 40});
  auto& slider = track.Object().Add<Slider>();
  slider.Least = 1, slider.Most = 11, slider.Step = 1;
  UIRect& handle = AddBox(track, "handle").Size({80, 80});
  slider.SetHandle(handle);
  // The track runs from x 340 to 740. 125 of 400 gives 1 + 3.125, which is rounded to 4, and the
  // handle goes to that step at 340 + 120 instead of staying under the hand.
  Down({465, 1200});
  EXPECT_EQ(slider.Value(), 4);
  ExpectNear(handle.AreaInWindow().Center(), {460, 1200});
  Move({1000, 300});
  EXPECT_EQ(slider.Value(), 11);
  ExpectNear(handle.AreaInWindow().Center(), {740, 1200});
}

TEST_F(ControlsTest, TabsTellOnlyWhatThePlayerChanges) {
  auto& tabs = AddRow(canvas).Object().Add<Tabs>();
  std::string looks = "..", told;
  for (size_t i : {0u, 1u})
    tabs.Add(AddPlate(tabs, {200, 100}), [&, i](bool on) { looks[i] = on ? 'x' : '-'; });
  tabs.OnChosen.Always([&](int index) { told += char('0' + index); });
  // The first tap is on the tab that is already chosen and isn't told. Select changes the looks
  // but isn't told either, which leaves the single "1".
  Frame(), Tap({440, 1200}), Tap({640, 1200});
  EXPECT_EQ(looks, "-x");
  tabs.Select(0);
  EXPECT_EQ(looks, "x-");
  EXPECT_EQ(told, "1");
}

TEST_F(ControlsTest, ADropdownOpensWhereThereIsRoomAndClosesAtAPressBesideIt) {
  Button& button = AddPlate(canvas, {400, 100}).Bottom(0);
  auto& dropdown = button.Object().Add<Dropdown>(AddText(button, {}, ""), [&](Dropdown& owner, UIRect& list) {
    AddPlate(list, {400, 100}).Top().OnClick.Always([&owner] { owner.Choose(1); });
    // The list's height. The button fills y 0 to 100 at the bottom, so the list opens upwards to
    // 400 and its top option lies at 300 to 400, where the tap at 350 meets it.
    return 300.0f;
  });
  dropdown.SetOptions({"one", "two"});
  int behind = 0, chosen = -1;
  AddPlate(canvas, {1080, 1000}).Bottom(110).OnClick.Always([&] { ++behind; });
  dropdown.OnChosen.Always([&](int index) { chosen = index; });
  // The second tap lands on the plate behind. It closes the list and goes no further, so `behind`
  // stays 0.
  Tap({540, 50}), Tap({100, 900});
  EXPECT_FALSE(dropdown.IsOpen());
  Tap({540, 50}), Tap({540, 350});
  EXPECT_EQ(chosen, 1);
  EXPECT_EQ(button.Object().FindBelow<UIText>()->Text(), "two");
  EXPECT_EQ(behind, 0);
}

class TextFieldTest : public UITest {
 protected:
  // The accompanying key goes down first and up last, so it is held for the whole stroke of the
  // other.
  void Press(Key key, Key with = Key::Other) {
    input.KeyDown(with), input.KeyDown(key), input.KeyUp(key), input.KeyUp(with), Frame();
  }
  void Type(const char* text) { input.Type(text), Frame(); }

  UIRect& room = AddShade(canvas, {}).Size({400, 100}).Rect();
  TextField& field = room.Object().Add<TextField>(room, TextStyle{.size = 40}, Color());
};

TEST_F(TextFieldTest, EditsWithCaretSelectionAndClipboard) {
  field.SetText("old");
  // Nothing has the focus yet, so this goes nowhere. The tap then selects the old text, and typing
  // replaces it.
  Type("lost");
  Tap({540, 1200});
  Type("Grüße <br> x");
  Press(Key::Backspace), Press(Key::Backspace, Key::Control);
  EXPECT_EQ(field.Text(), "Grüße ");
  // Delete takes the "r", Shift and End select "üße ", and cutting leaves "G". Pasting at the
  // start gives "üße G".
  Press(Key::Home), Press(Key::Right), Press(Key::Delete), Press(Key::End, Key::Shift);
  Press(Key::X, Key::Control), Press(Key::Home), Press(Key::V, Key::Control);
  EXPECT_EQ(field.Text(), "üße G");
  Down({341, 1200}), Move({700, 1200}), Up({700, 1200}), Type("!");
  EXPECT_EQ(field.Text(), "!");
}

TEST_F(TextFieldTest, TakesOnlyWhatIsAllowedAndKeepsTheCaretInSight) {
  field.MostCharacters = 40;
  field.Accepts = [](char32_t c) { return c != U' '; };
  field.Focus();
  Clipboard::SetText("a b\n" + std::string(100, 'W'));
  Press(Key::V, Key::Control);
  // The space and the line break are refused and don't count, so "ab" leaves room for 38 of the
  // 100 letters.
  EXPECT_EQ(field.Text(), "ab" + std::string(38, 'W'));
  EXPECT_TRUE(room.Contains(room.Object().FindChild("clipped/caret")->Position().XY()));
}

TEST_F(TextFieldTest, KeepsKeysFromOthersUntilTheEditEnds) {
  auto& group = room.Object().Add<UIGroup>();
  int ended = 0, submitted = 0;
  field.OnEndEdit.Always([&](auto&) { ++ended; });
  field.OnSubmit.Always([&](auto&) { ++submitted; });
  // The key that ends the edit is hidden from everyone else. With no edit going on, the next one
  // gets through.
  field.Focus(), Press(Key::Back);
  EXPECT_FALSE(input.WentDown(Key::Back));
  Press(Key::Back);
  EXPECT_TRUE(input.WentDown(Key::Back));
  field.Focus(), Press(Key::Enter);
  field.Focus(), Tap({10, 10});
  field.Focus(), group.BlocksHits = false, Frame();
  // Ended by Back, by Enter, by a tap elsewhere and by a group that stops taking hits. Enter alone
  // submits.
  EXPECT_EQ(ended, 4);
  EXPECT_EQ(submitted, 1);
}

}  // namespace
}  // namespace Engine
