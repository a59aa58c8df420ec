/*
 * Checks how a column name and a cell of a reward table become rewards. The name settles the kind
 * of reward and often the item or the rarity too, and the cell gives an amount, a rarity or a
 * list. Describe turns the parsed data into one line, so that each case can be compared with a
 * single text. The first test takes pairs that can be read; the second takes pairs that must
 * return false, leave the data empty and log one error.
 */
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game {
namespace {

// "Gem 5", "PlayerWeaponPart 2 of rarity 1", "AllTowerBuff 2 of rarity 1" ...
std::string Describe(const RewardData& data) {
  std::string text;
  for (const CurrencyReward& currency : data.CurrencyRewards) {
    text += FillText("{0} {1}", currency.CurrencyType, currency.Count);
    // A negative rarity means that the name gave none. For cards it is written anyway, so -1 shows
    // up in the cases.
    if (currency.Rarity >= 0) text += FillText(" of rarity {0}", currency.Rarity);
  }
  for (const CardPtr& card : data.CardsRewards) {
    text += FillText("{0} {1} of rarity {2}", card->cardType(), card->inTypeIndex, card->rarityIndex);
    // Only some cards have a count, hence the cast, which gives null for the others. A count of 1
    // is left out of the text.
    if (auto* countable = dynamic_cast<ICountableRewardCard*>(card.get()); countable && countable->Count > 1)
      text += FillText(", {0} times", countable->Count);
  }
  for (const std::string& skin : data.SkinIds) text += "skin " + skin + ";";
  return text;
}

// A zero or blank cell is read successfully and gives nothing, which is not the same as a failure.
// In front of "Weapon_Part" stands the rarity, as a number or a word: "7" gives 7 and "Epic" gives
// 2. For cards the item comes from the name and the rarity from the cell, with or without
// brackets. "Random" gives the item index -1 and "EvolveInstalled" gives -2.
TEST(RewardCellParserTest, ReadsWhatTablesWrite) {
  struct {
    const char *name, *cell, *reward;
  } cases[] = {
      {"SoftCurrency", " 150 ", "SoftCurrency 150"},
      {"_Gem", "+5", "Gem 5"},
      {"x_gem", "5", "Gem 5"},
      {"2", "5", "Gem 5"},
      {"Gem_Currency", "5", "Gem 5"},
      {"Gem", "0", ""},
      {"Gem", " ", ""},
      {"weapon part", "2", "PlayerWeaponPart 2"},
      {"Weapon_Part", "0", ""},
      {"7_Weapon_Part", "1", "PlayerWeaponPart 1 of rarity 7"},
      {"Epic_Weapon_Part", "1", "PlayerWeaponPart 1 of rarity 2"},
      {"Skin", "[a, b,]", "skin a;skin b;"},
      {"FlameThrower_WeaponCard", "[rare]", "BlockWeapon 1 of rarity 1"},
      {"Random_BlockWeaponCard", "rare", "BlockWeapon -1 of rarity 1"},
      {"EvolveInstalled_BlockWeaponCard", "Next", "BlockWeapon -2 of rarity 0"},
      {"maxHp_AllTowerBuffCard", "[2]", "AllTowerBuff 2 of rarity 2"},
      {"Random_PassengerCard", "1", "Passenger -1 of rarity -1"},
      {"ghost_BoosterCard", "4", "Booster 2 of rarity 4"},
      {"RandomBlock", "2", "Block -1 of rarity -1, 2 times"},
      {"RandomEvoluteWeapon", "1", "BlockWeapon -1 of rarity -1"},
  };
  for (auto& [name, cell, reward] : cases) {
    RewardData data;
    EXPECT_TRUE(RewardCellParser::TryParse(name, cell, data)) << name;
    EXPECT_EQ(Describe(data), reward) << name;
  }
}

// Several of these are close to cells that can be read. 3000000000 is above 2147483647, the
// highest 32-bit int; "1 000" has a space inside, while spaces around a number do no harm; "[ , ]"
// is a list in which no name is left. Zero is fine for an amount of parts but not for RandomBlock.
TEST(RewardCellParserTest, LogsWhatItCannotReadAndGivesNothing) {
  ConsoleRecorder console;
  const char* cases[][2] = {
      {"Gem", "1.5"},
      {"Gem", "1 000"},
      {"Gem", "3000000000"},
      {"None", "5"},
      {"___", "5"},
      {"Level", "5"},
      {"Weapon_Part", "-1"},
      {"Shiny_Weapon_Part", "1"},
      {"-1_Weapon_Part", "1"},
      {"Skin", "[ , ]"},
      {"Random_WeaponCard", "0"},
      {"Laser_WeaponCard", "5"},
      {"Laser_BlockWeaponCard", "next"},
      {"12_AllTowerBuffCard", "1"},
      {"maxHp_AllTowerBuffCard", "rare"},
      {"heal_AllTowerBuffCard", "[2,3]"},
      {"heal_BoosterCard", "1"},
      {"RandomBlock", "0"},
      {"nobody_PassengerCard", "1"},
  };
  for (auto& [name, cell] : cases) {
    // Without this the errors of earlier cases would add up, and the count of exactly one would
    // fail from the second case on.
    console.Clear();
    RewardData data;
    EXPECT_FALSE(RewardCellParser::TryParse(name, cell, data)) << name << " " << cell;
    EXPECT_TRUE(data.IsEmpty()) << name << " " << cell;
    EXPECT_EQ(console.Count(ConsoleKind::Error), 1);
  }
}

}  // namespace
}  // namespace Game
