#pragma once
#include "Features/Buffs/Chips/ChipBuff.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Buffs {

// Values: part of the power that a tick deals, seconds of burning, seconds between ticks. The power is that
// of all flamethrowers of the train.
class FlamethrowerFireToEnemyBuff final : public LongDamageBuff {
  ContinuousDamageBuffData BurnData() const override { return {Value(0), Value(1), Value(2)}; }
  float GetDamage() const override;

  Inject<ITowerHolder> _gameplayHolder;
};

// Some hits set the road before the train on fire, one fire at a time. Values: the power times this is dealt
// each second, chance, seconds of burning.
class FireGroundBuff final : public ChipBuff<WeaponToEnemyBuff> {
  void ApplyBuff(Healthable& enemy) override;

  Inject<IAttackPoolService> _attackPoolService;
  double _burnsUntil = 0;  // game time
};

// The burning road. It goes out and back to its pool by itself, since an evolution destroys its gun.
class FireGround final : public BaseAttackObject {
 public:
  static const Template Made;

  void Play(float duration, float damagePerSecond);
  bool IsBurning() const { return _damageData != nullptr; }

 private:
  void PhysicsStep() override;
  void Released() override { _damageData.reset(); }
  Task<> BurnFor(float duration);

  std::vector<Ref<ParticleSystem>> _particles;
  std::vector<Collider*> _contactResults;
  DamagePtr _damageData;  // of one step
};

}  // namespace Game::inline Buffs
