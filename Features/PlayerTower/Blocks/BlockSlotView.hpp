#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/Modules/Progress/BlockData.hpp"

namespace Game {
inline namespace Weapons {
class BlockWeapon;
}  // namespace Weapons
inline namespace Passengers {
class BlockPassengerView;
}

inline namespace PlayerTower {

// A slot of a block as it stands in the scene. Who sits in it is a child of its object.
class BlockSlotView : public Component {
 public:
  std::shared_ptr<struct BlockSlotData> BlockSlotData;  // the very object that is saved
  Ref<SpriteRenderer> SlotSprite;

  void SetBlockSlotData(std::shared_ptr<struct BlockSlotData> data) { BlockSlotData = std::move(data); }
  bool IsUsing() const { return BlockSlotData && BlockSlotData->isUsing; }
};

class WeaponBlockSlotView final : public BlockSlotView {
 public:
  Ref<BlockWeapon> CurrentWeapon;

  void AttachWeapon(BlockWeapon& weapon);
};

class PassengerBlockSlotView final : public BlockSlotView {
 public:
  Ref<BlockPassengerView> CurrentPassengerView;

  // Passengers of later slots are drawn behind those of earlier ones, in front of them are their weapons.
  void AttachPassenger(BlockPassengerView& passenger, int slotIndex);
};

}  // namespace PlayerTower
}  // namespace Game
