#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline PlayerTower {

// A band of train levels. The next one starts `upgradesCountForRank` levels later, which are three times
// `maxUpgrades`: as many for each of the three stats.
struct TowerLevelingConfigRow {
  int level = 0;                                // the first of the band
  int atk = 0, def = 0, hp = 0;                 // percent that one upgrade adds
  int atkFinal = 0, defFinal = 0, hpFinal = 0;  // and those for the completed band
  int maxUpgrades = 0;                          // of each stat; a milestone comes after as many of any
  int upgradesCountForRank = 0;
  int price = 0;  // of one upgrade, in coins
  int firstMilestoneRewardCoins = 0, secondMilestoneRewardCoins = 0;
  std::string firstMilestoneRewardSkin, secondMilestoneRewardSkin;
  BoosterType firstMilestoneRewardBooster = BoosterType::none;
  BoosterType secondMilestoneRewardBooster = BoosterType::none;
};
BOOST_DESCRIBE_STRUCT(TowerLevelingConfigRow, (),
                      (level, atk, def, hp, atkFinal, defFinal, hpFinal, maxUpgrades, upgradesCountForRank,
                       price, firstMilestoneRewardCoins, secondMilestoneRewardCoins, firstMilestoneRewardSkin,
                       secondMilestoneRewardSkin, firstMilestoneRewardBooster, secondMilestoneRewardBooster))

// A button that buys several upgrades at once.
struct TowerLevelingMultiplierData {
  int button = 0;
  int mult = 0;
  bool isMax = false;  // all that are left
};
BOOST_DESCRIBE_STRUCT(TowerLevelingMultiplierData, (), (button, mult, isMax))

struct TowerLevelingConfig {
  std::vector<TowerLevelingConfigRow> levels;
  std::vector<std::string> ranks;  // "Driver-2": only the name before the hyphen is translated
  std::vector<TowerLevelingMultiplierData> multipliers;
};
BOOST_DESCRIBE_STRUCT(TowerLevelingConfig, (), (levels, ranks, multipliers))

}  // namespace Game::inline PlayerTower
