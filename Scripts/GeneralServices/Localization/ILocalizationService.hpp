#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"

namespace Game {

enum class ValueShowFormat {
  None = 0,
  Percent = 1,           // "5%"
  PerSecond = 2,         // "5/s"
  PercentPerSecond = 3,  // "5%/s"
};

// Texts in the player's language:
//
//   _texts->Localize(Localization::Common::CLAIM)
//   FillText(_texts->Localize(Localization::Common::LEVEL_FORMAT), level)
class ILocalizationService {
 public:
  virtual ~ILocalizationService() = default;

  // What a language lacks is shown in English, what is missing there as well as the fallback.
  virtual std::string Localize(std::string_view lineId, std::string_view fallbackText = "") = 0;
  virtual std::string GetValueInFormat(std::string_view value, ValueShowFormat showFormat) = 0;
  // The form for a count, such as "bottles": the text whose key has "_one", "_few" or "_many" behind it.
  virtual std::string LocalizePlural(std::string_view baseKey, int count) = 0;
  // A number inside a text, by a pattern of FormatNumber: "1.5" in English, "1,5" in German. Prices, the
  // bonuses of skins and what NumbersConverter writes look alike in all languages.
  std::string Number(float value, std::string_view pattern = "");
};

}  // namespace Game
