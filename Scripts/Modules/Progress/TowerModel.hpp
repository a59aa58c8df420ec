/*
 * Holds the saved upgrade counts and percentages of the train in one nested struct, stored as the
 * Tower record.
 */
#pragma once
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

struct TowerLevelingData {
  // Starts at 1 while the upgrade counts start at 0.
  int Level = 1;
  int AttackUpgrades = 0;
  int DefenseUpgrades = 0;
  int HealthUpgrades = 0;
  float AttackPercent = 0;
  float DefensePercent = 0;
  float HealthPercent = 0;
};
BOOST_DESCRIBE_STRUCT(TowerLevelingData, (),
                      (Level, AttackUpgrades, DefenseUpgrades, HealthUpgrades, AttackPercent, DefensePercent,
                       HealthPercent))

// The upgrades of the train.
struct TowerModel {
  static constexpr auto Type = ProgressType::Tower;

  // Without the struct keyword the name would change its meaning within the class, which compilers
  // may reject.
  struct TowerLevelingData TowerLevelingData;
};
BOOST_DESCRIBE_STRUCT(TowerModel, (), (TowerLevelingData))

extern template class ProgressBase<TowerModel>;
using ITowerProgress = ProgressBase<TowerModel>;

}  // namespace Game::inline Progress
