/*
 * Passes battle state, targets and pose resets on to the guns of the current train. The list is
 * fetched from the tower for each call, so nothing has to be kept in step when guns come and go. A
 * flag remembers whether a battle runs, and guns that join or leave are switched by it.
 */
#include "Features/Weapons/Runtime/WeaponsRuntimeController.hpp"

#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"

namespace Game::inline Weapons {

std::vector<Ref<Weapon>> WeaponsRuntimeController::AllWeapons() const {
  // Without a tower the list is empty, and the calls do nothing.
  if (!_towerHolder || !_towerHolder->Tower) return {};
  return _towerHolder->Tower->AllWeapons();
}

void WeaponsRuntimeController::SwitchAll(AttackLogicType type) {
  for (const Ref<Weapon>& weapon : AllWeapons())
    if (weapon) weapon->SwitchAttackLogic(type);
}

void WeaponsRuntimeController::StartAttackFlow() {
  // The flag stays false too, so guns added later are not switched on either.
  if (_skipAttack) return;
  SwitchAll(AttackLogicType::Normal);
  _isAttackFlow = true;
}

void WeaponsRuntimeController::EndAttackFlow() {
  SwitchAll(AttackLogicType::Deactivated);
  _isAttackFlow = false;
}

void WeaponsRuntimeController::UpdateAvailableTargets(const Targets& enemies) {
  for (const Ref<Weapon>& weapon : AllWeapons())
    if (weapon) weapon->UpdateAvailableTargets(enemies);
}

void WeaponsRuntimeController::ResetWeaponsAnimationPose() {
  for (const Ref<Weapon>& weapon : AllWeapons())
    if (weapon) weapon->View->ResetAnimationPose();
}

void WeaponsRuntimeController::OnWeaponAdded(BlockWeapon& weapon) {
  if (_isAttackFlow) weapon.SwitchAttackLogic(AttackLogicType::Normal);
}

void WeaponsRuntimeController::OnWeaponRemoved(BlockWeapon& weapon) {
  if (_isAttackFlow) weapon.SwitchAttackLogic(AttackLogicType::Deactivated);
}

void WeaponsRuntimeController::TutorialPauseAttack(bool state) {
  // The flag is left alone, so the same call can end the pause. Outside a battle it does nothing.
  if (_isAttackFlow) SwitchAll(state ? AttackLogicType::Deactivated : AttackLogicType::Normal);
}

}  // namespace Game::inline Weapons
