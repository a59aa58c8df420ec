#pragma once
#include "Features/PlayerWeapon/Combat/PlayerWeaponCombatBuffs.hpp"
#include "Features/Weapons/Attack/DamageDataCreator.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"

namespace Game::inline Passengers {

class BlockPassengerAnimator;

// A gun in the hands of the hero or a passenger.
class PassengerWeapon final : public Weapon, public IMakesHits {
 public:
  explicit PassengerWeapon(PlayerWeaponType kind) : Kind(kind) {}

  const PlayerWeaponType Kind;
  enum PassengerType PassengerType = PassengerType::none;  // who holds it
  int MagazineSize = 1;
  float TimeBetweenBullets = 0;  // seconds
  PlayerWeaponCombatBuffs CombatBuffs;
  bool UsesPlayerWeaponPartBuffs = false;  // only the hero's
  Ref<BlockPassengerAnimator> PassengerAnimator;

  enum AttackType AttackType() const override;
  DamagePtr MakeHit(float outcomeBonusPercent) override;
  float EstimateDps() const override;

 protected:
  BaseAttackLogic& CreateAttackLogic() override;
};

}  // namespace Game::inline Passengers
