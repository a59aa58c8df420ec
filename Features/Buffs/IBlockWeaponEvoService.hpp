#pragma once
#include "Features/Weapons/BlockWeaponType.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Buffs {

// How far each kind of gun has come in this run.
class IBlockWeaponEvoService {
 public:
  virtual ~IBlockWeaponEvoService() = default;

  // From 0, also for a kind that isn't on the train.
  virtual int GetWeaponEvoLevelIndex(BlockWeaponType type) const = 0;
};

}  // namespace Game::inline Buffs
