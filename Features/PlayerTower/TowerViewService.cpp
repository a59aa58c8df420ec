/*
 * Builds the train's scene objects from block data and puts weapons and passengers on them. A new
 * block is spawned on a free root, listed, measured and stacked, and only then gets its data and
 * slot views. Views are addressed by the same block and slot indices as the data, so both lists
 * have to keep the same order. The tower comes from the holder on each call; collecting slots
 * copes with its absence, while building and access by index need it.
 */
#include "Features/PlayerTower/TowerViewService.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Templates/TowerTemplates.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr float HealthBarAboveBlocks = 0.7f;
constexpr float LiftSeconds = 0.35f;  // in which a new block lifts all others

}  // namespace

void TowerViewService::DestroyTowerView() {
  // Without a tower there is nothing to do, so this may be called at any time.
  if (_towerHolder->Tower) _towerHolder->Tower->Object().Destroy();
}

// ---- blocks

Block* TowerViewService::CreateBlockView(const BlockCachedConfig& config,
                                         std::shared_ptr<BlockData> blockData, bool isMain,
                                         bool withAnimation) {
  Tower& tower = *_towerHolder->Tower;
  // A root without children is free. It only serves as the place to spawn on, as Seat hands out
  // the roots again.
  auto anchor = std::ranges::find_if(tower.blockRoots, [](auto& root) { return root->ChildCount() == 0; });
  if (anchor == tower.blockRoots.end()) throw std::logic_error("the train has no room for another block");
  Block& block = isMain ? _blocksViewFactory->SpawnMainBlockView(**anchor, config)
                        : _blocksViewFactory->SpawnNewBlockView(**anchor, config, *blockData);
  // The cast is unchecked: what the factory spawns as main block has to be a MainBlock.
  if (isMain) tower.MainBlock = static_cast<MainBlock&>(block);
  if (config.BlockViewConfig) block.SetSprite(config.BlockViewConfig->Sprite);
  // Must come before the fitting and seating, which both go through this list.
  tower.Blocks->List.push_back(block);

  FitToBlocks(tower);
  Seat(tower, withAnimation);
  if (withAnimation) {
    block.PlayAddBlockAnimation();
    if (!isMain) tower.View->Animator->Trigger("load");
  }
  // Has to precede the slot views, which are made from the block's data.
  block.SetBlockData(std::move(blockData));
  CreateSlotViews(block);
  tower.Blocks->RefreshSortingOrder();
  tower.TowerHealthable->HealthView()->RefreshDamageableSprites();
  return &block;
}

// Two blocks of height 1.5 make 3: the collider gets DeckHeight + 3 and the health bar stands at y
// = 3.7.
void TowerViewService::FitToBlocks(Tower& tower) {
  float height = 0;
  for (const Ref<Block>& block : tower.Blocks->List) height += block->Height();
  tower.TowerHealthable->HealthColliderSize->HandleSize(DeckHeight + height);
  tower.TowerHealthable->HealthView()->healthBar->Object().SetLocalPosition(
      {0, height + HealthBarAboveBlocks});
}

// The newest block stands on the chassis, the oldest on top.
void TowerViewService::Seat(Tower& tower, bool withAnimation) {
  const auto& blocks = tower.Blocks->List;
  for (size_t i = 0; i < blocks.size(); ++i) {
    // Counts the list from its end: of three blocks, number 2 goes to root 0, number 1 to root 1
    // and number 0 to root 2.
    SceneObject& block = blocks[blocks.size() - 1 - i]->Object();
    // A lift still running from the block before would otherwise keep moving this one against its
    // new position.
    KillTweens(block);
    block.SetParent(tower.blockRoots[i].Get(), Keep::LocalPlace);
    // Root 0 holds the new block itself, which is not lifted.
    bool isLifted = withAnimation && i > 0;
    // A lifted block starts one wagon height below its new root and rises to 0, going slightly
    // past it before it settles.
    block.SetLocalPosition({0, isLifted ? -WagonHeight : 0.0f});
    if (isLifted) TweenMoveLocalY(block, 0, LiftSeconds).Ease(Ease::OutBack);
  }
}

void TowerViewService::CreateSlotViews(Block& block) {
  const auto& slots = block.BlockData->blockSlots;
  block.ShowSlots(slots.size());
  // Bounded by both lists: three slots in the data but two roots give two views, and the third
  // slot has none.
  for (size_t i = 0; i < std::min(slots.size(), block.slotRoots.size()); ++i) {
    SceneObject& root = *block.slotRoots[i];
    BlockSlotView* view = nullptr;
    if (slots[i]->blockSlotType == BlockSlotType::Passenger)
      view = &root.Add<PassengerBlockSlotView>();
    else if (slots[i]->blockSlotType == BlockSlotType::Weapon)
      view = &root.Add<WeaponBlockSlotView>();
    else
      throw std::out_of_range("a block can't have a slot of this type");
    // The view shares the slot object with the data.
    view->SetBlockSlotData(slots[i]);
    view->SlotSprite = root.Find<SpriteRenderer>();
    // Appended in data order, so a view has the index of its slot.
    block.Slots.push_back(view);
  }
}

Block* TowerViewService::GetBlock(int blockIndex) {
  const auto& blocks = _towerHolder->Tower->Blocks->List;
  if (blockIndex >= 0 && blockIndex < int(blocks.size())) return blocks[size_t(blockIndex)].Get();
  Log::Gameplay::Error("Block not found");
  return nullptr;
}

// ---- slots

