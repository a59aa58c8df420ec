#pragma once
#include "Features/PlayerWeapon/Balance/PlayerWeaponPartBuffService.hpp"
#include "Features/Weapons/Core/BuffComponent.hpp"

// What the parts of the hero's gun do to those whom it hits. Each comment names the buff's numbers in their
// order; one that the parts lack is 0.
namespace Game::inline PlayerWeapon {

template <class Base>
class PlayerWeaponBuff : public Base {
 public:
  explicit PlayerWeaponBuff(PlayerWeaponBuffData data) : _data(std::move(data)) {}
  void Initialize(const std::shared_ptr<BuffData>&, Weapon& weapon) final { _weapon = &weapon; }

 protected:
  float Value(size_t index) const { return _data.Param(index); }
  const Weapon& Gun() const { return *_weapon; }

 private:
  PlayerWeaponBuffData _data;
  const Weapon* _weapon = nullptr;
};

// Raiders bleed: chance in percent, seconds, and what a second costs in percent of the raider's full health.
class PlayerBleedingBuff final : public PlayerWeaponBuff<WeaponToEnemyBuff> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;
  bool CanApplyToShield() const override { return false; }
  void ApplyBuff(Healthable& enemy) override;
};

// A boss is hit a second time: percent of the gun's attack power.
class PlayerBossDamageBuff final : public PlayerWeaponBuff<WeaponToEnemyBuff> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;
  void ApplyBuff(Healthable& enemy) override;
};

// The hit explodes: chance in percent, radius in units, damage in percent of the attack power.
class PlayerExplosionBuff final : public PlayerWeaponBuff<WeaponToEnemyBuff> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;
  void ApplyBuff(Healthable& enemy) override;
};

// A raider dies at once: the chance in percent.
class PlayerOneShotBuff final : public PlayerWeaponBuff<WeaponToEnemyBuff> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;
  bool CanApplyToShield() const override { return false; }
  void ApplyBuff(Healthable& enemy) override;
};

// Bullets spring to further enemies: how often, and their damage in percent of the attack power.
class PlayerRicochetBuff final : public PlayerWeaponBuff<BuffComponent> {
 public:
  using PlayerWeaponBuff::PlayerWeaponBuff;

  int Count() const;
  float Damage() const;
  bool IsActive() const { return Count() >= 1 && Damage() > 0; }
};

}  // namespace Game::inline PlayerWeapon
