#pragma once
#include <compare>

#include "Scripts/Game.hpp"

namespace Game::inline Migrations {

struct GameVersion {
  int major = 0, minor = 0, build = 0;

  // "1.2" is 1.2.0. What isn't a number counts as 0.
  static GameVersion Parse(std::string_view text);
  std::string Text() const;

  auto operator<=>(const GameVersion&) const = default;
};

}  // namespace Game::inline Migrations
