#include <gmock/gmock.h>

#include <set>

#include "Engine/Text/Fonts.hpp"
#include "MirvexExtensions/Texts.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game {
namespace {

// Placeholders such as {0} and {amount}, and tags.
std::multiset<std::string> Marks(const std::string& text) {
  std::multiset<std::string> marks;
  for (size_t at = 0; (at = text.find_first_of("{<", at)) != text.npos; ++at)
    marks.insert(text.substr(at, text.find_first_of("}>", at) - at + 1));
  return marks;
}

// The English texts under the keys that a language needs, which has plural forms of its own.
Texts Originals(const Texts& english, const std::string& language) {
  Texts originals;
  for (const auto& [key, text] : english) {
    if (key.ends_with("_many"))
      for (int count : {1, 2, 5})
        originals[key.substr(0, key.rfind('_')) + PluralSuffix(language, count)] = text;
    else if (!key.ends_with("_one"))
      originals[key] = text;
  }
  return originals;
}

TEST(TextsTest, AreThereForEachLanguage) {
  EXPECT_THAT(TextLanguages(), testing::UnorderedElementsAre("en", "de", "fr", "es", "it", "pt", "ru", "uk",
                                                             "ja", "ko", "zh-Hans", "zh-Hant"));
}

// No text is missing or left over, each letter can be drawn, and translations are filled and coloured as the
// English texts are.
TEST(TextsTest, AreWhole) {
  const Texts english = LoadTexts("en");
  for (const std::string& language : TextLanguages()) {
    SCOPED_TRACE(language);
    const Texts texts = LoadTexts(language), originals = Originals(english, language);
    for (const auto& [key, original] : originals) {
      auto text = texts.find(key);
      if (text == texts.end() || text->second.empty())
        ADD_FAILURE() << key << " is missing";
      else
        EXPECT_EQ(Marks(text->second), Marks(original)) << key;
    }
    for (const auto& [key, text] : texts) {
      EXPECT_TRUE(originals.contains(key) || english.contains(key)) << key << " is unknown";
      EXPECT_EQ(Fonts::Shared().MissingGlyphs(text), "") << key;
    }
  }
}

}  // namespace
}  // namespace Game