BlockSlotView* TowerViewService::GetSlot(SlotAddress address) {
  const auto& blocks = _towerHolder->Tower->Blocks->List;
  auto [block, slot] = address;
  // The block index is proved valid before that block's slots are read; a negative index counts as
  // not found.
  if (block >= 0 && slot >= 0 && block < int(blocks.size()) &&
      slot < int(blocks[size_t(block)]->Slots.size()))
    return blocks[size_t(block)]->Slots[size_t(slot)].Get();
  Log::Gameplay::Error("Slot not found {0} {1} {2}", block, slot, blocks.size());
  return nullptr;
}

// Mounts a spawned weapon or passenger on its slot view. Saved data is not written here; the
// caller passes the slot data that the view shall show.
void TowerViewService::AttachToTower(SlotAddress address, Component& slotObject,
                                     std::shared_ptr<BlockSlotData> slotData) {
  BlockSlotView* slot = GetSlot(address);
  if (!slot) return;
  auto* mount = dynamic_cast<WeaponBlockSlotView*>(slot);
  auto* seat = dynamic_cast<PassengerBlockSlotView*>(slot);
  auto* weapon = dynamic_cast<BlockWeapon*>(&slotObject);
  auto* passenger = dynamic_cast<BlockPassengerView*>(&slotObject);
  // Slot and guest must fit each other. A weapon with sorting order 5 is drawn at 6 in slot 0 and
  // at 4 in another slot.
  if (mount && weapon) {
    // Of two neighbours the front one is drawn over the other.
    if (weapon->View && weapon->View->SortingGroup)
      weapon->View->SortingGroup->SetOrder(weapon->View->SortingGroup->Order() +
                                           (address.slotIndex == 0 ? 1 : -1));
    mount->AttachWeapon(*weapon);
    // The controller is optional, and learns of the weapon only once it is mounted.
    if (_weaponsRuntimeController) _weaponsRuntimeController->OnWeaponAdded(*weapon);
  } else if (seat && passenger) {
    seat->AttachPassenger(*passenger, address.slotIndex);
  } else {
    Log::Gameplay::Error("Slot is not suitable");
  }
  slot->SetBlockSlotData(std::move(slotData));
  // Cannot be null, since GetSlot has already accepted this block index.
  GetBlock(address.blockDataIndex)->UpdateWeaponsList();
}

// Clears the scene side only; freeing the slot in the saved data is up to ClearSlot of the data
// service. An empty slot is no error.
void TowerViewService::DetachFromTower(SlotAddress address) {
  BlockSlotView* slot = GetSlot(address);
  if (!slot) return;
  // The reference goes first: the guest itself is still there until the frame ends.
  if (auto* mount = dynamic_cast<WeaponBlockSlotView*>(slot)) {
    if (Ref<BlockWeapon> weapon = std::exchange(mount->CurrentWeapon, {})) {
      // Told before the weapon is destroyed, so that the controller still gets a live object.
      if (_weaponsRuntimeController) _weaponsRuntimeController->OnWeaponRemoved(*weapon);
      weapon->WeaponEffectsComponent->ReleaseEffect();
      weapon->Object().Destroy();
    }
  } else if (auto* seat = dynamic_cast<PassengerBlockSlotView*>(slot)) {
    if (Ref<BlockPassengerView> passenger = std::exchange(seat->CurrentPassengerView, {}))
      passenger->Object().Destroy();
  }
  // Comes last, when the mount no longer refers to the weapon.
  GetBlock(address.blockDataIndex)->UpdateWeaponsList();
}

// Goes by the block list, oldest block first, then by slot index; the searches below take over
// this order.
std::vector<BlockSlotView*> TowerViewService::AllSlots() const {
  std::vector<BlockSlotView*> all;
  if (_towerHolder->Tower)
    for (const Ref<Block>& block : _towerHolder->Tower->Blocks->List)
      for (const Ref<BlockSlotView>& slot : block->Slots) all.push_back(slot.Get());
  return all;
}

// Gives the mounts, not the weapons, and leaves out empty ones, so callers may use CurrentWeapon
// untested.
std::vector<WeaponBlockSlotView*> TowerViewService::GetAllWeaponViews() {
  std::vector<WeaponBlockSlotView*> all;
  for (BlockSlotView* slot : AllSlots())
    if (auto* mount = dynamic_cast<WeaponBlockSlotView*>(slot); mount && mount->CurrentWeapon)
      all.push_back(mount);
  return all;
}

std::vector<BlockPassengerView*> TowerViewService::GetAllPassengerViews() {
  std::vector<BlockPassengerView*> all;
  for (BlockSlotView* slot : AllSlots())
    if (auto* seat = dynamic_cast<PassengerBlockSlotView*>(slot); seat && seat->CurrentPassengerView)
      all.push_back(seat->CurrentPassengerView.Get());
  return all;
}

// The first mount with this type wins; a weapon that has no data yet is passed over.
WeaponBlockSlotView* TowerViewService::GetBlockWeaponView(BlockWeaponType type) {
  auto all = GetAllWeaponViews();
  auto found = std::ranges::find_if(all, [&](WeaponBlockSlotView* mount) {
    auto& data = mount->CurrentWeapon->BlockWeaponData;
    return data && data->BlockWeaponType == type;
  });
  return found != all.end() ? *found : nullptr;
}

BlockSlotView* TowerViewService::GetEmptySlotView(BlockSlotType type) {
  auto all = AllSlots();
  auto found = std::ranges::find(all, type, [](auto* slot) { return slot->BlockSlotData->blockSlotType; });
  return found != all.end() ? *found : nullptr;
}

}  // namespace Game::inline PlayerTower
