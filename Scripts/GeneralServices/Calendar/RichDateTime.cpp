#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"

#include <ctime>

#include "Engine/World/World.hpp"

namespace Game::inline Calendar {
namespace {

constexpr int64_t TicksUntil1970 = 621'355'968'000'000'000;

int64_t LocalAt(int64_t utc) {
  std::time_t seconds = (utc - TicksUntil1970) / RichDateTime::TicksPerSecond;
  std::tm local{};
  localtime_r(&seconds, &local);
  return utc + local.tm_gmtoff * RichDateTime::TicksPerSecond;
}

}  // namespace

int64_t RichDateTime::UtcNow() const {
  return World::Current().Clock().UtcTicks() + DebugProgress.DateTimeOffset();
}

int64_t RichDateTime::Now() const { return LocalAt(UtcNow()); }

// The new time may lie on the other side of a change to summer or winter time. An hour that such a change
// leaves out counts in the present time zone, so the clock can be stepped across it in both directions.
void RichDateTime::SetLocal(int64_t now) {
  const int64_t before = UtcNow();
  int64_t utc = now - (LocalAt(before) - before);
  const int64_t corrected = utc + now - LocalAt(utc);
  if (LocalAt(corrected) == now) utc = corrected;
  const int64_t offset = DebugProgress.DateTimeOffset() + utc - before;
  if (!DebugProgress.IsPossible(offset)) throw std::out_of_range("the calendar has only the years 1 to 9999");
  DebugProgress.SetDateTimeOffset(offset);
}

}  // namespace Game::inline Calendar
