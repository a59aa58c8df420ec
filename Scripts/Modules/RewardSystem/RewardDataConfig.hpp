#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline RewardSystem {

// Rewards as a balance table names them: {"SoftCurrency": "430", "maxHp_AllTowerBuffCard": "1"}.
struct RewardDataConfig {
  OrderedMap<std::string, std::string> Rewards;
};
BOOST_DESCRIBE_STRUCT(RewardDataConfig, (), (Rewards))

}  // namespace Game::inline RewardSystem
