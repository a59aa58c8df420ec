#pragma once
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Scripts/Modules/Progress/PlayerStuffModel.hpp"

namespace Game::inline PlayerWeapon {

// Makes the record of a gun that the player didn't have. Who asks stores it.
class PlayerWeaponDataFactory final {
 public:
  static constexpr int DefaultSLotLevel = 1, DefaultRank = 1;
  static constexpr float MaxDirtiness = 100;  // clean

  PlayerWeaponData Create(PlayerWeaponType type) const;

 private:
  Inject<IPlayerWeaponBalanceService> _balanceService;
};

}  // namespace Game::inline PlayerWeapon
