#include "Engine/Text/RichText.hpp"

#include <gtest/gtest.h>

namespace Engine {
namespace {

struct TagCase {
  std::string_view text, shown;
  std::string_view colors;  // of each character, as RichText numbers them
};

TEST(RichTextTest, TakesTagsAndShowsWrongOnes) {
  const TagCase cases[] = {
      {"a<color=#FF0000>b</color>c", "abc", "010"},
      {"<color=red>a<color=#00ff00>b</color>c</color>d", "abcd", "1210"},
      {"one<br>two", "one\ntwo", "0000000"},
      {"<color=#FF00>a</color>", "<color=#FF00>a</color>", "0000000000000000000000"},
      {"</color>", "</color>", "00000000"},
      {"5 < 6 <b>", "5 < 6 <b>", "000000000"},
      {"<color=#12345G>", "<color=#12345G>", "000000000000000"},
      {"<", "<", "0"},
      {"<size=125%>a</size><mspace=0.5em>b</mspace>", "ab", "00"},
      {"<size=0%></size>", "<size=0%></size>", "0000000000000000"},
      {"<mspace=em>", "<mspace=em>", "00000000000"},
  };
  for (const TagCase& test : cases) {
    RichText rich(test.text);
    EXPECT_EQ(EncodeUtf8(rich.characters), test.shown);
    std::string colors;
    for (uint8_t color : rich.colors) colors += char('0' + color);
    EXPECT_EQ(colors, test.colors) << test.text;
  }
  EXPECT_EQ(RichText("<color=#3593DC>a").palette.at(0), Color::Hex(0x3593DC));
}

TEST(RichTextTest, CapitalsInEachLanguageThatHasThem) {
  RichText text("<color=red>Grüße</color>, ещё 強い");
  text.ToCapitals();
  EXPECT_EQ(text.characters, U"GRÜßE, ЕЩЁ 強い");
}

TEST(RichTextTest, ReadsAnyBytesAsCharacters) {
  std::string_view text = "aéЖ漢😀";
  EXPECT_EQ(DecodeUtf8(text), U"aéЖ漢😀");
  EXPECT_EQ(EncodeUtf8(DecodeUtf8(text)), text);
  EXPECT_EQ(DecodeUtf8("a\xC3"), U"a\uFFFD");
  EXPECT_EQ(DecodeUtf8("\xE6\xBCz"), U"\uFFFD\uFFFDz");
}

}  // namespace
}  // namespace Engine
