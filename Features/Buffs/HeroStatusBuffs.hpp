#pragma once
#include "Features/Buffs/Statuses/IPoisonService.hpp"
#include "Features/Buffs/Statuses/IStunWithEffectService.hpp"
#include "Features/Weapons/Core/BuffComponent.hpp"

namespace Game::inline Buffs {

// Some shots of the hero wrap their target in ice.
class HeroFreezeToEnemyBuff final : public WeaponToEnemyBuff {
 public:
  void Initialize(const std::shared_ptr<BuffData>& data, Weapon&) override { _data = data; }
  WeaponBuffVisualType VisualType() const override { return WeaponBuffVisualType::Frozen; }
  void ApplyBuff(Healthable& enemy) override;

 private:
  std::shared_ptr<BuffData> _data;  // chance
  InjectIfBound<IStunWithEffectService> _stunWithEffectService;
};

// Some poison it. The poison doesn't get through a shield.
class HeroPoisonToEnemyBuff final : public WeaponToEnemyBuff {
 public:
  void Initialize(const std::shared_ptr<BuffData>& data, Weapon&) override { _data = data; }
  WeaponBuffVisualType VisualType() const override { return WeaponBuffVisualType::Poison; }
  bool CanApplyToShield() const override { return false; }
  void ApplyBuff(Healthable& enemy) override;

 private:
  std::shared_ptr<BuffData> _data;  // chance, seconds between ticks, percent of full health that a tick takes
  InjectIfBound<IPoisonService> _poisonService;
};

}  // namespace Game::inline Buffs
