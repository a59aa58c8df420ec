/*
 * Declares the service that answers text lookups from _mirvex and falls back on _defaultStrings,
 * which stays empty until Localize first misses a key and is then shared by all later lookups.
 */
#pragma once
#include "MirvexExtensions/Mirvex.hpp"
#include "MirvexExtensions/Texts.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"

namespace Game {

class LocalizationService final : public ILocalizationService {
 public:
  std::string Localize(std::string_view lineId, std::string_view fallbackText) override;
  std::string GetValueInFormat(std::string_view value, ValueShowFormat showFormat) override;
  std::string LocalizePlural(std::string_view baseKey, int count) override;

 private:
  Inject<Mirvex> _mirvex;
  std::optional<Texts> _defaultStrings;  // the English ones, from their first use on
};

}  // namespace Game
