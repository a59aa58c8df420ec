#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"

namespace Game::inline Buffs {

// How far each kind of gun has come in this run, from 0 to 3. It is saved at every change.
class IBlockWeaponEvoService {
 public:
  static constexpr int MaxEvoLevelIndex = 3;

  virtual ~IBlockWeaponEvoService() = default;

  // 0 also for a kind that isn't on the train.
  virtual int GetWeaponEvoLevelIndex(BlockWeaponType type) const = 0;
  virtual void UpWeaponEvoLevelIndex(BlockWeaponType type) = 0;
  virtual void SetEvoLevelIndex(BlockWeaponType type, int index) = 0;
  // The run is over.
  virtual void Reset() = 0;
};

}  // namespace Game::inline Buffs
