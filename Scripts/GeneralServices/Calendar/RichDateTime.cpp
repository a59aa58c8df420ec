#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"

#include <ctime>

#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Debugging/DataUtility.hpp"

namespace Game::inline Calendar {
namespace {

constexpr int64_t TicksUntil1970 = 621'355'968'000'000'000;

}  // namespace

int64_t RichDateTime::UtcNow() const {
  return World::Current().Clock().UtcTicks() +
         DataUtility::Get<int64_t>(*_preferences, "debug_date_time_offset_ticks", 0);
}

int64_t RichDateTime::Now() const {
  int64_t now = UtcNow();
  std::time_t seconds = (now - TicksUntil1970) / TicksPerSecond;
  std::tm local{};
  localtime_r(&seconds, &local);
  return now + local.tm_gmtoff * TicksPerSecond;
}

}  // namespace Game::inline Calendar
