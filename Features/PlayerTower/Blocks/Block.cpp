/*
 * Tells where a wagon is in the world, lays out its slots and collects its guns. Bounds and top
 * are worked out from the object's place on each call, so they follow a moving train.
 * CurrentWeapons, in contrast, is a snapshot that holds until UpdateWeaponsList runs again.
 * Animations and effects are left to the components.
 */
#include "Features/PlayerTower/Blocks/Block.hpp"

#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/PlayerTower/Blocks/BlockAnimationComponent.hpp"
#include "Features/PlayerTower/Blocks/BlockSlotView.hpp"
#include "Features/PlayerTower/Blocks/WeaponBasicEffectsComponent.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr float SlotReach = 0.95f;  // of the outer slots from the middle

}  // namespace

// Only shifts the local bounds, so a turn or scale of the object doesn't count.
Bounds Block::Bounds() const {
  Vec2 place = Object().Position().XY();
  return {_bounds.min + place, _bounds.max + place};
}

// Adds the whole height to the object's place, which is right as long as the local bounds start at
// the bottom, at y = 0.
Vec2 Block::TopPos() const {
  Vec2 place = Object().Position().XY();
  return {place.x, place.y + Height()};
}

void Block::SetSprite(std::string_view drawing) { mainSprite->SetPicture(std::string(drawing) + ".body"); }

void Block::RefreshSortingOrder(int index) {
  contentSortingGroup->SetOrder(OrderInLayerConstants::Blocks + index);
}

void Block::ShowSlots(size_t count) {
  for (size_t i = 0; i < slotRoots.size(); ++i) {
    SceneObject& slot = *slotRoots[i];
    slot.SetActive(i < count);
    // Three slots stand at -0.95, 0 and 0.95. Fewer than two are handled apart, because count - 1
    // would be a division by zero for one slot and would wrap around for none.
    float x = count < 2 ? 0 : Lerp(-SlotReach, SlotReach, float(i) / float(count - 1));
    slot.SetLocalPosition({x, slot.LocalPosition().y});
  }
}

void Block::UpdateWeaponsList() {
  CurrentWeapons.clear();
  for (const Ref<BlockSlotView>& slot : Slots)
    if (auto* mount = dynamic_cast<WeaponBlockSlotView*>(slot.Get());
        mount && mount->IsUsing() && mount->CurrentWeapon)
      CurrentWeapons.push_back(mount->CurrentWeapon);
  // A second pass, so that the guns of passengers come after all of the block's own, whatever the
  // order of the slots.
  for (const Ref<BlockSlotView>& slot : Slots) {
    auto* seat = dynamic_cast<PassengerBlockSlotView*>(slot.Get());
    if (!seat || !seat->IsUsing()) continue;
    auto* shooter = dynamic_cast<ShooterPassengerView*>(seat->CurrentPassengerView.Get());
    if (shooter && shooter->weapon) CurrentWeapons.push_back(shooter->weapon);
  }
}

void Block::PlayAddBlockAnimation() { animationComponent->AddBlock(); }
void Block::PlayDestroyBlockAnimation() { animationComponent->DestroyBlock(); }
void Block::PlayUpgradeBlockAnimation() { animationComponent->UpgradeBlock(); }
void Block::PlayAttachWeaponAnimation() { weaponEffectsComponent->PlayAttachNewWeaponEffect(); }
void Block::PlayUpgradeWeaponAnimation() { weaponEffectsComponent->PlayUpgradeWeaponEffect(); }

}  // namespace Game::inline PlayerTower
