#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"

#include "Features/Cards/ICardsService.hpp"
#include "Features/Cards/Views/CardFaceService.hpp"

namespace Game::inline Rewards {
namespace {

constexpr float Spacing = 24;

struct GameEventUILayoutData {
  size_t ElementsCount;  // at most
  int ConstraintCount;   // columns
  float CellsScale;
};
constexpr GameEventUILayoutData Layouts[] = {
    {3, 3, 1}, {4, 2, 1}, {9, 3, 1}, {16, 4, 0.73f}, {SIZE_MAX, 5, 0.56f}};

}  // namespace

RewardsViewLayoutComponent& AddRewards(UIParent parent) {
  return AddGrid(parent).Name("rewards").Object().Add<RewardsViewLayoutComponent>();
}

void RewardsViewLayoutComponent::Setup(const RewardItems& items) {
  Object().DestroyChildren();
  const GameEventUILayoutData* layout = Layouts;
  while (items.size() > layout->ElementsCount) ++layout;
  Object().Get<Layout>().SetRule({.kind = LayoutRule::Grid,
                                  .spacing = Spacing,
                                  .cell = PrizeSize * layout->CellsScale,
                                  .columns = std::min(layout->ConstraintCount, MostColumns)});
  for (const RewardItem& item : items)
    AddRewardItem(AddBox(Object(), "reward"), item).Scale(layout->CellsScale);
}

void RewardsViewLayoutComponent::CreateCardsReward(const CardList& cards) {
  for (const CardPtr& card : cards) {
    if (!InGame<ICardsService>()->Prepare(*card)) continue;
    if (std::optional<CardFace> face = InGame<CardFaceService>()->GetFace(*card)) {
      Button& plate = AddCardPlate(Object(), *face);
      plate.SetInteractable(false);
      plate.Object().Get<UIRect>().SetWish({.ignored = true});
    }
  }
}

}  // namespace Game::inline Rewards
