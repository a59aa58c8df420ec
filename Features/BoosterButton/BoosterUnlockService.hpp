/*
 * Works out which boosters the player owns: first the default ones from the balance config, then
 * those from the tower's reached milestones, each type once. Nothing is stored, so a milestone
 * counts from the next call on.
 */
#pragma once

#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/BoosterButton/IBoosterUnlockService.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline BoosterButton {

class BoosterUnlockService final : public IBoosterUnlockService {
 public:
  std::vector<BoosterType> UnlockedBoosters() override {
    std::vector<BoosterType> boosters = _configs->Get<BoosterBalanceConfig>().GetDefaultBoosters();
    for (const TowerMilestoneReward& reward : _towerLevelingService->GetReachedMilestoneRewards())
      if (reward.IsBooster() && !Contains(boosters, reward.Booster)) boosters.push_back(reward.Booster);
    return boosters;
  }
  // Builds the whole list for one answer. To check many types, take UnlockedBoosters once and
  // search that.
  bool IsUnlocked(BoosterType type) override { return Contains(UnlockedBoosters(), type); }

 private:
  Inject<IConfigService> _configs;
  Inject<ITowerLevelingService> _towerLevelingService;
};

}  // namespace Game::inline BoosterButton
