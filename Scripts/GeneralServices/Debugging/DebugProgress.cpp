/*
 * Loads the developer's calendar offset on first use, checks it and keeps it in memory; a set
 * writes it to the preferences before listeners hear of it.
 */
#include "Scripts/GeneralServices/Debugging/DebugProgress.hpp"

#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Debugging/DataUtility.hpp"

namespace Game::inline Debugging {

bool DebugProgress::IsPossible(int64_t offset) {
  // The years 1 to 9999 have 3'652'059 days. One day is kept free at each end, because a time zone
  // can shift the local date past the limit.
  constexpr int64_t Day = 86'400 * Clock::TicksPerSecond, Year10000 = 3'652'059 * Day;
  const int64_t now = World::Current().Clock().UtcTicks();
  return offset >= Day - now && offset < Year10000 - Day - now;
}

int64_t DebugProgress::DateTimeOffset() const {
  if (_dateTimeOffset) return *_dateTimeOffset;
  _dateTimeOffset = DataUtility::Get<int64_t>(*_preferences, DebugConst::DateTimeOffset, 0);
  if (*_dateTimeOffset != 0 && !IsPossible(*_dateTimeOffset)) {
    DataUtility::SetAside(*_preferences, DebugConst::DateTimeOffset, "it leads outside the years 1 to 9999");
    _dateTimeOffset = 0;
  }
  return *_dateTimeOffset;
}

void DebugProgress::SetDateTimeOffset(int64_t ticks) {
  _dateTimeOffset = ticks;
  DataUtility::Save(*_preferences, ticks, DebugConst::DateTimeOffset);
  OnDateTimeOffsetChanged();
}

}  // namespace Game::inline Debugging
