#pragma once
#include "Scripts/Modules/RewardSystem/RewardData.hpp"
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline RewardSystem {

// Reads rewards as balance tables write them: a name that says what it is, and a cell that says how much, how
// rare or which ones.
//
//   "SoftCurrency": "430"    "Rare_Weapon_Part": "2"    "maxHp_AllTowerBuffCard": "1"
struct RewardCellParser {
  // Adds what the cell gives. One that can't be read is logged and gives false; one that says 0 adds nothing.
  static bool TryParse(std::string_view name, std::string_view cell, RewardData& to);
  // All cells of a row that can be read.
  static RewardData Parse(const RewardDataConfig& config);
};

}  // namespace Game::inline RewardSystem
