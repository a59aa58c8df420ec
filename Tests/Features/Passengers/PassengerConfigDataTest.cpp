/*
 * Checks how a passenger's power, cooldown, texts and ability rows follow from the raw values it
 * is constructed with. Make builds a config of one concrete kind, and the cases apply upgrades,
 * cards or ability rows before they read the results. Every case builds its own object, so no
 * numbers pass from one to the next.
 */
#include "Features/Passengers/PassengerConfigData.hpp"

#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Tests/FileTexts.hpp"

namespace Game {
namespace {

using testing::ElementsAre;

template <class T>
T Make(std::vector<float> values, std::string description = "") {
  T data;
  data.Construct(std::move(values), std::move(description), 0, "");
  return data;
}

TEST(PassengerConfigDataTest, LevelsAndCardsChangeWhatPassengersCanDo) {
  PassengerUpgradeState level{.LevelIndex = 2, .StatPercent = 20, .CooldownPercent = -20};
  // Takes the config by value and works on that copy.
  auto improved = [&](auto data) {
    data.SetUpgrade(level);
    data.AddUpgradePercent(50);
    data.SetAbilityCooldownPercent(-50);
    return std::pair(data.Power(), data.Cooldown());
  };
  // The bonuses combine differently by kind. The attacker's numbers fit 10 * 1.2 * 1.5 = 18 and a
  // cooldown of 10 * 0.8 * 0.5 = 4, the repairman's 10 * 1.2 + 50 = 62, the stranger's (30 + 20) *
  // 1.5 = 75. A kind without values gives 0 for both.
  EXPECT_EQ(improved(Make<CooldownAttackPassengerConfigData>({10, 10, 5})), std::pair(18.0f, 4.0f));
  EXPECT_EQ(improved(Make<RepairmanPassengerConfigData>({10, 0})), std::pair(62.0f, 0.0f));
  EXPECT_EQ(improved(Make<MysteriousPassengerConfigData>({30})), std::pair(75.0f, 0.0f));
  EXPECT_EQ(improved(Make<DefenderPassengerConfigData>({})), std::pair(0.0f, 0.0f));

  auto hurried = Make<CooldownAttackPassengerConfigData>({10, 10, 5});
  // A cut of more than 100 percent stops at 0 instead of reaching -5.
  hurried.SetAbilityCooldownPercent(-150);
  EXPECT_EQ(hurried.Cooldown(), 0);
  EXPECT_EQ(hurried.UpgradePercent(2), 15);
}

TEST(PassengerConfigDataTest, AnAngelGivesBackOneToAHundredPercent) {
  struct {
    float base, level, health;
  } cases[] = {{0, 0, 1}, {40, 5, 45}, {95, 10, 100}};
  for (auto& [base, level, health] : cases) {
    auto angel = Make<AngelPassengerConfigData>({base});
    angel.SetUpgrade({.StatPercent = level});
    EXPECT_EQ(angel.ReviveHpPercent(), health);
  }
}

TEST(PassengerConfigDataTest, TextsShowTheNumbersOfTheirKindAndKeepWhatTheyDoNotKnow) {
  // Placeholders without a number go blank, while {3} stays as written. 12.5 shows as 13 and 2.25
  // as 2,3 in German, but 3.9 in the upgrade text is cut to 3.
  const char* text = "<color>{0}</color> {1} {2} {3}";
  FileTexts english, german("de");
  EXPECT_EQ(Make<SingleValuePassengerConfigData>({12.5f}, text).GetDescription(english),
            "<color=#94DC62>13</color>   {3}");
  EXPECT_EQ(Make<NinjaPassengerConfigData>({5, 2.25f, 0, 40}, text).GetDescription(german),
            "<color=#94DC62>5</color> 2,3 40 {3}");
  EXPECT_EQ(Make<CooldownAttackWithEffectPassengerConfigData>({20, 8, 0, 3.9f}, text)
                .GetUpgradeDescription(english),
            "<color=#94DC62>8</color> 3  {3}");
}

TEST(PassengerConfigDataTest, AbilitiesGrowWithTheHighestCardOfTheRun) {
  auto ninja = Make<NinjaPassengerConfigData>({5, 2});
  EXPECT_EQ(ninja.CurrentAbilityValue(), (PassengerAbilityValue{0, 1, 0, 100, 0}));
  // Rows may come unsorted. The one in force is the highest that is not above the level reached.
  ninja.SetAbilityValues({{3, 5, 0.1f, 50, 4}, {1, 2, 0.2f, 0, 1}});
  EXPECT_EQ(ninja.NextAbilityLevel(), 1);
  ninja.SetAbilityLevel(2);
  EXPECT_EQ(ninja.CurrentAbilityCount(), 2);
  EXPECT_EQ(ninja.CurrentAbilityDamageFactor(), 1);
  EXPECT_EQ(ninja.NextAbilityLevel(), 3);
  // Going back to 1 changes nothing: row 3 stays in force, and its 50 percent gives the factor
  // 0.5.
  ninja.SetAbilityLevel(3);
  ninja.SetAbilityLevel(1);
  EXPECT_EQ(ninja.CurrentAbilityDamageFactor(), 0.5f);
  EXPECT_EQ(ninja.NextAbilityLevel(), -1);
  EXPECT_TRUE(ninja.IsAbilityRarityUnlocked(1));
  EXPECT_FALSE(ninja.IsAbilityRarityUnlocked(3));
  EXPECT_THAT(ninja.GetAbilityRaritiesUnlockedAtLevel(4), ElementsAre(3));

  // A repeated level or a level of 0 rejects the whole list, and the rows set before are gone too.
  for (auto [first, second] : {std::pair(1, 1), std::pair(0, 2)}) {
    ConsoleRecorder console;
    ninja.SetAbilityValues({{first}, {second}});
    EXPECT_TRUE(ninja.AbilityValues().empty());
    EXPECT_EQ(console.Lines().size(), 1u);
  }
}

}  // namespace
}  // namespace Game
