/*
 * Each gun adds its attack logic to its own object and hands it what to fire: a bullet type or a
 * stream template.
 */
#include "Features/Weapons/Block/BlockWeapons.hpp"

#include "Features/Weapons/Block/BlockWeaponViews.hpp"

namespace Game::inline Weapons {

BaseAttackLogic& BulletsBlockWeapon::CreateAttackLogic() {
  auto& logic = Object().Add<NormalBulletsAttackLogic>();
  logic.SetBulletsType(Kind.bullet);
  return logic;
}

BaseAttackLogic& AoEWeapon::CreateAttackLogic() {
  auto& logic = Object().Add<NormalAoEAttackLogic>();
  logic.SetStream(StreamTemplate(Kind));
  return logic;
}

}  // namespace Game::inline Weapons
