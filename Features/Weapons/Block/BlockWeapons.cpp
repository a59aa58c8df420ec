#include "Features/Weapons/Block/BlockWeapons.hpp"

#include "Features/Weapons/Block/BlockWeaponViews.hpp"

namespace Game::inline Weapons {

BaseAttackLogic& BulletsBlockWeapon::CreateAttackLogic() {
  auto& logic = Object().Add<NormalBulletsAttackLogic>();
  logic.SetBulletsType(_kind.bullet);
  return logic;
}

BaseAttackLogic& AoEWeapon::CreateAttackLogic() {
  auto& logic = Object().Add<NormalAoEAttackLogic>();
  logic.CurrentStream = AddStream(*View, _kind);
  return logic;
}

}  // namespace Game::inline Weapons
