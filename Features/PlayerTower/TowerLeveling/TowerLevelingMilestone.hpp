#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// What an upgrade of the train can improve. The upgrade page has an icon for each.
enum class BlockLevelingMilestoneType {
  None = 0,
  HP = 1,
  DMG = 2,
  DEF = 3,
  PlayerDEF = 4,
  CritChance = 6,
  CritValue = 7,
  BlockChance = 8,
  AbilityDMG = 9,
};

struct TowerLevelingMilestone {
  int Level = 0;
  BlockLevelingMilestoneType MilestoneType = BlockLevelingMilestoneType::None;
  std::vector<float> MilestoneValue;
  int Cost = 0;
  int ProfileLevel = 0;
  bool IsCycled = false;
};

}  // namespace Game::inline PlayerTower
