/*
 * Checks how a key becomes a text, how numbers and counts are written for a language, and how
 * names of game things turn into keys. The texts of the backend are changed after the service was
 * made, and its next answers reflect that. The last test walks the source folders and looks up
 * each key it finds there.
 */
#include <gtest/gtest.h>

#include <regex>

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationService.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"

namespace Game {
namespace {

struct LocalizationTest : testing::Test {
  LocalizationTest() {
    container.BindExisting<FakeBackend, MirvexBackend>(backend);
    container.Bind<Mirvex>();
    container.Bind<LocalizationService, ILocalizationService>();
    texts = &container.Get<ILocalizationService>();
  }
  FakeBackend backend;
  Container container{"test"};
  ILocalizationService* texts;
};

TEST_F(LocalizationTest, TheLanguageComesBeforeEnglishAndTheFallback) {
  backend.texts["ui/common/claim"] = "Abholen";
  EXPECT_EQ(texts->Localize(Localization::Common::CLAIM), "Abholen");
  // The backend has no text for this key, so the English one is used. The fallback "x" appears in
  // the next line, where the key is unknown altogether.
  EXPECT_EQ(texts->Localize(Localization::Common::CANCEL, "x"), "Cancel");
  EXPECT_EQ(texts->Localize("ui/no/such", "x"), "x");
  EXPECT_EQ(texts->GetValueInFormat("5", ValueShowFormat::PercentPerSecond), "5%/s");
}

TEST_F(LocalizationTest, NumbersHaveTheDecimalPointOfTheLanguage) {
  // 0.25 is exact in binary, so this is a true tie, and it is rounded away from zero; rounding to
  // even would give 0.2.
  EXPECT_EQ(texts->Number(0.25f, "0.#"), "0.3");
  backend.texts["ui/common/decimalPoint"] = ",";
  EXPECT_EQ(texts->Number(1.5f), "1,5");
  EXPECT_EQ(texts->Number(12, "0.#"), "12");
}

TEST_F(LocalizationTest, CountsHaveTheirForms) {
  // In Russian and Ukrainian the last digit decides, except for the teens: 21 is _one and 22 is
  // _few, but 11 and 12 are _many. Japanese has a single form, so even 1 takes _many.
  std::tuple<std::string, int, std::string> cases[] = {
      {"en", 1, "_one"},   {"en", 0, "_many"},  {"en", 21, "_many"}, {"ru", 21, "_one"},  {"ru", 22, "_few"},
      {"uk", 12, "_many"}, {"ru", 11, "_many"}, {"ru", 25, "_many"}, {"ru", -1, "_many"}, {"ja", 1, "_many"},
  };
  for (auto& [language, count, suffix] : cases)
    EXPECT_EQ(PluralSuffix(language, count), suffix) << language << count;
  EXPECT_EQ(texts->LocalizePlural("ui/passengerAbilityBuffs/bottle", 3), "bottles");
}

TEST_F(LocalizationTest, NamesOfThingsHaveKeys) {
  EXPECT_EQ(texts->Localize(ToLocalizationKey(BlockWeaponType::MachineGun)), "Machine Gun");
  EXPECT_EQ(ToShortLocalizationKey(BlockWeaponType::Saw), "ui/blockWeapons/sawShort");
  // Without a key for it, the bare name is returned.
  EXPECT_EQ(ToShortLocalizationKey(BlockWeaponType::Random), "Random");
  EXPECT_EQ(ToLocalizationKey(PassengerType::mainHero), "ui/menu/hero");
  EXPECT_EQ(ToLocalizationKey(PassengerType::dronePilot), "ui/passengerNames/dronePilot");
  EXPECT_EQ(ToLocalizationKey(PlayerWeaponType(1)), "1");
  EXPECT_EQ(GetTowerRankLocalizationKey("Iron Duke"), "ui/towerRanks/IronDuke");
}

// Also those that a feature writes where it uses them.
TEST_F(LocalizationTest, EveryKeyInTheSourcesHasAnEnglishText) {
  // Wants a section and something after the second slash, so a bare prefix such as "ui/menu/" is
  // passed over. Group 1 is the key without its quotes.
  static const std::regex key("\"(ui/[^\"/]+/[^\"]+)\"");
  std::filesystem::path project = std::filesystem::canonical(Folders::Assets()).parent_path();
  int found = 0;
  for (auto folder : {"Scripts", "Features"})
    for (auto& file : std::filesystem::recursive_directory_iterator(project / folder)) {
      std::string source = file.is_regular_file() ? *ReadFile(file) : "";
      for (std::sregex_iterator match(source.begin(), source.end(), key), end; match != end; ++match, ++found)
        EXPECT_NE(texts->Localize((*match)[1].str()), "") << (*match)[1] << " in " << file.path();
    }
  // Without this the test would pass if the folders held no key at all.
  EXPECT_GT(found, 0);
}

}  // namespace
}  // namespace Game
