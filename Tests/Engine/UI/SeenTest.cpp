/*
 * Checks the finders that tell what a player can see and tap: FindTappable, FindVisibleTexts and
 * FindOverlappingTexts. Elements are put on the canvas of UITest and a frame is run, then the
 * found texts are compared without regard to order. SettingsWindow serves as the full-size
 * example, and a handful of deliberately misplaced texts shows that faults are noticed.
 */
#include "Engine/UI/Seen.hpp"

#include "SettingsWindow.hpp"
#include "UITest.hpp"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

class SeenTest : public UITest {
 protected:
  std::vector<std::string> TappableTexts() {
    std::vector<std::string> texts;
    for (const Tappable& tappable : FindTappable()) texts.push_back(tappable.text);
    return texts;
  }
  std::vector<std::string> ReadableTexts() {
    std::vector<std::string> texts;
    // Cut texts carry a suffix, so one list of strings checks both what is visible and whether it
    // is whole.
    for (const VisibleText& text : FindVisibleTexts())
      texts.push_back(text.text + (text.cut ? " (cut)" : ""));
    return texts;
  }
};

TEST_F(SeenTest, AWindowOffersItsButtonsAndHidesWhatIsBehind) {
  Button& start = AddButton(canvas, "button-primary", ButtonText, "START").Size({640, 212});
  AddText(canvas, LabelText, "Level 4").Top(20);
  SettingsWindow window(canvas, {});
  // START and "Level 4" lie behind the window's shade and must stay out of both lists, in upright
  // windows as in a wide one. The empty string is the close button, which has a picture but no
  // text.
  for (Vec2 size : {Vec2{1080, 2400}, {432, 960}, {1920, 1080}}) {
    SetWindow(size);
    EXPECT_THAT(TappableTexts(), UnorderedElementsAre("HELP", "LEAVE", "DONE", ""));
    EXPECT_THAT(ReadableTexts(), UnorderedElementsAre("SETTINGS", "Sound", "Music", "Notices", "Save power",
                                                      "English", "HELP", "LEAVE", "DONE"));
  }
  int clicks = 0;
  window.done->OnClick.Always([&] { ++clicks; });
  start.OnClick.Always([&] { clicks += 100; });
  // A tap at the found place must reach DONE alone: a click that fell through to START would make
  // the sum 100 or more.
  for (const Tappable& tappable : FindTappable())
    if (tappable.text == "DONE") Tap(tappable.place);
  EXPECT_EQ(clicks, 1);

  window.done->SetInteractable(false);
  EXPECT_THAT(TappableTexts(), UnorderedElementsAre("HELP", "LEAVE", ""));
}

TEST_F(SeenTest, LongTranslationsAreNeitherCutNorOverEachOther) {
  SettingsWindow window(canvas, {.title = "НАСТРОЙКИ ИГРЫ",
                                 .sound = "Soundeffekte",
                                 .power = "Energiesparmodus",
                                 .language = "Português (Brasil)",
                                 .help = "UNTERSTÜTZUNG",
                                 .leave = "HAUPTMENÜ",
                                 .done = "ÜBERNEHMEN"});
  world.Frame();
  for (const VisibleText& text : FindVisibleTexts()) EXPECT_FALSE(text.cut) << text.path << ": " << text.text;
  EXPECT_THAT(FindOverlappingTexts(), IsEmpty());
}

TEST_F(SeenTest, FindsTextsThatAreCutOrOverlap) {
  // Without fitting, the text keeps its size of 40 and cannot shrink into a box 60 wide.
  TextStyle stiff{.size = 40, .fit = false};
  AddText(canvas, stiff, "far too long").Size({60, 50}).Top(100);
  AddText(canvas, stiff, "outside").Left(-50).Top(300);
  AddText(canvas, stiff, "one").Top(500);
  AddText(canvas, stiff, "two").Top(520);
  // The group goes on the box, the text's parent, so the text is missing from the list because of
  // an alpha it inherits.
  AddText(AddBox(canvas, "faded"), stiff, "faded").Rect().Parent()->Object().Add<UIGroup>().Alpha = 0.1f;
  // The text is 400 from the centre of an area that reaches 50 each way, so it is clipped away
  // entirely and not listed as cut.
  AddText(AddClipArea(canvas).Size({100, 100}), stiff, "scrolled away").Center({0, 400});
  world.Frame();
  EXPECT_THAT(ReadableTexts(), UnorderedElementsAre("far too long (cut)", "outside (cut)", "one", "two"));
  auto pairs = FindOverlappingTexts();
  ASSERT_EQ(pairs.size(), 1u);
  // "one" and "two" start 20 apart at a size of 40, so they overlap. The later one comes first in
  // the pair.
  EXPECT_EQ(pairs[0].first.text + pairs[0].second.text, "twoone");
}

}  // namespace
}  // namespace Engine
