/*
 * Writes a duration with its largest fitting unit and, if it isn't zero, the next smaller one,
 * each through a localized format.
 */
#include "Scripts/GeneralServices/Localization/TimeFormatter.hpp"

#include "Engine/Data/TextFormat.hpp"

namespace Game {

std::string TimeFormatter::Format(int64_t seconds, ILocalizationService& texts) {
  struct Unit {
    int64_t length;
    Localization::Key format;
  };
  // Must run from long to short, since the search stops at the first unit that fits.
  static constexpr Unit Units[] = {{86400, Localization::Time::DAYS_FORMAT},
                                   {3600, Localization::Time::HOURS_FORMAT},
                                   {60, Localization::Time::MINUTES_FORMAT},
                                   {1, Localization::Time::SECONDS_FORMAT}};
  seconds = std::max<int64_t>(seconds, 0);
  auto write = [&](const Unit& unit, int64_t count) { return FillText(texts.Localize(unit.format), count); };

  size_t unit = 0;
  while (unit < 3 && seconds < Units[unit].length) ++unit;
  // Reads `unit` anew at each call. For 3605 it gives 0 at hours, so `unit` moves on to minutes,
  // where it gives 5: "60m 5s".
  auto rest = [&] { return unit < 3 ? seconds % Units[unit].length / Units[unit + 1].length : 0; };
  // "1h 0m 5s" reads better as "60m 5s".
  if (unit < 2 && rest() == 0) ++unit;
  std::string text = write(Units[unit], seconds / Units[unit].length);
  return rest() > 0 ? text + " " + write(Units[unit + 1], rest()) : text;
}

}  // namespace Game
