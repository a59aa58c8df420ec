/*
 * Pins the results of the helpers for lists, numbers, cells of sheets and texts, edge values
 * included. The shuffle is compared with a second set of dice that has the seed of its World, and
 * the replacement of unreadable cells with the lines that reach the console.
 */
#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/IndexGenerator.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/NumberConvertExtensions.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Extensions/ParseExtensions.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game {
namespace {

TEST(ExtensionsTest, ShuffleSwapsEachElementInTurnWithAnyOther) {
  World world(7);
  Random dice(7);
  std::vector<int> list{0, 1, 2, 3}, expected = list;
  // Shuffle(list, 2) goes twice over 4 elements and draws once for each, so 8 draws from dice with
  // the same seed copy it. Equal states at the end show that it took no more, and none at all for
  // 0 rounds.
  for (int draw = 0; draw < 8; ++draw)
    std::swap(expected[size_t(draw % 4)], expected[size_t(dice.Whole(0, 3))]);
  Shuffle(list, 2);
  EXPECT_EQ(list, expected);
  Shuffle(list, 0);
  EXPECT_EQ(world.Dice().State(), dice.State());
}

TEST(ExtensionsTest, PointsInABoxLieInItsMiddleHalf) {
  World world;
  Bounds seen;
  // The box is 8 wide and 2 high. A quarter is left out on each side, so x runs from 2 to 6 and y
  // from 10.5 to 11.5.
  for (int i = 0; i < 1000; ++i) seen.Add(RandomPointInBounds({{0, 10}, {8, 12}}));
  EXPECT_TRUE(seen.min.x >= 2 && seen.min.x < 2.1f && seen.max.x <= 6 && seen.max.x > 5.9f);
  EXPECT_TRUE(seen.min.y >= 10.5f && seen.max.y <= 11.5f);
}

TEST(ExtensionsTest, NumbersFollowTheirFormulas) {
  EXPECT_EQ(PlusPercent(200.0f, 50), 300);
  // 7 and its half are 10.5, cut to 10. The next number, 2^24 + 1, has no exact float, so single
  // precision gives 16777216.
  EXPECT_EQ(PlusPercent(int64_t(7), 50), 10);
  EXPECT_EQ(PlusPercent(int64_t(16777217), 0), 16777216);
  EXPECT_EQ(RoundToInt(2.5f), 2);
  EXPECT_EQ(RoundToInt(3.5f), 4);
  // Angles above 180 lose a turn, 180 itself stays, and -270 isn't touched.
  for (auto [angle, expected] : {std::pair{270, -90}, {540, 180}, {180, 180}, {-270, -270}, {360, 0}})
    EXPECT_EQ(GetNormalizeAngle(float(angle)), float(expected));
  EXPECT_EQ(ConvertLongToInt(3'000'000'000), INT32_MAX);
  EXPECT_EQ(ConvertFloatToInt(1e10f), INT32_MAX);
  EXPECT_EQ(ConvertFloatToInt(-2.9f), -2);
  EXPECT_EQ(GenerateIndex("a"), 16731104);
  EXPECT_EQ(GenerateIndex("abc"), 71731051);
  EXPECT_EQ(GenerateIndex("PlasmaGunStunBuff"), -1939501241);
}

TEST(ExtensionsTest, ListsGiveTheNearestElement) {
  std::vector<int> list{1, 2, 3};
  EXPECT_EQ(SafeGet(list, -1), 1);
  EXPECT_EQ(SafeGet(list, 7), 3);
  EXPECT_EQ(SafeGet({}, 0, 5), 5);
  OrderedMap<int, int> map{{1, 1}};
  AddRange(map, {{2, 2}, {1, 9}});
  EXPECT_EQ(map, (OrderedMap<int, int>{{1, 1}, {2, 2}}));
}

TEST(ExtensionsTest, CellsOfSheetsAreReadForgivingly) {
  EXPECT_EQ(TryParseToInt(" 1 2 "), 12);
  EXPECT_EQ(TryParseToInt("1\u00A0000\u2009"), 1000);
  EXPECT_EQ(TryParseToFloat("\u30001,5\u00A0"), 1.5f);
  EXPECT_EQ(TryParseToInt("-"), 0);
  EXPECT_EQ(TryParseToLong("-3 000 000 000"), -3'000'000'000);
  EXPECT_EQ(TryParseToFloat(" 0,5"), 0.5f);
  EXPECT_TRUE(TryParseToBool(" TRUE "));
  // An empty part is dropped before blanks are cut off: of the four parts the second, a blank,
  // stays as an empty text, while the third vanishes.
  EXPECT_EQ(TryParseToStringArray("[a, ,,b]"), (std::vector<std::string>{"a", "", "b"}));
  EXPECT_EQ(TryParseToStringArray(""), std::vector<std::string>());
  EXPECT_EQ(TryParseToIntArray("[3, 5]"), (std::vector{3, 5}));
  EXPECT_EQ(TryParseToJson<std::vector<std::vector<int>>>("[[1,2],[3]]").size(), 2u);

  // A bare dash is read as zero above, but one with blanks around it is refused.
  for (auto* cell : {"1,5", " - ", "   ", "1+", "+-5"})
    EXPECT_THROW(TryParseToInt(cell), std::invalid_argument) << cell;
  EXPECT_THROW(TryParseToInt("3000000000"), std::out_of_range);
  EXPECT_THROW(TryParseToFloat("1 000"), std::invalid_argument);
  EXPECT_THROW(TryParseToBool("-"), std::invalid_argument);
  EXPECT_THROW(TryParseToIntArray("1,2"), DataError);
}

enum class Rider { Random = -1, none = 0, mainHero = 1, shooter = 2 };

TEST(ExtensionsTest, AnUnreadableEnumerationCellIsLoggedAndReplaced) {
  ConsoleRecorder console;
  EXPECT_EQ(TryParseToEnumType<Rider>(" shooter "), Rider::shooter);
  // Names and numbers joined by a comma are combined: 1 and 2 give 3, which has no name of its
  // own.
  EXPECT_EQ(TryParseToEnumType<Rider>("mainHero, 2"), Rider(3));
  EXPECT_TRUE(console.Lines().empty());
  EXPECT_EQ(TryParseToEnumType<Rider>("MainHero"), Rider::none);
  EXPECT_EQ(TryParseToEnumArray<Rider>("[shooter, x]"), (std::vector{Rider::shooter, Rider::none}));
  EXPECT_EQ(console.Lines()[0].text, "Value 'MainHero' could not be parsed to Rider");
  EXPECT_EQ(console.Lines()[1].text, "Cant parse Rider: x");
}

TEST(ExtensionsTest, TextsGetTheirTags) {
  EXPECT_EQ(WithColor("hi", "ff0000"), "<color=#ff0000>hi</color>");
  // Parts are clamped to 0..1 and rounded to a byte: 0.5 gives 80 and 2 gives FF. The alpha is
  // left out.
  EXPECT_EQ(WithColor("hi", Color{1, 0.5f, 2, 0}), "<color=#FF80FF>hi</color>");
  EXPECT_EQ(WithColor("", "#ff0000"), "");
  EXPECT_EQ(SplitCamelCase("mainHero"), "Main Hero");
  EXPECT_EQ(SplitCamelCase("HPBoost"), "H P Boost");
}

TEST(NumbersConverterTest, AThresholdInSinglePrecisionReachesItsUnit) {
  // 1e12f is really 999999995904, just short of the exact threshold, so a comparison in double
  // precision would miss the unit.
  EXPECT_EQ(NumbersConverter::Convert(1e12f), "1T");
  EXPECT_EQ(NumbersConverter::Convert(1e15f), "1Q");
}

}  // namespace
}  // namespace Game
