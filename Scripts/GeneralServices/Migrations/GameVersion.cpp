/*
 * Reads up to three numbers parted by points into a version and writes them back, always with all
 * three parts.
 */
#include "Scripts/GeneralServices/Migrations/GameVersion.hpp"

#include <fmt/format.h>

#include "Engine/Data/ParseNumber.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game::inline Migrations {

GameVersion GameVersion::Parse(std::string_view text) {
  text = Trim(text);
  GameVersion version;
  for (int* part : {&version.major, &version.minor, &version.build}) {
    std::string_view digits = text.substr(0, text.find('.'));
    *part = ParseNumber<int>(digits).value_or(0);
    // Drops the number and its point. The min covers the last part, which has no point; after
    // that, digits are empty and count as 0.
    text.remove_prefix(std::min(text.size(), digits.size() + 1));
  }
  return version;
}

std::string GameVersion::Text() const { return fmt::format("{}.{}.{}", major, minor, build); }

}  // namespace Game::inline Migrations
