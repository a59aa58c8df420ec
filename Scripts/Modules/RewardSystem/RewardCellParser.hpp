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
  // `source` tells the log where the cell stands.
  static bool TryParse(std::string_view name, std::string_view cell, RewardData& to,
                       std::string_view source = {});
  // All cells of a row that can be read.
  static RewardData Parse(const RewardDataConfig& config);
};

// Checks the reward cells of a sheet's row and keeps their texts. With the headers "reward" and "value" the
// row holds that one reward; otherwise each header but "result", "weight" and "coef" names one.
struct RewardDataConfigParser {
  using Cells = std::vector<std::pair<std::string, std::string>>;  // header and text

  // A filled cell that gives nothing, as also an amount of 0 does.
  struct InvalidReward : std::invalid_argument {
    InvalidReward(const std::string& message, size_t position)
        : invalid_argument(message), Position(position) {}
    size_t Position;  // among the cells
  };

  static RewardDataConfig Parse(const Cells& cells, int rowNumber);
};

}  // namespace Game::inline RewardSystem
