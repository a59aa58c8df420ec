#include <gtest/gtest.h>

#include <regex>
#include <set>

#include "Engine/Text/Fonts.hpp"
#include "MirvexExtensions/Texts.hpp"

namespace Game {
namespace {

std::multiset<std::string> Placeholders(const std::string& text) {
  static const std::regex placeholder("\\{[0-9]+");
  return {std::sregex_token_iterator(text.begin(), text.end(), placeholder), {}};
}

// Each letter can be drawn, and translations are filled with what the English texts are.
TEST(TextFiles, AreWhole) {
  const Texts english = LoadTexts("en");
  for (const std::string& language : TextLanguages())
    for (const auto& [key, text] : LoadTexts(language)) {
      EXPECT_EQ(Fonts::Shared().MissingGlyphs(text), "") << key << " in " << language;
      auto original = english.find(key);
      ASSERT_NE(original, english.end()) << key << " in " << language;
      EXPECT_EQ(Placeholders(text), Placeholders(original->second)) << key << " in " << language;
    }
}

}  // namespace
}  // namespace Game
