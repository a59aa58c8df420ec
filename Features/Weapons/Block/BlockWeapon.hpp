#pragma once
#include "Features/Weapons/Attack/DamageDataCreator.hpp"
#include "Features/Weapons/Block/BlockWeaponEffectsComponent.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"

namespace Game::inline Weapons {

// A gun in a slot of the train.
class BlockWeapon : public Weapon, public IMakesHits {
 public:
  explicit BlockWeapon(const BlockWeaponKind& kind) : Kind(kind) {}
  enum AttackType AttackType() const final { return Kind.AttackType; }

  const BlockWeaponKind& Kind;
  std::shared_ptr<struct BlockWeaponData> BlockWeaponData;  // the very object that is saved
  Ref<BlockWeaponEffectsComponent> WeaponEffectsComponent;

  void InitBlockWeapon(std::shared_ptr<struct BlockWeaponData> data);
  // How often a target is hit by one shot, or by one volley. What its chips add beside its own bullets, such
  // as fire or pellets, doesn't count.
  virtual int HitsOfShot() const { return 1; }
  // From a volley's first shot to its last, for guns without an AttackTime.
  virtual float SecondsOfVolley() const { return 0; }
  // Whole numbers before the critical factor.
  DamagePtr MakeHit(float outcomeBonusPercent) override;
};

// One that a logic of this class fires.
template <class Logic>
class BlockWeaponWith : public BlockWeapon {
 public:
  using BlockWeapon::BlockWeapon;
  Logic& GetNormalAttackLogic() const { return Object().template Get<Logic>(); }

 protected:
  BaseAttackLogic& CreateAttackLogic() override { return Object().template Add<Logic>(); }
};

}  // namespace Game::inline Weapons
