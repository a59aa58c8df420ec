/*
 * Gives one reward per UTC day from a repeating cycle, and tells listeners when the unlock or the
 * claim state changes. The save holds just the current day's index and the date of the last claim;
 * each day's state is worked out from these and the calendar. A claim has two steps: TryClaim
 * notes the day and date, and CompleteClaim later saves the progress and grants the reward.
 * Initialize takes the first snapshot, with which RaiseIfChanged compares from then on.
 */
#include "Features/DailyRewards/DailyRewardsService.hpp"

#include "Engine/World/Waits.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

namespace Game::inline DailyRewards {
namespace {

// True when it had anything that belongs to a run.
bool RemoveWhatLobbyCantGive(RewardData& reward) {
  static const std::vector Refused = {CurrencyType::None, CurrencyType::HP, CurrencyType::XP,
                                      CurrencyType::NoAds};
  const size_t cards = std::exchange(reward.CardsRewards, {}).size();
  // The sum binds before the comparison: two refused currencies and one card make 2 + 1 > 0, so
  // true.
  return std::erase_if(reward.CurrencyRewards,
                       [](auto& part) { return Contains(Refused, part.CurrencyType); }) +
             cards >
         0;
}

}  // namespace

const std::vector<RewardData>& DailyRewardsConfigService::Days() {
  if (_days) return *_days;
  // Set before the loop, so even an empty result is remembered and the errors are logged once.
  _days.emplace();
  for (const DailyRewardDayConfig& day : _configs->Get<DailyRewardsConfig>().Days) {
    RewardData reward;
    // All cells are parsed even after one fails, as &= doesn't stop early; the readable ones still
    // count.
    bool isReadable = true;  // the parser tells of what isn't
    for (const auto& [name, cell] : day.Rewards.Rewards)
      isReadable &= RewardCellParser::TryParse(name, cell, reward);
    const bool isWhole = !RemoveWhatLobbyCantGive(reward);
    if (reward.IsEmpty()) {
      if (isReadable)
        Log::Config::Error("[DailyRewards] day {0} has no reward that the lobby can give, skipped.", day.Day);
      // Later days move up: if the third of 7 is skipped, 6 remain and the fourth gets index 2.
      continue;
    }
    if (!isWhole)
      Log::Config::Error("[DailyRewards] day {0} has a reward that the lobby can't give, left out.", day.Day);
    _days->push_back(std::move(reward));
  }
  return *_days;
}

void DailyRewardsService::Initialize() {
  // Taken before the connections are made, so the state at the start doesn't count as a change.
  _lastUnlocked = IsUnlocked();
  _lastClaimAvailable = IsClaimAvailable();
  _connections += _battle->OnDataUpdated.Connect([this] { RaiseIfChanged(); });
  _connections += _common->OnDataUpdated.Connect([this] { RaiseIfChanged(); });
  _connections += _calendar->DebugProgress.OnDateTimeOffsetChanged.Connect([this] { RaiseIfChanged(); });
  Run(WatchCalendar(), "The wait for the next daily reward");
}

// One long wait for midnight would miss a sleeping machine or a changed clock.
Task<> DailyRewardsService::WatchCalendar() {
  for (;;) {
    co_await RealSeconds(1);
    RaiseIfChanged();
  }
}

// It runs inside saves, which a listener's error must not cut short.
void DailyRewardsService::RaiseIfChanged() {
  bool isUnlocked = IsUnlocked(), isClaimAvailable = IsClaimAvailable();
  if (isUnlocked == _lastUnlocked && isClaimAvailable == _lastClaimAvailable) return;
  // Stored before listeners run, so a save made by one of them doesn't raise the same change
  // again.
  _lastUnlocked = isUnlocked;
  _lastClaimAvailable = isClaimAvailable;
  try {
    OnChanged();
  } catch (const std::exception& error) {
    Log::Rewards::Error("Showing the daily rewards failed: {0}", error.what());
  }
}

bool DailyRewardsService::IsUnlocked() {
  return DaysCount() > 0 && _generalProgress->LevelShowNumber() >= _config->UnlockLevel();
}

bool DailyRewardsService::IsClaimAvailable() {
  // Strictly less: after a claim on the 10th, a clock set back to the 9th offers nothing, and the
  // 11th offers the next reward.
  return DaysCount() > 0 && Data().lastClaimUtcDayTicks < _calendar->UtcToday();
}

int DailyRewardsService::CurrentDayIndex() {
  int index = Data().currentDayIndex;
  // A saved index may no longer fit the table: 6 with only 5 days left starts the cycle again at
  // 0.
  return index >= 0 && index < DaysCount() ? index : 0;
}

DailyRewardDayState DailyRewardsService::GetDayState(int dayIndex) {
  // With current index 2, days 0 and 1 are claimed, 2 is ready or still to come, and the rest are
  // to come. Once the last day is claimed the index is 0, so no day shows as claimed.
  if (dayIndex < CurrentDayIndex()) return DailyRewardDayState::Claimed;
  return dayIndex == CurrentDayIndex() && IsClaimAvailable() ? DailyRewardDayState::ReadyToClaim
                                                             : DailyRewardDayState::Future;
}

const RewardData& DailyRewardsService::GetRewards(int dayIndex) {
  static const RewardData EmptyRewards;
  return dayIndex >= 0 && dayIndex < DaysCount() ? _config->Days()[size_t(dayIndex)] : EmptyRewards;
}

std::optional<DailyClaim> DailyRewardsService::TryClaim() {
  if (!IsClaimAvailable()) return std::nullopt;
  return DailyClaim{CurrentDayIndex(), _calendar->UtcToday()};
}

bool DailyRewardsService::CompleteClaim(const DailyClaim& claim) {
  // Compares with the date of the claim, not with today: one begun before midnight uses up the old
  // day and leaves the new one free. The same claim can't pay twice.
  if (Data().lastClaimUtcDayTicks >= claim.UtcDayTicks) return false;
  IGlobalRewardsService& rewards = *_rewards;
  // Saved before the grant, so the day is used up by the time the reward is applied. The index
  // wraps: in a cycle of 7, day 6 leads to (6 + 1) % 7 = 0.
  Data() = {.currentDayIndex = (claim.DayIndex + 1) % DaysCount(), .lastClaimUtcDayTicks = claim.UtcDayTicks};
  _common->SaveData();
  rewards.ApplyReward(GetRewards(claim.DayIndex), RewardFlightData::None());
  return true;
}

Task<> DailyRewardsService::TryAutoShow() {
  RaiseIfChanged();
  // The flag comes last in the condition, so it is spent only when the panel really is to open.
  if (IsUnlocked() && IsClaimAvailable() && !std::exchange(_autoShownThisSession, true)) co_await ShowPanel();
}

}  // namespace Game::inline DailyRewards
