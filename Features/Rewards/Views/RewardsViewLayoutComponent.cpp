#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Cards/Views/CardFaceService.hpp"

namespace Game::inline Rewards {
namespace {

constexpr float Spacing = 24;
constexpr float CaptionHeight = 574, CaptionRise = 126;  // with one row, and more with five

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

float RewardsViewLayoutComponent::Prepare(size_t count) {
  Object().DestroyChildren();
  const GameEventUILayoutData* layout = Layouts;
  while (count > layout->ElementsCount) ++layout;
  Object().Get<Layout>().SetRule({.kind = LayoutRule::Grid,
                                  .spacing = Spacing,
                                  .cell = PrizeSize * layout->CellsScale,
                                  .columns = std::min(layout->ConstraintCount, MostColumns)});
  if (RewardText) {
    float rows = std::ceil(float(count) / float(std::min(layout->ConstraintCount, MostColumns)));
    RewardText->Center({0, CaptionHeight + CaptionRise * Clamp01((rows - 1) / 4)}).Scale(0.3f);
    TweenScale(RewardText->Object(), 1, 0.3f).Unscaled();
  }
  return layout->CellsScale;
}

void RewardsViewLayoutComponent::Setup(const RewardItems& items) {
  float scale = Prepare(items.size());
  for (const RewardItem& item : items) AddRewardItem(AddBox(Object(), "reward"), item).Scale(scale);
}

std::vector<Ref<SceneObject>> RewardsViewLayoutComponent::SetupEmptyElements(int count) {
  Prepare(size_t(std::max(count, 0)));
  std::vector<Ref<SceneObject>> elements;
  for (int i = 0; i < count; ++i)
    elements.push_back(AddBox(Object(), "LayoutElement_" + std::to_string(i)).Object());
  return elements;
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
