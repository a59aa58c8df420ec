#pragma once
#include "Features/Buffs/Chips/ChipBuff.hpp"
#include "Features/Weapons/Electrogun/Electrogun.hpp"

namespace Game::inline Buffs {

// Lightning jumps on from each enemy that a ball hits. Values: the reach of a jump, then for each jump the
// percent of the power that it deals. Its chains end with the gun.
class ElectrogunChainLightningBuff final : public ChipBuff<DefaultBuffComponent, ElectrogunBlockWeapon>,
                                           public Living {
  static constexpr float JumpDelay = 0.08f;  // seconds

  void ApplyBuff() override;
  Task<> Chain(Ref<Healthable> current);
  Healthable* FindNearestEnemy(Vec2 origin, const Targets& visited) const;

  Inject<IEffectsService> _effectsService;
  Inject<IEffectsHolderProvider> _effectsHolderProvider;
  Inject<IAudioService> _audioService;
  Connection _hits;
};

// A piercing bolt follows each row of shots. Values: percent of the power, units that it flies.
class ElectrogunDischargeBuff final : public ChipBuff<DefaultBuffComponent, ElectrogunBlockWeapon> {
  void ApplyBuff() override;
  void Fire();

  Inject<IBulletsService> _bulletsService;
  Inject<IAudioService> _audioService;
  Connection _buffShot;
};

// Values: pellets, degrees of their fan, percent of a hit that each deals.
class ElectrogunShotgunBuff final : public ChipBuff<WeaponChangeMechanismBuff, ElectrogunBlockWeapon> {
  void ApplyBuff() override;

  Inject<IBulletsService> _bulletsService;
};

}  // namespace Game::inline Buffs
