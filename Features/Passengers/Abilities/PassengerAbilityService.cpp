/*
 * Passes the start, the stop and the enemies of a battle on to the abilities concerned, and runs
 * the panel's progress alongside.
 */
#include "Features/Passengers/Abilities/PassengerAbilityService.hpp"

namespace Game::inline Passengers {

void PassengerAbilityService::StartAttackFlow() {
  _holder->ForEach<BaseFightStageAbility>([](auto& ability) { ability.OnAttackFlowStart(); });
  // The panel is optional: without it the abilities work just the same.
  if (_infoService) _infoService->StartUpdateProgressView();
}

void PassengerAbilityService::StopAttackFlow() {
  _holder->ForEach<BaseFightStageAbility>([](auto& ability) { ability.OnAttackFlowStop(); });
  if (_infoService) _infoService->StopUpdateProgressView();
}

void PassengerAbilityService::UpdateTargets(const Targets& enemies) {
  _holder->ForEach<INeedEnemiesAbility>([&](auto& ability) { ability.UpdateTargets(enemies); });
}

}  // namespace Game::inline Passengers
