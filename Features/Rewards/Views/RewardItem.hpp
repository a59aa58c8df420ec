#pragma once

#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Rewards {

// One thing that the player gets, as windows show it. What is empty isn't shown. GameRewardsFactory fills it.
struct RewardItem {
  std::string icon;
  std::string amount;
  std::string_view rarityBack, studs;   // pictures
  std::vector<std::string_view> slots;  // signs of what a wagon has room for
  std::string mark;                     // on the edge, such as "NEW!"
};
using RewardItems = std::vector<RewardItem>;

// Its tile, for any window to place.
UIPicture& AddRewardItem(UIParent parent, const RewardItem& item, Vec2 size = PrizeSize);

}  // namespace Game::inline Rewards
