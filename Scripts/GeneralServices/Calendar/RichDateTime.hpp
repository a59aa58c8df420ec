#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "Engine/World/Clock.hpp"
#include "Scripts/GeneralServices/Debugging/DebugProgress.hpp"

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

  // ---- for developers
  Debugging::DebugProgress DebugProgress;
  void SetLocal(int64_t now);  // throws for a time outside the years 1 to 9999
  void ResetTime() { DebugProgress.SetDateTimeOffset(0); }
};

}  // namespace Game::inline Calendar
