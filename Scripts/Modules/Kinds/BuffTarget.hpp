#pragma once

namespace Game::inline Kinds {

// Whom a buff of the whole train helps, as its card shows it.
enum class BuffTarget {
  Train = 0,
  Hero = 1,
  SpecialPassengers = 2,
  SocialPassengers = 3,
};

}  // namespace Game::inline Kinds
