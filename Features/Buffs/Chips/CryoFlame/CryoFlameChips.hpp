#pragma once
#include "Features/Buffs/Chips/ChipBuff.hpp"
#include "Features/Buffs/Statuses/IStunWithEffectService.hpp"
#include "Features/Enemies/Movement/EnemyRigidbodyMover.hpp"
#include "Features/Weapons/Block/BlockWeapons.hpp"

namespace Game::inline Buffs {

// Spikes fly along in the stream. Value: part of the power that one deals. They live as long as the gun, also
// when the same chip comes again.
class CryoIceSpikeBuff final : public ChipBuff<DefaultBuffComponent, AoEWeapon> {
  void ApplyBuff() override {
    auto& spikes = _weapon->Object().Add<BulletsMechanismComponent>();
    spikes.Init(_weapon, *_weapon->View->attackSourcePoint,
                [&gun = *_weapon, &bonus = Bonus(), part = Value(0)] {
                  const float power = PlusPercent(gun.Stats.AttackPower.Value(), bonus.AdditionalPercent());
                  return std::make_shared<DamageData>(power * part, DamageType::DirectHit);
                });
    spikes.ReplaceMechanism(std::make_shared<BulletsRangeShootingMechanism>(spikes.ShootingMechanismData()));
    spikes.SetBullets(BulletType::IceSpikeBullet);
    spikes.Follow(_weapon->GetNormalAttackLogic().IsAttack);
  }
};

// For the rest of the enemy's life. Value: percent more speed, so below 0.
class CryoFlameSlowBuff final : public ChipBuff<WeaponToEnemyBuff> {
  void ApplyBuff(Healthable& enemy) override {
    if (auto* mover = enemy.Object().Find<EnemyRigidbodyMover>())
      mover->SpeedLimit.AddModifier<EnemySlowMultiplier>(Value(0));
  }
};

// Values: chance, seconds in the ice.
class CryoFlameTotalFreezeBuff final : public ChipBuff<WeaponToEnemyBuff> {
  void ApplyBuff(Healthable& enemy) override {
    if (enemy.IsAlive() && RollPercent(Value(0)))
      _stunWithEffectService->Activate(enemy, Value(1), StunEffectData::Ice());
  }

  Inject<IStunWithEffectService> _stunWithEffectService;
};

}  // namespace Game::inline Buffs
