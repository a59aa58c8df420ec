#pragma once
#include "Features/AbTest/IAbTestService.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Rewards/ILevelRewardService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Rewards {

class LevelRewardService final : public ILevelRewardService {
 public:
  bool GiveOutBossGems(int boss) override;
  bool GiveOutGems() override { return GiveOutCurrency(LevelRewardPart::Gems, CurrencyType::Gem); }
  bool GiveOutCoins() override { return GiveOutCurrency(LevelRewardPart::Coins, CurrencyType::SoftCurrency); }
  void GiveOutFinalRewards() override;
  bool IsVictoryPaid() const override;

 private:
  RewardData CurrentReward() const;
  bool GiveOutCurrency(LevelRewardPart part, CurrencyType type);
  // No more often than that in all.
  bool GiveOut(LevelRewardPart part, const RewardData& reward, int times = 1);

  Inject<IConfigService> _configs;
  Inject<IPassengerUpgradeBalanceService> _passengerUpgradeBalanceService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<IBattleProgress> _battleProgress;
  Inject<IAbTestService> _abTestService;
  InGame<IGlobalRewardsService> _globalRewardsService;
};

}  // namespace Game::inline Rewards
