#pragma once
#include "Engine/UI/Build.hpp"
#include "Features/Global/UI/SharedControls/GameRewardsShowAnimHandler.hpp"
#include "Features/Rewards/Views/RewardItem.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Rewards {

// The grid in which windows show what the player gets, at most 876 layout pixels wide. The more there is, the
// smaller it becomes.
class RewardsViewLayoutComponent final : public Component, public Placed<RewardsViewLayoutComponent> {
 public:
  int MostColumns = 5;     // for narrow places
  Ref<UIRect> RewardText;  // a caption that makes room for the rows, if the window has one

  void Setup(const RewardItems& items);
  // The grid with empty places only, for the caller to fill.
  std::vector<Ref<SceneObject>> SetupEmptyElements(int count);
  // Whole cards of the run, which can't be picked and which the grid doesn't place.
  void CreateCardsReward(const CardList& cards);
  // Lets them pop in. Over when all are there.
  Wait Play() { return _showAnimHandler->Play(Object()); }

 private:
  // Empties the grid and lays it out for so many. Gives the scale of its cells.
  float Prepare(size_t count);

  Inject<GameRewardsShowAnimHandler> _showAnimHandler;
};

RewardsViewLayoutComponent& AddRewards(UIParent parent);

}  // namespace Game::inline Rewards
