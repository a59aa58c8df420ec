/*
 * Declares the reader that turns the config table into a list of rewards, and the service that
 * runs the cycle on top of it. Day indexes throughout are positions in that list, not the day
 * numbers of the table. The service keeps progress in the common save and passes the showing on to
 * the panel controller.
 */
#pragma once

#include "Features/DailyRewards/DailyRewardsConfig.hpp"
#include "Features/DailyRewards/DailyRewardsPanelController.hpp"
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline DailyRewards {

// The table's days as rewards, read once. What can't be given in the lobby is logged and left out, and so is
// a day of which nothing remains.
class DailyRewardsConfigService final {
 public:
  int UnlockLevel() const { return _configs->Get<DailyRewardsConfig>().UnlockLevel; }
  // Filled on the first call and not changed afterwards, so references to its elements stay good
  // as long as this object lives.
  const std::vector<RewardData>& Days();

 private:
  // Empty means not read yet, which differs from a table without a usable day.
  std::optional<std::vector<RewardData>> _days;
  Inject<IConfigService> _configs;
};

class DailyRewardsService final : public IDailyRewardsService {
 public:
  void Initialize() override;

  bool IsUnlocked() override;
  bool IsClaimAvailable() override;
  int DaysCount() override { return int(_config->Days().size()); }
  int CurrentDayIndex() override;
  DailyRewardDayState GetDayState(int dayIndex) override;
  const RewardData& GetRewards(int dayIndex) override;

  std::optional<DailyClaim> TryClaim() override;
  bool CompleteClaim(const DailyClaim& claim) override;

  Task<> ShowPanel() override { return _panelController->Show(); }
  Task<> TryAutoShow() override;

 private:
  // Refers to the save's model itself: an assignment changes it in memory, and SaveData must
  // follow.
  DailyRewardsData& Data() const { return _common->Model().DailyRewardsData; }
  Task<> WatchCalendar();
  void RaiseIfChanged();

  // The state that listeners were last told of, or that Initialize found. RaiseIfChanged stays
  // silent while both match.
  bool _lastUnlocked = false, _lastClaimAvailable = false;
  // Kept in memory only, so the panel can open by itself again after a restart.
  bool _autoShownThisSession = false;
  Connections _connections;
  Inject<DailyRewardsConfigService> _config;
  Inject<ICommonProgress> _common;
  Inject<IBattleProgress> _battle;
  Inject<IGeneralProgressService> _generalProgress;
  Inject<RichDateTime> _calendar;
  InGame<IGlobalRewardsService> _rewards;
  InGame<DailyRewardsPanelController> _panelController;
};

}  // namespace Game::inline DailyRewards
