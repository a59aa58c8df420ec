#pragma once
#include "Features/Chests/RewardChestView.hpp"
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Rewards {

// What a passenger brings back from a stop: a treasure, or nothing but trouble.
class StopRewardsPanel final : public LocalizedWindow {
 public:
  void Build();
  // Over when the player has tapped it away. With a chest, the rewards come out of that.
  Task<> ShowRewards(bool isLuck, RewardData reward, std::optional<ChestType> chest = {},
                     bool needGroupCurrencies = false);

 private:
  struct Side {
    Ref<UIPicture> title;
    Ref<UIText> info;
  };
  Side AddSide(std::string_view sign, std::string_view title, std::string_view info);

  Side _luck, _badLuck;
  Ref<SceneObject> _shine;  // unless there is a chest
  Ref<RewardChestView> _chest;
  Ref<RewardsViewLayoutComponent> _rewards;
  Ref<BaseButton> _claimButton;
  InGame<GameRewardsFactory> _rewardsFactory;
};

}  // namespace Game::inline Rewards
