/*
 * Declares the leveling of the train: what level, rank and milestones the player has reached, what
 * the next upgrades of a stat cost and how many of them can be paid for. Saved numbers come from
 * the progress model and the rules from the config table, both fetched through small accessors on
 * each call, so the class keeps no copy of either. The multipliers forward to the total percent of
 * one stat.
 */
#pragma once
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingConfig.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/TowerModel.hpp"

namespace Game::inline PlayerTower {

class TowerLevelingService final : public ITowerLevelingService {
 public:
  int CurrentLevel() const override;
  int CurrentRank() const override;
  std::string GetRankTitle(int rank) const override;

  int UpgradesInBand() const override;
  int UpgradesForRank() const override;
  int UpgradesPerMilestone() const override;
  TowerMilestoneReward GetMilestoneReward(int indexFrom1) const override;
  std::vector<TowerMilestoneReward> GetReachedMilestoneRewards() const override;

  int GetStatUpgrades(TowerStatType stat) const override;
  // The limit is the same for each stat, which is why the parameter has no name.
  int GetStatMaxUpgrades(TowerStatType) const override { return UpgradesPerMilestone(); }
  float GetStatTotalPercent(TowerStatType stat) const override;
  float GetStatPerUpgradePercent(TowerStatType stat) const override;

  int64_t GetUpgradePrice(TowerStatType stat, int count) const override;
  int GetAffordableUpgrades(TowerStatType stat, int count) const override;
  int Upgrade(TowerStatType stat, int count) override;
  void ResetTowerLeveling() override;
  void RaiseBoughtPercents() override;

  // In percent.
  float GetHealthMultiplier() const { return GetStatTotalPercent(TowerStatType::Health); }
  float GetDEFMultiplier() const { return GetStatTotalPercent(TowerStatType::Defense); }
  float GetDMGMultiplier() const { return GetStatTotalPercent(TowerStatType::Attack); }

 private:
  // Result of a walk over upgrades; both fields start at zero, so a walk without a step reports
  // nothing bought and nothing to pay.
  struct Walked {
    int count = 0;
    int64_t cost = 0;
  };
  Walked Walk(TowerStatType stat, int count, bool limitToBalance) const;
  void ApplyUpgrade(TowerStatType stat, const TowerLevelingConfigRow& band);
  void HandleMilestoneReward(const TowerLevelingConfigRow& band);
  std::optional<TowerRankUpData> TryRankUp(const TowerLevelingConfigRow& band, int previousRank);

  // A reference into the model: writing through it changes the progress itself, even from a const
  // method.
  TowerLevelingData& Data() const { return _progress->Model().TowerLevelingData; }
  const TowerLevelingConfig& Config() const { return _configs->Get<TowerLevelingConfig>(); }
  // Nothing without a table.
  const TowerLevelingConfigRow* GetBand() const { return GetBandForLevel(CurrentLevel()); }
  // Callers must test the pointer before reading the row.
  const TowerLevelingConfigRow* GetBandForLevel(int level) const;

  Inject<IConfigService> _configs;
  Inject<ILocalizationService> _texts;
  Inject<ITowerProgress> _progress;
  Inject<SoftCurrencyService> _coins;
};

}  // namespace Game::inline PlayerTower
