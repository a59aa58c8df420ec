#pragma once
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

namespace Game::inline RewardSystem {

// The names of reward cells that the wheel and the reels tell apart. It is stored nowhere.
enum class RewardDataType {
  None,
  SoftCurrency,
  Gem,
  Gears,
  Energy,
  HP,
  Blueprints,
  Oiler,
  PassengerTokens,
  ReactorTokens,
  Tickets,
  Skin,
  Random_PassengerCard,
  Random_BlockWeaponCard,
  EvolveInstalled_BlockWeaponCard,
  RandomEvoluteWeapon,
  heal_AllTowerBuffCard,
  RandomBlock,
};

// In any case and with any blanks between the words. None for every other name.
RewardDataType GetRewardDataType(std::string_view cellName);
// By the first cell.
RewardDataType GetRewardDataType(const RewardDataConfig& rewardConfig);

}  // namespace Game::inline RewardSystem
