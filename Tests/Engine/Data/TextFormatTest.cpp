/*
 * Checks that numbers written by a pattern and texts with numbered places come out as expected,
 * including halves, lost minus signs and malformed braces.
 */
#include "Engine/Data/TextFormat.hpp"

#include <gtest/gtest.h>

namespace Engine {
namespace {

enum class Sort { First = 1 };

// 2.675f lies just below 2.675 in binary, so 2.68 needs rounding by its short decimal form.
TEST(TextFormatTest, NumbersFollowTheirPattern) {
  struct {
    float value;
    std::string_view pattern, text;
  } cases[] = {
      {12.25f, "0.#", "12.3"},
      {12, "0.#", "12"},
      {0.04f, "0.#", "0"},
      {0.5f, "0", "1"},
      {-0.4f, "0", "0"},
      {-2.5f, "0", "-3"},
      {7, "00", "07"},
      {0, "#.#", ""},
      {999.96f, "0.0", "1000.0"},
      {1234567, "#,##0", "1,234,567"},
      {0.125f, "P0", "13 %"},
      {2.675f, "F2", "2.68"},
      {1e-9f, "F1", "0.0"},
      {3, "x0 m", "x3 m"},
      {0.1f, "", "0.1"},
  };
  for (auto& [value, pattern, text] : cases) EXPECT_EQ(FormatNumber(value, pattern), text) << pattern;
  // Its magnitude doesn't fit in an int64_t, so negating it first would overflow.
  EXPECT_EQ(FormatNumber(INT64_MIN, "N0"), "-9,223,372,036,854,775,808");
}

TEST(TextFormatTest, FillsWhatItCanAndLeavesTheRestAsWritten) {
  EXPECT_EQ(FillText("{1}: {0:0.#} of {0}", 1.25f, "Kim"), "Kim: 1.3 of 1.25");
  EXPECT_EQ(FillText("{0}{1}{2}", Sort::First, std::optional<int>(), std::string("!")), "First!");
  // Doubled braces become single ones; a place without an argument stays.
  EXPECT_EQ(FillText("{{0}} {3} {x} {0 { } {", 5), "{0} {3} {x} {0 { } {");
  EXPECT_EQ(FillText("a {", 1), "a {");
}

}  // namespace
}  // namespace Engine
