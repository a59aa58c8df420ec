#pragma once
#include "Scripts/Modules/RewardSystem/RewardData.hpp"
#include "Scripts/Modules/RewardSystem/RewardFlightData.hpp"

namespace Game::inline Rewards {

// Gives the player what a bundle holds. It exists while the game's scene does.
class IGlobalRewardsService {
 public:
  virtual ~IGlobalRewardsService() = default;

  // Everything is credited and saved when it returns; only run experience counts when it has landed. A bundle
  // with something that can't be given throws, and nothing of it is granted.
  virtual void ApplyReward(const RewardData& reward, const RewardFlightData& flight = {}) = 0;
};

}  // namespace Game::inline Rewards
