/*
 * Hands the stage's current targets to guns, aiming and passengers at each update, and switches
 * their attack flow on and off together. Before Start an update only refreshes the target lists,
 * which lets the stage fill them ahead of the first shot.
 */
#include "Features/Battle/PlayerAttackObserver.hpp"

#include "Features/Battle/BaseEnemyStageController.hpp"

namespace Game::inline Battle {

void PlayerAttackObserver::Update() {
  Targets enemies = _stage.GetAllEnemiesList();
  UpdateAvailableTargetsForPlayer(enemies);
  // Guns are assigned to targets only between Start and Stop.
  if (_isAttackFlowStarted) _weaponTargetAssignmentService->Tick(enemies);
}

void PlayerAttackObserver::UpdateAvailableTargetsForPlayer(const Targets& enemies) {
  _weaponsRuntimeController->UpdateAvailableTargets(_tapAimService->GetWeaponTargets(enemies));
  if (_passengerAbilityService) _passengerAbilityService->UpdateTargets(enemies);
  _tapAimService->UpdateTargets(enemies);
}

void PlayerAttackObserver::Start() {
  _isAttackFlowStarted = true;
  _weaponTargetAssignmentService->StartAttackFlow();
  _tapAimService->SetAttackFlowFlag(true);
  _weaponsRuntimeController->StartAttackFlow();
  if (_passengerAbilityService) _passengerAbilityService->StartAttackFlow();
  _boostersPanelController->AttackFlowState(true);
}

// The assignment service gets no call here; clearing the flag is what ends its ticks.
void PlayerAttackObserver::Stop() {
  _isAttackFlowStarted = false;
  _tapAimService->SetAttackFlowFlag(false);
  _weaponsRuntimeController->EndAttackFlow();
  if (_passengerAbilityService) _passengerAbilityService->StopAttackFlow();
  _boostersPanelController->AttackFlowState(false);
}

}  // namespace Game::inline Battle
