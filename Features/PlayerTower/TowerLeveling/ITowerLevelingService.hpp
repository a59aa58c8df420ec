#pragma once
#include "Features/PlayerTower/TowerLeveling/TowerMilestoneReward.hpp"

namespace Game::inline PlayerTower {

enum class TowerStatType {
  Attack = 0,
  Defense = 1,
  Health = 2,
};

// The percents are those before and after the bonus for the completed rank.
struct TowerRankUpData {
  int PreviousRank, NewRank;
  float AttackPercentBefore, AttackPercentAfter;
  float DefensePercentBefore, DefensePercentAfter;
  float HealthPercentBefore, HealthPercentAfter;
};

// The upgrades of the train that the player buys between runs. Each raises one stat and the train's level.
// Levels lie in bands: a band allows each stat so many upgrades, has two milestones, and ends with a new
// rank.
class ITowerLevelingService {
 public:
  virtual ~ITowerLevelingService() = default;

  Event<> OnTowerLevelingUpgraded;  // once a purchase, after it was saved
  Event<const TowerMilestoneReward&>
      OnMilestoneReached;                  // also without a reward; before the purchase is saved
  Event<const TowerRankUpData&> OnRankUp;  // last; the highest of a purchase only

  virtual int CurrentLevel() const = 0;  // from 1
  virtual int CurrentRank() const = 0;   // from 1
  virtual std::string GetRankTitle(int rank) const = 0;

  virtual int UpgradesInBand() const = 0;
  virtual int UpgradesForRank() const = 0;
  virtual int UpgradesPerMilestone() const = 0;
  // From 0 to 1.
  float BandProgress() const { return Share(UpgradesInBand(), UpgradesForRank()); }
  float MilestoneProgress() const {
    int perMilestone = UpgradesPerMilestone();
    return Share(UpgradesInBand() % std::max(perMilestone, 1), perMilestone);
  }

  // Of this band's first or second milestone.
  virtual TowerMilestoneReward GetMilestoneReward(int indexFrom1) const = 0;
  // Of all levels so far, without the empty ones.
  virtual std::vector<TowerMilestoneReward> GetReachedMilestoneRewards() const = 0;

  virtual int GetStatUpgrades(TowerStatType stat) const = 0;  // in this band
  virtual int GetStatMaxUpgrades(TowerStatType stat) const = 0;
  virtual float GetStatTotalPercent(TowerStatType stat) const = 0;
  virtual float GetStatPerUpgradePercent(TowerStatType stat) const = 0;
  int GetUpgradesToMax(TowerStatType stat) const {
    return std::max(0, GetStatMaxUpgrades(stat) - GetStatUpgrades(stat));
  }
  bool IsStatMaxed(TowerStatType stat) const { return GetUpgradesToMax(stat) == 0; }
  bool AreAllStatsMaxed() const {
    return IsStatMaxed(TowerStatType::Attack) && IsStatMaxed(TowerStatType::Defense) &&
           IsStatMaxed(TowerStatType::Health);
  }

  // In coins, for the next upgrades of this stat, as many as it may have.
  virtual int64_t GetUpgradePrice(TowerStatType stat, int count = 1) const = 0;
  // How many of them the player can pay.
  virtual int GetAffordableUpgrades(TowerStatType stat, int count) const = 0;
  bool CanUpgrade(TowerStatType stat) const { return GetAffordableUpgrades(stat, 1) == 1; }

  // Buys as many as are allowed and can be paid, and says how many.
  virtual int Upgrade(TowerStatType stat, int count) = 0;
  bool TryUpgrade(TowerStatType stat) { return Upgrade(stat, 1) == 1; }
  virtual void ResetTowerLeveling() = 0;
  // Upgrades that were bought when they brought less than the table says today are worth as much as new ones.
  virtual void RaiseBoughtPercents() = 0;

 private:
  static float Share(int part, int whole) {
    return whole < 1 ? 0 : std::clamp(float(part) / float(whole), 0.0f, 1.0f);
  }
};

}  // namespace Game::inline PlayerTower
