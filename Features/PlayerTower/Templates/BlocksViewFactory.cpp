/*
 * Makes block views from the templates and gives their slots the fitting icons. Wagons go by the
 * slots in the saved data, while the main block has a fixed layout in which only the weapon slot
 * needs an icon.
 */
#include "Features/PlayerTower/Templates/BlocksViewFactory.hpp"

#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Features/PlayerTower/Templates/TowerTemplates.hpp"

namespace Game::inline PlayerTower {
namespace {

// Must match the order in which the main block's template fills slotRoots, where 0 is the hero's.
constexpr size_t MainWeaponSlot = 1;

void SetSlotIcon(SceneObject& slot, const BlockViewConfig* view, BlockSlotType type) {
  static const BlockViewConfig Usual{};
  // A block without a view config gets the default icons.
  const BlockViewConfig& icons = view ? *view : Usual;
  std::string_view icon = type == BlockSlotType::Passenger ? icons.passengerAttaching : icons.weaponAttaching;
  slot.Get<SpriteRenderer>().SetPicture(std::string(icon) + ".back");
}

}  // namespace

Block& BlocksViewFactory::SpawnNewBlockView(SceneObject& root, const BlockCachedConfig& config,
                                            const BlockData& data) {
  Block& block = Instantiate<Block>(BlockTemplate, {.Parent = &root});
  const auto& slots = data.blockSlots;  // the table may have changed since the block was saved
  // Stops at the shorter list, so saved slots beyond those of the template get no icon and are
  // never looked up.
  for (size_t i = 0; i < std::min(slots.size(), block.slotRoots.size()); ++i)
    SetSlotIcon(*block.slotRoots[i], config.BlockViewConfig, slots[i]->blockSlotType);
  block.ShowSlots(slots.size());
  return block;
}

MainBlock& BlocksViewFactory::SpawnMainBlockView(SceneObject& root, const BlockCachedConfig& config) {
  MainBlock& block = Instantiate<MainBlock>(MainBlockTemplate, {.Parent = &root});
  SetSlotIcon(*block.slotRoots[MainWeaponSlot], config.BlockViewConfig, BlockSlotType::Weapon);
  return block;
}

}  // namespace Game::inline PlayerTower
