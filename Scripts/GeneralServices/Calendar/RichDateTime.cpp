#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"

#include <ctime>

#include "Engine/World/World.hpp"

namespace Game::inline Calendar {
namespace {

constexpr int64_t TicksUntil1970 = 621'355'968'000'000'000;

}  // namespace

int64_t RichDateTime::UtcNow() const {
  return World::Current().Clock().UtcTicks() + DebugProgress.DateTimeOffset();
}

int64_t RichDateTime::Now() const {
  int64_t now = UtcNow();
  std::time_t seconds = (now - TicksUntil1970) / TicksPerSecond;
  std::tm local{};
  localtime_r(&seconds, &local);
  return now + local.tm_gmtoff * TicksPerSecond;
}

void RichDateTime::SetLocal(int64_t now) {
  const int64_t offset = DebugProgress.DateTimeOffset() + (now - Now());
  if (!DebugProgress.IsPossible(offset)) throw std::out_of_range("the calendar has only the years 1 to 9999");
  DebugProgress.SetDateTimeOffset(offset);
}

}  // namespace Game::inline Calendar
