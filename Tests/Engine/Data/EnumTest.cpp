/*
 * Converts enum values to names and back, with digits standing in for values that have no member.
 */
#include "Engine/Data/Enum.hpp"

#include <gtest/gtest.h>

namespace Engine {
namespace {

enum class Kind { Lowest = -8, Random = -1, None = 0, First, Last = 511 };
enum class Small : unsigned char { A = 1, B = 255 };

TEST(EnumTest, MembersHaveNamesAndTheOthersDigits) {
  EXPECT_EQ(EnumName(Kind::Random), "Random");
  EXPECT_EQ(EnumName(Kind(7)), "7");
  EXPECT_EQ(EnumName(Small::B), "B");
  EXPECT_EQ(ParseEnum<Kind>("Last"), Kind::Last);
  EXPECT_EQ(ParseEnum<Kind>("-8"), Kind::Lowest);
  EXPECT_EQ(ParseEnum<Kind>("last"), std::nullopt);
  // The whole text has to be a number; a leading digit isn't enough.
  EXPECT_EQ(ParseEnum<Kind>("1x"), std::nullopt);
  ASSERT_EQ(MembersOf<Kind>().size(), 5u);
  // Members are listed by value: -8, -1, 0, then First with 1.
  EXPECT_EQ(MembersOf<Kind>()[3].name, "First");
  EXPECT_EQ(MembersOf<Small>().size(), 2u);
}

}  // namespace
}  // namespace Engine
