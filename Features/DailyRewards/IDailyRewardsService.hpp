#pragma once

#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline DailyRewards {

enum class DailyRewardDayState { Future = 0, ReadyToClaim = 1, Claimed = 2 };

// A claim that has begun. It belongs to the day on which it began, whatever the clock does meanwhile.
struct DailyClaim {
  int DayIndex = 0;
  int64_t UtcDayTicks = 0;
};

// One reward a UTC day, from a cycle of days. Missed days aren't lost.
class IDailyRewardsService {
 public:
  virtual ~IDailyRewardsService() = default;

  Event<> OnChanged;  // of IsUnlocked or IsClaimAvailable

  // Once at the start, when the saves are loaded.
  virtual void Initialize() = 0;

  virtual bool IsUnlocked() = 0;
  virtual bool IsClaimAvailable() = 0;
  virtual int DaysCount() = 0;
  virtual int CurrentDayIndex() = 0;
  virtual DailyRewardDayState GetDayState(int dayIndex) = 0;
  virtual const RewardData& GetRewards(int dayIndex) = 0;  // empty for a day that doesn't exist

  // Changes nothing.
  virtual std::optional<DailyClaim> TryClaim() = 0;
  // Records the claim and grants its rewards in one frame, without a flight. False when its day is used up.
  virtual bool CompleteClaim(const DailyClaim& claim) = 0;

  // Over when the panel closes.
  virtual Task<> ShowPanel() = 0;
  // The same when a reward waits, at most once a start.
  virtual Task<> TryAutoShow() = 0;
};

}  // namespace Game::inline DailyRewards
