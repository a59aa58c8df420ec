/*
 * Answers requests for texts from the lines LoadTexts gives for one language, so tests can do
 * without the real localization. A key that isn't there gives the caller's fallback.
 */
#pragma once
#include "MirvexExtensions/Texts.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game {

// The texts of one language as its file has them, without the publisher's services.
struct FileTexts final : ILocalizationService {
  explicit FileTexts(std::string_view code = "en") : Language(code), Lines(LoadTexts(code)) {}

  const std::string Language;
  const Texts Lines;

  std::string Localize(std::string_view key, std::string_view fallback) override {
    auto line = Lines.find(key);
    return line != Lines.end() ? line->second : std::string(fallback);
  }
  std::string GetValueInFormat(std::string_view value, ValueShowFormat) override {
    return std::string(value);
  }
  // The suffix for the count is added to the key before the lookup. A missing form gives an empty
  // text, not the key.
  std::string LocalizePlural(std::string_view key, int count) override {
    return Localize(std::string(key) + PluralSuffix(Language, count), "");
  }
};

}  // namespace Game
