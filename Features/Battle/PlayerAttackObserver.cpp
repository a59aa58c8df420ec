#include "Features/Battle/PlayerAttackObserver.hpp"

#include "Features/Battle/BaseEnemyStageController.hpp"

namespace Game::inline Battle {

void PlayerAttackObserver::Update() {
  Targets enemies = _stage.GetAllEnemiesList();
  UpdateAvailableTargetsForPlayer(enemies);
}

void PlayerAttackObserver::UpdateAvailableTargetsForPlayer(const Targets& enemies) {
  _weaponsRuntimeController->UpdateAvailableTargets(enemies);
  if (_passengerAbilityService) _passengerAbilityService->UpdateTargets(enemies);
}

void PlayerAttackObserver::Start() {
  _isAttackFlowStarted = true;
  _weaponsRuntimeController->StartAttackFlow();
  if (_passengerAbilityService) _passengerAbilityService->StartAttackFlow();
}

void PlayerAttackObserver::Stop() {
  _isAttackFlowStarted = false;
  _weaponsRuntimeController->EndAttackFlow();
  if (_passengerAbilityService) _passengerAbilityService->StopAttackFlow();
}

}  // namespace Game::inline Battle
