/*
 * Reads and writes the evolution level of each kind of gun in the battle progress, and saves after
 * each change. A gun without an entry counts as level 0, and reading it adds none, while setting a
 * level creates the entry.
 */
#pragma once
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"

namespace Game::inline Buffs {

class BlockWeaponEvoService final : public IBlockWeaponEvoService {
 public:
  int GetWeaponEvoLevelIndex(BlockWeaponType type) const override {
    const BlockWeaponProgress* progress = _battleProgress->Model().BlockWeaponProgress.Find(type);
    return progress ? progress->evoIndex : 0;
  }
  void UpWeaponEvoLevelIndex(BlockWeaponType type) override {
    SetEvoLevelIndex(type, GetWeaponEvoLevelIndex(type) + 1);
  }
  void SetEvoLevelIndex(BlockWeaponType type, int index) override {
    // At MaxEvoLevelIndex a further step up is clamped back to it, and a negative index becomes 0.
    _battleProgress->Model().BlockWeaponProgress[type].evoIndex = std::clamp(index, 0, MaxEvoLevelIndex);
    _battleProgress->SaveData();
  }
  void Reset() override {
    _battleProgress->Model().BlockWeaponProgress.clear();
    _battleProgress->SaveData();
  }

 private:
  Inject<IBattleProgress> _battleProgress;
};

}  // namespace Game::inline Buffs
