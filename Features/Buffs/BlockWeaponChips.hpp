#pragma once
#include <span>

#include "Features/Buffs/BuffInstance.hpp"

namespace Game {
inline namespace Weapons {
class WeaponBuffs;
}

inline namespace Buffs {

// What puts one chip to work on one kind of gun. A chip without a row here is never offered.
struct BlockWeaponChip {
  BlockWeaponType gun;
  BlockWeaponBuffType kind;
  // Installing it twice on a gun would double rays, bullets and factors.
  void (*install)(WeaponBuffs& buffs, const std::shared_ptr<BuffData>& data);
  size_t valuesCount;
  const char* picture;
  bool needsRaiders = false;  // it does nothing against a boss
};

struct BlockWeaponChips {
  static std::span<const BlockWeaponChip> All();
  static const BlockWeaponChip* Find(const BlockWeaponBuffBalanceConfig& row);
};

}  // namespace Buffs
}  // namespace Game
