/*
 * Checks how a stat works out its value from a base, a floor and a list of modifiers. Additions
 * come before multiplications, whatever the order of adding, and the floor is applied at the end.
 * Further cases cover which modifiers displace or remove each other and which values subscribers
 * get to see.
 */
#include "Features/PlayerCharacteristic/Stat.hpp"

#include <gmock/gmock.h>

#include <cmath>

#include "Engine/Core/Console.hpp"

namespace Game {
namespace {

using testing::ElementsAre;

template <class Modifier, class... Args>
std::shared_ptr<IModifier> Make(Args... args) {
  return std::make_shared<Modifier>(args...);
}

TEST(StatTest, ModifiersApplyInOrderAndDisplaceTheirOwnClass) {
  struct {
    const char* what;
    float base;
    // Added in this order. For all kinds together the sum is (10 + 10) * 2 * 1.5 = 60. With -20
    // and then a factor of -1 it is (10 - 20) * -1 = 10, where a floor after each step would give
    // 0.
    std::vector<std::shared_ptr<IModifier>> modifiers;
    float value;
  } cases[] = {
      {"nothing", 10, {}, 10},
      {"below the floor", -3, {}, 0},
      {"flat before multiply", 10, {Make<ValueMultiplier>(2), Make<AddValueModifier>(5)}, 30},
      {"percents compound", 100, {Make<PercentModifier>(10), Make<PercentModifier>(20)}, 132},
      {"all kinds", 10, {Make<PercentModifier>(50), Make<ValueMultiplier>(2), Make<LevelModifier>(10)}, 60},
      {"the last replacement wins", 10, {Make<ReplaceValueModifier>(7), Make<PercentModifier>(50)}, 7},
      {"the floor comes once, at the end", 10, {Make<AddValueModifier>(-20), Make<ValueMultiplier>(-1)}, 10},
      {"not a number", 10, {Make<ValueMultiplier>(std::nanf(""))}, 0},
      {"a newer one displaces its own class",
       100,
       {Make<TowerLevelingPercentModifier>(10), Make<TowerLevelingPercentModifier>(20)},
       120},
      {"but no base and no sibling",
       100,
       {Make<PercentModifier>(100), Make<HeroSkinPercentModifier>(100),
        Make<TowerLevelingPercentModifier>(100)},
       800},
      {"nor is it displaced by its base",
       100,
       {Make<TowerLevelingPercentModifier>(100), Make<PercentModifier>(100, true)},
       400},
      {"the flag of the older one decides: it stays",
       100,
       {Make<PercentModifier>(100), Make<PercentModifier>(100, true)},
       400},
      {"and it goes",
       100,
       {Make<PercentModifier>(900, true), Make<PercentModifier>(100), Make<PercentModifier>(100)},
       400},
  };
  for (auto& [what, base, modifiers, value] : cases) {
    // A fresh stat for each case, with a floor of 0. The comparison allows for the rounding of
    // chained percentages.
    Stat stat(base, 0);
    for (auto& modifier : modifiers) stat.AddModifier(modifier);
    EXPECT_FLOAT_EQ(stat.Value(), value) << what;
  }
}

TEST(StatTest, ModifiersGoByIdentityOrByClass) {
  ConsoleRecorder console;
  Stat stat(100);
  auto first = stat.AddModifier<PercentModifier>(100);
  auto second = stat.AddModifier<PercentModifier>(100);
  // Both modifiers are equal in class and value, so only identity decides which one goes. Removing
  // it again changes nothing and stays silent while another of its class is there.
  stat.RemoveModifier(*first);
  stat.RemoveModifier(*first);
  EXPECT_EQ(stat.Value(), 200);
  EXPECT_EQ(console.Lines().size(), 0u);
  stat.ClearModifiers();
  // Now no modifier of this class is left, and the attempt is reported.
  stat.RemoveModifier(*second);
  EXPECT_TRUE(console.Has("There is no modifier with type Percent"));

  stat.AddModifier<ValueMultiplier>(2);
  stat.AddModifier<TotalFreezeMultiplier>(0);
  stat.AddModifier<LaserRaysDamageMultiplier>(3);
  stat.RemoveSingleModifierByType<TotalFreezeMultiplier>();
  // Without the zero, 100 * 2 * 3 = 600.
  EXPECT_EQ(stat.Value(), 600);
  stat.AddModifier<TotalFreezeMultiplier>(0);
  // Takes the plain multiplier and leaves the freeze, so the value stays 0.
  stat.RemoveSingleModifierByType<ValueMultiplier>();
  EXPECT_EQ(stat.Value(), 0);
  // Removing all also takes derived classes. The freeze counts as a multiplier and goes, the laser
  // one stays: 100 * 3 = 300.
  stat.RemoveAllModifiersByType<ValueMultiplier>();
  EXPECT_EQ(stat.Value(), 300);
}

TEST(StatTest, EveryChangeOfTheModifiersIsPublished) {
  Stat stat(10);
  std::vector<float> seen;
  Connection watch = stat.Property().OnValueChanged.Connect([&](float value) { seen.push_back(value); });
  // The new floor waits for the next calculation, so the value stays at 10 for now and nothing is
  // published.
  stat.ReplaceMinValue(50);
  EXPECT_EQ(stat.Value(), 10);
  auto level = stat.AddModifier<LevelModifier>(90);
  // Changing a modifier in place does not recalculate the stat either.
  level->SetValue(190);
  EXPECT_EQ(stat.Value(), 100);
  EXPECT_EQ(stat.RecalculateWithCustomModifier(Make<LevelModifier>(290)), 300);
  EXPECT_EQ(stat.RecalculateWithCustomModifier(Make<AddValueModifier>(1)), 201);
  // The trial with 290 displaces the level and gives 300. Taking it out leaves the base of 10,
  // raised to the floor of 50, and putting the level of 190 back gives 200. The added 1 displaces
  // nothing, so it shows only 201 and then 200.
  EXPECT_THAT(seen, ElementsAre(100, 300, 50, 200, 201, 200));
}

}  // namespace
}  // namespace Game
