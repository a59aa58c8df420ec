#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Rewards {

// One thing that the player gets, as windows show it. What is empty isn't shown.
struct RewardItem {
  std::string icon;
  std::string amount;
  std::string_view rarityBack, studs;   // pictures
  std::vector<std::string_view> slots;  // signs of what a wagon has room for
  std::string mark;                     // on the edge, such as "New!"
};
using RewardItems = std::vector<RewardItem>;

}  // namespace Game::inline Rewards
