/*
 * Turns keys and values into text for the player. Each lookup ends in Localize, which tries the
 * current language, then the English texts, then the caller's fallback. Number, units and plurals
 * build on it, so they follow the same order.
 */
#include "Scripts/GeneralServices/Localization/LocalizationService.hpp"

#include "Engine/Data/TextFormat.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game {

std::string ILocalizationService::Number(float value, std::string_view pattern) {
  std::string text = FormatNumber(value, pattern);
  // Only the first point is replaced, and it stays "." when no text is found for DECIMAL_POINT.
  if (size_t point = text.find('.'); point != text.npos)
    text.replace(point, 1, Localize(Localization::Common::DECIMAL_POINT, "."));
  return text;
}

std::string LocalizationService::Localize(std::string_view lineId, std::string_view fallbackText) {
  if (_mirvex->hasLocalizedMessage(lineId)) return _mirvex->getLocalizedString(lineId);
  // Loaded at the first miss and kept, so later misses don't load again.
  if (!_defaultStrings) _defaultStrings = LoadTexts("en");
  auto text = _defaultStrings->find(lineId);
  // An English entry that is empty counts as missing, so the fallback is used.
  bool isKnown = text != _defaultStrings->end() && !text->second.empty();
  return isKnown ? text->second : std::string(fallbackText);
}

std::string LocalizationService::GetValueInFormat(std::string_view value, ValueShowFormat showFormat) {
  std::string text(value);
  switch (showFormat) {
    case ValueShowFormat::None:
      return text;
    case ValueShowFormat::Percent:
      return text + "%";
    case ValueShowFormat::PerSecond:
      return text + "/" + Localize(Localization::Time::SECONDS, "");
    case ValueShowFormat::PercentPerSecond:
      return text + "%/" + Localize(Localization::Time::SECONDS, "");
  }
  throw std::out_of_range("showFormat");
}

std::string LocalizationService::LocalizePlural(std::string_view baseKey, int count) {
  // With "en", a count of 1 looks up the base key plus "_one". The fallback is empty, so a form
  // found nowhere gives an empty text.
  return Localize(std::string(baseKey) + PluralSuffix(_mirvex->GetFullCurrentLanguage(), count), "");
}

}  // namespace Game
