#pragma once
#include "Features/Buffs/BuffInstance.hpp"
#include "Features/Buffs/Statuses/TakeDamageByTimeComponent.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Buffs {

// A chip at work on its gun. `Base` says when it acts. BlockWeaponChips installs it only on a `Gun`.
template <class Base, class Gun = BlockWeapon>
class ChipBuff : public Base {
 public:
  void Initialize(const std::shared_ptr<BuffData>& data, Weapon& weapon) override {
    _data = data;
    _weapon = &dynamic_cast<Gun&>(weapon);
  }

 protected:
  float Value(size_t index) const { return _data->Value(index); }
  int Count(size_t index) const { return int(Value(index)); }
  Stat& AttackPower() const { return _weapon->Stats.AttackPower; }
  // The gun's present power, with the train's bonus on all that it deals.
  float OutgoingPower() const { return WithBonus(AttackPower().Value()); }
  float WithBonus(float power) const { return PlusPercent(power, Bonus().AdditionalPercent()); }
  const OutcomeDamageBonusHolder& Bonus() const { return *_outcomeDamageBonusHolder; }

  std::shared_ptr<BuffData> _data;
  Gun* _weapon = nullptr;  // it owns the chip

 private:
  Inject<OutcomeDamageBonusHolder> _outcomeDamageBonusHolder;
};

// Sets what the gun hits on fire.
class LongDamageBuff : public ChipBuff<WeaponToEnemyBuff> {
 public:
  void ApplyBuff(Healthable& enemy) override {
    TakeDamageByTimeComponent::Burn(enemy, EffectName::FlamethrowerBuff, BurnData(), GetDamage(),
                                    BlockWeaponBuffType::burningEffect);
  }

 protected:
  virtual ContinuousDamageBuffData BurnData() const = 0;
  virtual float GetDamage() const = 0;  // of a tick, before the multiplier
};

}  // namespace Game::inline Buffs
