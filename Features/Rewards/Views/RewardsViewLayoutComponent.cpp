#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Rewards {
namespace {

constexpr Vec2 TileSize{276, 228};
constexpr float Spacing = 24;

struct GameEventUILayoutData {
  size_t ElementsCount;  // at most
  int ConstraintCount;   // columns
  float CellsScale;
};
constexpr GameEventUILayoutData Layouts[] = {
    {3, 3, 1}, {4, 2, 1}, {9, 3, 1}, {16, 4, 0.73f}, {SIZE_MAX, 5, 0.56f}};

void AddTile(UIParent cell, const RewardItem& item, float scale) {
  UIPicture& tile = AddPrize(cell, item.icon, item.amount).Scale(scale);
  if (!item.rarityBack.empty()) tile.Show(item.rarityBack);
  if (!item.studs.empty()) AddPicture(tile, item.studs).Left(20).Top(-12);
  if (!item.slots.empty()) {
    UIRect& slots = AddRow(tile, {.spacing = 8}).Bottom(18);
    for (std::string_view slot : item.slots)
      AddPicture(slots, slot).FillAs(PictureFill::KeepAspect).Size({52, 52});
  }
  if (!item.mark.empty()) AddTag(tile, TagColor::Green, item.mark).Right(-8).Top(-16);
}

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
                                  .cell = TileSize * layout->CellsScale,
                                  .columns = layout->ConstraintCount});
  for (const RewardItem& item : items) AddTile(AddBox(Object(), "reward"), item, layout->CellsScale);
}

}  // namespace Game::inline Rewards
