#pragma once
#include "Features/Buffs/Chips/ChipBuff.hpp"
#include "Features/Buffs/Statuses/StunMechanism.hpp"
#include "Features/Weapons/Rocket/RocketWeapon.hpp"

namespace Game::inline Buffs {

// Value: more rockets in a volley.
class RocketIncrementBulletsCountBuff final : public ChipBuff<WeaponChangeMechanismBuff> {
  void ApplyBuff() override {
    _weapon->Stats.FireCounts.AddModifier<AddValueModifier>(float(Count(0)), true);
  }
};

// Values: chance, seconds.
class RocketStunBuff final : public ChipBuff<WeaponToEnemyBuff> {
  void ApplyBuff(Healthable& enemy) override {
    if (RollPercent(Value(0)) && enemy.IsAlive()) _stunMechanism.ApplyStun(enemy, Value(1));
  }

  Inject<IEffectsService> _effectsService;
  StunMechanism _stunMechanism{&*_effectsService};
};

// Values: small rockets out of each explosion, percent more damage than the rocket's.
class SpawnNewRocketsAfterHitBuff final : public ChipBuff<WeaponChangeMechanismBuff, RocketWeapon> {
  void ApplyBuff() override {
    _weapon->GetNormalAttackLogic().ReplaceHitStrategy(
        std::make_unique<RocketSpawnNewAfterHitStrategy>(Count(0), Value(1)));
  }
};

}  // namespace Game::inline Buffs
