#include "Engine/Text/TextBlock.hpp"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Text/Fonts.hpp"

namespace Engine {
namespace {

using testing::ElementsAreArray;

const TextStyle Button{.size = 44, .weight = FontWeight::Black};
const TextStyle Running{.size = 33, .wrap = true};

std::vector<std::string> LinesOf(std::string_view text, float room) {
  RichText rich(text);
  ShapedText shaped(rich, Fonts::Shared(), FontWeight::SemiBold, FontWidth::SemiCondensed);
  std::vector<std::string> lines;
  for (auto& line : shaped.Break(rich, room)) {
    lines.emplace_back();
    for (uint32_t i = line.first; i < line.last; ++i)
      lines.back() += EncodeUtf8({&rich.characters[shaped.Letters()[i].character], 1});
  }
  return lines;
}

std::vector<DrawVertex> Drawn(TextBlock& text, const Affine& place = {}, Vec2 pixels = {1080, 2400}) {
  DrawList list;
  list.SetPixels(pixels);
  list.SetView({2 / 1080.0f, 0, 0, 2 / 2400.0f, 0, 0});
  text.Draw(list, place);
  return list.Vertices();
}

Bounds BoundsOf(const std::vector<DrawVertex>& vertices) {
  Bounds bounds;
  for (const DrawVertex& vertex : vertices) bounds.Add(vertex.position);
  return bounds;
}

std::vector<Vec2> LettersOf(const std::vector<DrawVertex>& vertices) {
  std::vector<Vec2> letters;
  for (const DrawVertex& vertex : vertices) letters.push_back(vertex.uv);
  return letters;
}

TEST(ShapedTextTest, BreaksLinesAsEachLanguageDoes) {
  struct {
    std::string_view text;
    float room;  // in sizes of the letters
    std::vector<std::string> lines;
  } cases[] = {
      {"never cut a word", 4.5f, {"never cut ", "a word"}},
      {"Schockfrostgebläse ist an", 3, {"Schockfrostgebläse ", "ist an"}},
      {"Each shot adds 4 sparks of 30% damage.", 16, {"Each shot adds 4 ", "sparks of 30% damage."}},
      {"um 40 % langsamer", 2.7f, {"um ", "40 % ", "langsamer"}},
      {"Поезд-призрак -20%", 1, {"Поезд-", "призрак ", "-20%"}},
      {"К каждой газете — билет лотереи.", 10, {"К каждой газете — ", "билет лотереи."}},
      {"one<br><br>two", 100, {"one", "", "two"}},
      {"", 5, {""}},
      {"列車を守れ。", 4.7f, {"列車を", "守れ。"}},
      {"「列車」を強化", 2.8f, {"「列", "車」を", "強化"}},
      {"火炎びんを8.8秒ごとに投げ、98ダメージ。", 17, {"火炎びんを8.8秒ごとに", "投げ、98ダメージ。"}},
      {"運試しはどうだい？", 7.5f, {"運試しは", "どうだい？"}},
      {"击中并冻结掠夺者。", 7.5f, {"击中并冻结", "掠夺者。"}},
      {"刺伤并冻结路上的掠夺者。", 4.5f, {"刺伤", "并冻结", "路上的", "掠夺者。"}},
      {"所有掠奪者中毒。", 6, {"所有掠奪者", "中毒。"}},
      {"景品をつかもう。", 6, {"景品を", "つかもう。"}},
      {"장갑 열차 강화", 4.5f, {"장갑 열차 ", "강화"}},
      {"장갑열차 강화", 3, {"장갑열차 ", "강화"}},
  };
  for (auto& test : cases)
    EXPECT_THAT(LinesOf(test.text, test.room), ElementsAreArray(test.lines)) << test.text;
}

TEST(TextBlockTest, LongTextsGetNarrowerThenSmallerLetters) {
  TextBlock text("VERBESSERN", Button);
  float wide = text.WantedSize().x;
  struct {
    float room, letterSize, tolerance;
  } cases[] = {{1, 44, 0}, {0.9f, 44, 0}, {0.75f, 37, 1}, {0.3f, 44 * 0.72f, 0.01f}};
  for (auto& test : cases) {
    text.SetBox(Bounds::Around({}, {wide * test.room, 96}));
    EXPECT_NEAR(text.LetterSize(), test.letterSize, test.tolerance) << test.room;
    if (test.room > 0.5f) EXPECT_LE(text.Size().x, wide * test.room + 0.1f);
  }
  EXPECT_EQ(text.WantedSize().x, wide);
  text.SetBox(Bounds::Around({}, {wide + 1, 96}));
  EXPECT_NEAR(text.Size().x, wide, 0.01f);
}

TEST(TextBlockTest, WrappedTextsFillTheirBox) {
  TextBlock text("Slows all raiders by 40% and freezes every fifth one solid (2 s).", Running);
  text.SetBox(Bounds::Around({}, {400, 0}));
  int lines = text.LineCount();
  EXPECT_EQ(lines, 3);
  EXPECT_FLOAT_EQ(text.Size().y, float(lines) * 33 * 1.24f);
  EXPECT_EQ(text.Size(), text.WantedSize(400));
  text.SetBox(Bounds::Around({}, {400, 33 * 1.24f * float(lines - 1)}));
  EXPECT_EQ(text.LineCount(), lines - 1);
  EXPECT_EQ(text.LetterSize(), 33);
  text.SetBox(Bounds::Around({}, {400, 30}));
  EXPECT_FLOAT_EQ(text.LetterSize(), 33 * 0.85f);
}

TEST(TextBlockTest, StandsInTheMiddleOfItsBox) {
  TextBlock text("H", {.size = 40});
  text.SetBox(Bounds::Around({200, -300}, {300, 96}));
  Bounds drawn = BoundsOf(Drawn(text));
  EXPECT_NEAR(drawn.Center().x, 200, 1);
  EXPECT_NEAR(drawn.Center().y, -300, 1);
}

TEST(TextBlockTest, FollowsTheLanguage) {
  Fonts& fonts = Fonts::Shared();
  TextBlock text("直す", Button);
  fonts.SetFallbacks({"Noto Sans CJK SC"});
  auto chinese = LettersOf(Drawn(text));
  fonts.SetFallbacks({"Noto Sans CJK JP"});
  auto japanese = LettersOf(Drawn(text));
  EXPECT_NE(chinese, japanese);
  fonts.SetFallbacks({});
}

TEST(TextBlockTest, RestingLettersFitThePixels) {
  constexpr Vec2 Window{432, 960};
  TextBlock text("Upgrade 12", {.size = 33, .outline = 4});
  text.SetBox(Bounds::Around({3.3f, 7.7f}, {400, 96}));
  for (const DrawVertex& vertex : Drawn(text, {}, Window)) {
    Vec2 pixel = vertex.position * 0.4f;
    EXPECT_NEAR(pixel.x, std::round(pixel.x), 0.01f);
    EXPECT_NEAR(pixel.y, std::round(pixel.y), 0.01f);
  }
}

// Otherwise a window that pops up would draw all its letters anew in every frame.
TEST(TextBlockTest, GrowingLettersAreOnlyStretched) {
  TextBlock text("Upgrade", Button);
  auto atScale = [&](float scale) { return LettersOf(Drawn(text, Affine::Make({}, 0, {scale, scale}))); };
  auto first = atScale(0.86f);
  EXPECT_EQ(atScale(0.95f), first);
  EXPECT_EQ(atScale(1.04f), first);
  EXPECT_EQ(atScale(1), first);
  EXPECT_EQ(atScale(1), first) << "they were made for the size at which windows rest";
  atScale(0.9f);
  EXPECT_NE(atScale(0.9f), first) << "resting at another size, they are drawn for it";
}

TEST(TextBlockTest, ColorsNeedNoNewLayout) {
  TextBlock text("a<color=red>b</color>", {.size = 33, .shadow = 2});
  Drawn(text);
  TextStyle style = text.Style();
  style.color = Color::Hex(0x00FF00);
  const uint32_t ink = PackColor(style.outlineColor.WithAlpha(0.5f));
  for (bool outlinesMarks : {false, true}) {
    style.outlinesMarks = outlinesMarks;
    text.SetStyle(style);
    DrawList list;
    text.Draw(list, {}, Color{1, 1, 1, 0.5f});
    std::vector<uint32_t> colors;
    for (size_t i = 0; i < list.Vertices().size(); i += 4) colors.push_back(list.Vertices()[i].color);
    EXPECT_THAT(colors, ElementsAreArray({outlinesMarks ? 0 : ink, ink, 0x8000FF00u, 0x800000FFu}));
  }
}

TEST(TextTagsTest, SizesCellsAndSpritesTakeTheirRoom) {
  auto size = [](const char* text) { return TextBlock(text, {.size = 40}).Size(); };
  EXPECT_LT(Distance(size("<size=150%>Sale</size>"), size("Sale") * 1.5f), 0.01f);
  EXPECT_NEAR(size("Sale\n<size=50%>now</size>").y, size("Sale").y * 1.5f, 0.01f);
  EXPECT_NEAR(size("<mspace=0.5em>i.W</mspace>").x, 60, 0.01f);
  EXPECT_GT(TextBlock("<size=50%>a", {.size = 40, .tags = false}).Size().x, size("size=50").x);

  const Bounds box = Bounds::Around({}, {128, 128});
  const Picture coin{.uv = {{0, 0}, {1, 1}}, .drawn = box, .box = box};
  TextBlock price("5<sprite=0><sprite=7>", {.size = 40, .align = TextAlign::Left});
  price.SetSprites({&coin});
  DrawList list;
  price.Draw(list, {});
  ASSERT_EQ(list.Vertices().size(), 8u);
  EXPECT_NEAR(list.Vertices()[4].position.x, size("5").x, 0.01f);
  EXPECT_NEAR(list.Vertices()[4].position.y, -24, 0.01f);
}

}  // namespace
}  // namespace Engine
