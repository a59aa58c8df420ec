#pragma once
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"

namespace Game {

struct TimeFormatter {
  // In one or two units: "4m 59s", "2d 3h". What is smaller is dropped.
  static std::string Format(int64_t seconds, ILocalizationService& texts);
};

}  // namespace Game
