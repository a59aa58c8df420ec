#pragma once
#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Rewards {

// Shows a reward that the player confirms.
class GeneralRewardWindow final : public LocalizedWindow {
 public:
  Ref<RewardsViewLayoutComponent> rewards;
  Ref<BaseButton> confirmButton;

  void Build();
};

}  // namespace Game::inline Rewards
