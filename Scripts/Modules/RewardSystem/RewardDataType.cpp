/*
 * Finds the RewardDataType whose name a reward cell bears, comparing both without case, blanks and
 * underscores.
 */
#include "Scripts/Modules/RewardSystem/RewardDataType.hpp"

#include <algorithm>
#include <cctype>

#include "Engine/Data/Enum.hpp"

namespace Game::inline RewardSystem {

RewardDataType GetRewardDataType(std::string_view cellName) {
  auto letters = [](std::string_view name) {
    std::string plain;
    // Unsigned, since tolower is undefined for negative values. "random passenger_card" becomes
    // "randompassengercard", as does the member's name.
    for (unsigned char c : name)
      if (c != ' ' && c != '_') plain += char(std::tolower(c));
    return plain;
  };
  for (const EnumMember& member : MembersOf<RewardDataType>())
    if (letters(member.name) == letters(cellName)) return RewardDataType(member.value);
  return RewardDataType::None;
}

RewardDataType GetRewardDataType(const RewardDataConfig& rewardConfig) {
  return rewardConfig.Rewards.empty() ? RewardDataType::None
                                      : GetRewardDataType(rewardConfig.Rewards.begin()->first);
}

}  // namespace Game::inline RewardSystem
