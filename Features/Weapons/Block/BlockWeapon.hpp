#pragma once
#include "Features/Weapons/Attack/DamageDataCreator.hpp"
#include "Features/Weapons/Block/BlockWeaponEffectsComponent.hpp"

namespace Game::inline Weapons {

// A gun in a slot of the train.
class BlockWeapon : public Weapon, public IMakesHits {
 public:
  std::shared_ptr<struct BlockWeaponData> BlockWeaponData;  // the very object that is saved
  Ref<BlockWeaponEffectsComponent> WeaponEffectsComponent;

  void InitBlockWeapon(std::shared_ptr<struct BlockWeaponData> data);
  // Whole numbers before the critical factor.
  DamagePtr MakeHit(float outcomeBonusPercent) override;
};

}  // namespace Game::inline Weapons
