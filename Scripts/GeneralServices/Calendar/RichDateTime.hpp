#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "Engine/World/Clock.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Calendar {

// The game's calendar, for everything that comes back by the hour or the day. Times are ticks of 100
// nanoseconds since the year 1. Developers can shift it.
class RichDateTime {
 public:
  static constexpr int64_t TicksPerSecond = Clock::TicksPerSecond;
  static constexpr int64_t TicksPerDay = 86'400 * TicksPerSecond;

  int64_t UtcNow() const;
  int64_t Now() const;  // where the player is
  // The midnight before.
  int64_t UtcToday() const { return UtcNow() / TicksPerDay * TicksPerDay; }
  int64_t Today() const { return Now() / TicksPerDay * TicksPerDay; }

 private:
  Inject<Preferences> _preferences;
};

}  // namespace Game::inline Calendar
