#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/Modules/Progress/BlockData.hpp"

namespace Game {
inline namespace Weapons {
class Weapon;
}

inline namespace PlayerTower {

class BlockAnimationComponent;
class BlockSlotView;
class BlockWear;
class WeaponBasicEffectsComponent;

// One wagon of the train. Its place is the middle of its bottom.
class Block : public Component {
 public:
  // ---- set by the template
  std::vector<Ref<SceneObject>> slotRoots;  // a place for each slot that it may have
  Bounds _bounds;                           // in the block's space
  Ref<SpriteRenderer> mainSprite;
  Ref<class BlockWear> wear;
  Ref<SortingGroup> contentSortingGroup;  // around the body alone
  Ref<BlockAnimationComponent> animationComponent;
  Ref<WeaponBasicEffectsComponent> weaponEffectsComponent;

  std::shared_ptr<struct BlockData> BlockData;  // the very object that is saved
  std::vector<Ref<BlockSlotView>> Slots;
  std::vector<Ref<Weapon>> CurrentWeapons;  // its guns, then those of its passengers

  Engine::Bounds Bounds() const;  // in the world
  float Height() const { return _bounds.Size().y; }
  Vec2 TopPos() const;
  Vec2 CenterPos() const { return Bounds().Center(); }

  void SetBlockData(std::shared_ptr<struct BlockData> data) { BlockData = std::move(data); }
  void SetSprite(std::string_view drawing);
  void RefreshSortingOrder(int index);
  // Shows so many of its slots, evenly spaced.
  virtual void ShowSlots(size_t count);
  // After somebody came to one of its slots or left it.
  void UpdateWeaponsList();

  void PlayAddBlockAnimation();
  void PlayDestroyBlockAnimation();
  void PlayUpgradeBlockAnimation();
  void PlayAttachWeaponAnimation();
  void PlayUpgradeWeaponAnimation();
};

}  // namespace PlayerTower
}  // namespace Game
