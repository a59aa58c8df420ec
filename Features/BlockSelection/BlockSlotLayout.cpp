/*
 * Translates a block's slots into a layout and tells whether a layout has a given slot, both from
 * one table of slot counts.
 */
#include "Features/BlockSelection/BlockSlotLayout.hpp"

namespace Game::inline BlockSelection {
namespace {

struct SlotLayout {
  BlockSlotLayoutType type;
  int weapons, passengers;
};
// Each pair of counts must stand here once, for Of takes the first match.
constexpr SlotLayout Layouts[] = {
    {BlockSlotLayoutType::Passenger, 0, 1},       {BlockSlotLayoutType::Weapon, 1, 0},
    {BlockSlotLayoutType::WeaponPassenger, 1, 1}, {BlockSlotLayoutType::TwoPassenger, 0, 2},
    {BlockSlotLayoutType::ThreePassenger, 0, 3},
};

}  // namespace

BlockSlotLayoutType BlockSlotLayout::Of(const std::vector<BlockSlotType>& slots) {
  auto weapons = std::ranges::count(slots, BlockSlotType::Weapon);
  auto passengers = std::ranges::count(slots, BlockSlotType::Passenger);
  for (const SlotLayout& layout : Layouts)
    if (layout.weapons == weapons && layout.passengers == passengers) return layout.type;
  // An empty list, or one gun with two seats, matches no entry and ends here.
  return BlockSlotLayoutType::None;
}

bool BlockSlotLayout::Contains(BlockSlotLayoutType type, BlockSlotType slot) {
  auto layout = std::ranges::find(Layouts, type, &SlotLayout::type);
  // None has no entry, so it contains nothing.
  if (layout == std::end(Layouts)) return false;
  return (slot == BlockSlotType::Weapon && layout->weapons > 0) ||
         (slot == BlockSlotType::Passenger && layout->passengers > 0);
}

}  // namespace Game::inline BlockSelection
