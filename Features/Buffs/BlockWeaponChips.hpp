#pragma once

#include "Features/Buffs/BuffInstance.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Buffs {

// Which component puts a chip to work on a gun. A chip without one is never offered.
//
//   chips.Add<RocketStunBuff>(BlockWeaponBuffType::rocketStun, BlockWeaponType::Rocket);
class BlockWeaponChips {
 public:
  template <class Component>
  void Add(BlockWeaponBuffType chip, BlockWeaponType gun) {
    _installers.push_back({chip, gun, [](WeaponBuffs& buffs, const std::shared_ptr<BuffData>& data) {
                             buffs.ResolveBuff<Component>(data);
                           }});
  }

  bool Has(const BlockWeaponBuffBalanceConfig& chip) const { return Find(chip) != nullptr; }
  // In place of the same chip, if the gun has one.
  void Install(const BuffInstance& chip, Weapon& gun) const {
    if (auto* installer = Find(*chip.Chip())) installer->install(*gun.Buffs, chip.RuntimeData);
  }

 private:
  struct Installer {
    BlockWeaponBuffType chip;
    BlockWeaponType gun;
    void (*install)(WeaponBuffs&, const std::shared_ptr<BuffData>&);
  };

  const Installer* Find(const BlockWeaponBuffBalanceConfig& row) const {
    auto found = std::ranges::find_if(_installers, [&](const Installer& one) {
      return one.chip == row.BlockWeaponBuffType && one.gun == row.blockWeaponType;
    });
    return found != _installers.end() ? &*found : nullptr;
  }

  std::vector<Installer> _installers;
};

}  // namespace Game::inline Buffs
