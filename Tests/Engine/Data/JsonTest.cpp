/*
 * Writes described structs as JSON, reads them back and compares the texts. FromJson logs a fault
 * with the name of its source and keeps the default, while FromJsonStrictly throws the same fault
 * as a DataError. Thing gathers the kinds of field that have rules of their own: a renamed key,
 * enums, optionals, lists, maps with ordered keys and a base class.
 */
#include "Engine/Data/Json.hpp"

#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"

namespace Engine {
namespace {

enum class Fruit { Random = -1, None = 0, Apple = 2, Pear = 300 };

struct Part {
  float weight = 2.5f;
  int count = 1;
};
BOOST_DESCRIBE_STRUCT(Part, (), (weight, count))

struct Base {
  bool isUsed = true;
};
BOOST_DESCRIBE_STRUCT(Base, (), (isUsed))

struct Thing : Base {
  // Pairs of a field's name and the key it is stored under.
  static constexpr const char* StoredKeys[][2] = {{"Id", "_id"}};
  std::string Id = "a";
  int64_t ticks = 0;
  // The field hides the type of the same name, so the type has to be written as "enum Fruit" in
  // this struct from here on.
  enum Fruit Fruit = Fruit::Apple;
  std::optional<std::string> name;
  std::optional<Part> spare;
  std::vector<enum Fruit> fruits;
  OrderedMap<enum Fruit, Part> parts;
  OrderedMap<int, std::vector<int>> numbers;
};
BOOST_DESCRIBE_STRUCT(Thing, (Base), (Id, ticks, Fruit, name, spare, fruits, parts, numbers))

TEST(JsonTest, WritesTheFieldsInOrderAndReadsThemBack) {
  // The fields of the base come last. An enum is written as its number when it is a value, but by
  // its name when it is a key.
  EXPECT_EQ(ToJson(Thing()),
            R"({"_id":"a","ticks":0,"Fruit":2,"name":null,"spare":null,"fruits":[],"parts":{},"numbers":{},)"
            R"("isUsed":true})");

  Thing thing;
  thing.Id = "tab\t\"Ünï\"";
  // Beyond 2^53, where a double no longer holds every whole number.
  thing.ticks = 621355968000000000;
  thing.name = "";
  thing.spare = Part{100, -3};
  thing.fruits = {Fruit::Pear, Fruit::Random};
  // Fruit(7) has no name, so its key becomes "7". The braces that give only a weight leave count
  // at 1.
  thing.parts = {{Fruit::Pear, {0.1f}}, {Fruit::Apple, {}}, {Fruit(7), {1e-9f}}};
  thing.numbers = {{5, {1, 2}}, {-1, {}}};
  thing.isUsed = false;
  std::string text = ToJson(thing);
  EXPECT_EQ(text, R"({"_id":"tab\t\"Ünï\"","ticks":621355968000000000,"Fruit":2,"name":"",)"
                  R"("spare":{"weight":100.0,"count":-3},"fruits":[300,-1],)"
                  R"("parts":{"Pear":{"weight":0.1,"count":1},"Apple":{"weight":2.5,"count":1},)"
                  R"("7":{"weight":1e-09,"count":1}},"numbers":{"5":[1,2],"-1":[]},"isUsed":false})");
  EXPECT_EQ(ToJson(FromJsonStrictly<Thing>(text)), text);
}

TEST(JsonTest, WhatIsMissingOrNullKeepsItsDefault) {
  // Unknown keys are passed over, 5.0 counts as a whole number, and an enum value is also accepted
  // by its name.
  auto thing = FromJsonStrictly<Thing>(
      R"({"isUsed":null,"_id":null,"other":[{}],"name":"x","spare":{"count":5.0},"Fruit":"Pear","fruits":null})");
  EXPECT_EQ(ToJson(thing), R"({"_id":"a","ticks":0,"Fruit":300,"name":"x","spare":{"weight":2.5,"count":5},)"
                           R"("fruits":[],"parts":{},"numbers":{},"isUsed":true})");
  EXPECT_EQ(FromJsonStrictly<Thing>(R"({"Fruit":null})").Fruit, Fruit::Apple);
  EXPECT_FALSE(FromJsonStrictly<std::optional<Thing>>(" \n"));
  EXPECT_FALSE(FromJsonStrictly<std::optional<Thing>>("null"));
}

TEST(JsonTest, BadDataKeepsItsDefaultAndIsLoggedWithItsPlace) {
  // The fault names the path to the bad value, with keys joined by dots and places in a list in
  // brackets, counted from 0: the third number under key 3 is numbers.3[2].
  struct {
    std::string_view text, fault;
  } cases[] = {
      {R"({"parts":{"Apple":{"count":1},"Pear":{"count":"many"}}})",
       R"(parts.Pear.count should be a whole number, not "many")"},
      {R"({"numbers":{"3":[1,2,3000000000]}})", "numbers.3[2] should be a whole number, not 3000000000"},
      {R"({"parts":{"Plum":{}}})", "parts.Plum has a key that means nothing here"},
      {R"({"Fruit":"apple"})", R"(Fruit should be one of its names, not "apple")"},
      {R"({"Fruit":2.5})", "Fruit should be a whole number, not 2.5"},
      {R"({"spare":{"weight":1e99}})", "spare.weight should be a smaller number, not 1e+99"},
      {R"({"fruits":{}})", "fruits should be a list, not an object"},
      {R"([1])", "the text should be an object, not a list"},
  };
  for (auto& [text, fault] : cases) {
    ConsoleRecorder log;
    Thing thing = FromJson<Thing>(text, "a file");
    // One line for each bad text. The strict reading below must give the same words without the
    // source's name.
    ASSERT_EQ(log.Lines().size(), 1u) << text;
    EXPECT_EQ(log.Lines()[0].text, "a file: " + std::string(fault));
    EXPECT_EQ(thing.Fruit, Fruit::Apple);
    try {
      FromJsonStrictly<Thing>(text);
      FAIL() << text;
    } catch (const DataError& error) {
      EXPECT_EQ(error.what(), fault);
    }
  }
  ConsoleRecorder log;
  // The text breaks off inside the value of _id, and nothing of it is taken over.
  EXPECT_EQ(FromJson<Thing>(R"({"_id":"b)", "a file").Id, "a");
  EXPECT_TRUE(log.Has("a file: ") && log.Has("line 1"));
}

TEST(JsonTest, ANumberWithoutJsonFormIsStoredAsItsDefault) {
  ConsoleRecorder log;
  // JSON can't express NaN, so the field's own default of 2.5 is written and the rest of the
  // struct is kept. An element of a list has no such default and becomes 0.
  EXPECT_EQ(ToJson(Part{NAN, 3}), R"({"weight":2.5,"count":3})");
  EXPECT_TRUE(log.Has("Part.weight"));
  EXPECT_EQ(ToJson(std::vector<float>{INFINITY, 1}), "[0.0,1.0]");
}

TEST(JsonTest, ListsMayBeNestedAsDeeplyAsTheyLike) {
  // A reader that calls itself for each level could run out of stack at this depth. The text must
  // be turned down with an ordinary DataError.
  constexpr size_t Depth = 1'000'000;
  std::string deep = std::string(Depth, '[') + std::string(Depth, ']');
  EXPECT_THROW(FromJsonStrictly<int>(deep), DataError);
}

}  // namespace
}  // namespace Engine
