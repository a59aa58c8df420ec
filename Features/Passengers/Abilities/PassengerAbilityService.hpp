/*
 * Joins the abilities on board with the panel that shows them, so that a battle starts and stops
 * both.
 */
#pragma once
#include "Features/Passengers/Abilities/IPassengerAbilityService.hpp"
#include "Features/Passengers/Abilities/IPassengersAbilityInfoService.hpp"
#include "Features/Passengers/Abilities/PassengersAbilityHolder.hpp"

namespace Game::inline Passengers {

class PassengerAbilityService final : public IPassengerAbilityService {
 public:
  void StartAttackFlow() override;
  void StopAttackFlow() override;
  void UpdateTargets(const Targets& enemies) override;
  // This also empties the holder's list; the panel's loop ends in StopAttackFlow.
  void CleanUp() override { _holder->CleanUp(); }

 private:
  Inject<PassengersAbilityHolder> _holder;
  InGame<IPassengersAbilityInfoService> _infoService;
};

}  // namespace Game::inline Passengers
