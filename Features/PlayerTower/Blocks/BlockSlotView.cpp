/*
 * Puts a weapon or a passenger into a slot: the view remembers the guest and makes it a child of
 * the slot's object, so that it moves along with the block. The slot's saved data isn't written
 * here, so IsUsing doesn't change by attaching somebody.
 */
#include "Features/PlayerTower/Blocks/BlockSlotView.hpp"

#include "Engine/Scene/SceneObject.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr int PassengerOrder = -4894, PassengerWeaponOrder = -3799;  // of the first slot
constexpr int OrderStep = 2;

void Seat(Component& guest, SceneObject& slot) {
  guest.Object().SetParent(&slot, Keep::LocalPlace);
  guest.Object().SetLocalPosition({});
  guest.Object().SetLocalAngle(0);
}

}  // namespace

void WeaponBlockSlotView::AttachWeapon(BlockWeapon& weapon) {
  CurrentWeapon = weapon;
  Seat(weapon, Object());
}

void PassengerBlockSlotView::AttachPassenger(BlockPassengerView& passenger, int slotIndex) {
  CurrentPassengerView = passenger;
  Seat(passenger, Object());
  // Slot 0 gets -4894 and slot 2 gets -4898, while their weapons get -3799 and -3803.
  if (passenger.SortingGroup) passenger.SortingGroup->SetOrder(PassengerOrder - OrderStep * slotIndex);
  auto* shooter = dynamic_cast<ShooterPassengerView*>(&passenger);
  if (shooter && shooter->weapon && shooter->weapon->View && shooter->weapon->View->SortingGroup)
    shooter->weapon->View->SortingGroup->SetOrder(PassengerWeaponOrder - OrderStep * slotIndex);
}

}  // namespace Game::inline PlayerTower
