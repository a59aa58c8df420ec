#pragma once
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Weapons/Balance/WeaponParamConfig.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Weapons {

// The numbers of each kind of gun at each of its levels.
class BlockWeaponConfigService {
 public:
  static constexpr int PresentLevel = -1;

  bool HasConfig(BlockWeaponType type) { return !RowsOf(type).empty(); }
  // Beyond the last level it is the last one, with an error.
  const WeaponUpgradeAttackConfig& GetWeaponAttackConfig(BlockWeaponType type, int level = PresentLevel);
  int GetPresentLevel(BlockWeaponType type) const { return _evo ? _evo->GetWeaponEvoLevelIndex(type) : 0; }

 private:
  std::vector<const WeaponData*> RowsOf(BlockWeaponType type);

  Inject<IConfigService> _configService;
  InjectIfBound<IBlockWeaponEvoService> _evo;
};

}  // namespace Game::inline Weapons
