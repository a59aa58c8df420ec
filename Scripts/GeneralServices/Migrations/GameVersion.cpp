#include "Scripts/GeneralServices/Migrations/GameVersion.hpp"

#include <fmt/format.h>

#include <charconv>

namespace Game::inline Migrations {

GameVersion GameVersion::Parse(std::string_view text) {
  GameVersion version;
  for (int* part : {&version.major, &version.minor, &version.build}) {
    std::string_view digits = text.substr(0, text.find('.'));
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), *part);
    if (end != digits.data() + digits.size()) *part = 0;
    text.remove_prefix(std::min(text.size(), digits.size() + 1));
  }
  return version;
}

std::string GameVersion::Text() const { return fmt::format("{}.{}.{}", major, minor, build); }

}  // namespace Game::inline Migrations
