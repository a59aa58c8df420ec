/*
 * Plain balance data for selling and for slot upgrades, described to Boost so that generic code
 * can go through the fields by name.
 */
#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// What selling gives, from and to.
struct SellStuffParameters {
  int dustMin = 0, dustMax = 0;
  int designsMin = 0, designsMax = 0;
};
// A field added to the struct must be named here as well, since code that goes by the description
// sees no others.
BOOST_DESCRIBE_STRUCT(SellStuffParameters, (), (dustMin, dustMax, designsMin, designsMax))

struct SellStuffConfig {
  std::vector<SellStuffParameters> sellStuffParameters;
};
BOOST_DESCRIBE_STRUCT(SellStuffConfig, (), (sellStuffParameters))

// What the levels of a slot cost.
struct SlotUpgradeConfig {
  std::vector<int> DustNeedToUpgradePerLevel, DesignsNeedToUpgradePerLevel;
  int stepsBeforeUp = 0;
  int dustUpgradeStep = 0;
  int designsUpgradeStep = 0;
};
BOOST_DESCRIBE_STRUCT(SlotUpgradeConfig, (),
                      (DustNeedToUpgradePerLevel, DesignsNeedToUpgradePerLevel, stepsBeforeUp,
                       dustUpgradeStep, designsUpgradeStep))

}  // namespace Game::inline PlayerTower
