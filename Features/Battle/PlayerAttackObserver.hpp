/*
 * Declares the link between a stage and the services through which the player's side attacks.
 * Update reads the stage's targets, while Start and Stop open and close the attack.
 */
#pragma once
#include "Features/Aim/TapAimService.hpp"
#include "Features/BoosterButton/IBoostersPanelController.hpp"
#include "Features/Passengers/Abilities/IPassengerAbilityService.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Features/Weapons/Targeting/IWeaponTargetAssignmentService.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdatableState.hpp"

namespace Game::inline Battle {

class BaseEnemyStageController;

// Shows the train's guns and passengers whom they can shoot at, and says when they may.
class PlayerAttackObserver final : public IUpdatableState, public Living {
 public:
  // Only a reference is kept, so the stage must outlive this object.
  explicit PlayerAttackObserver(BaseEnemyStageController& stage) : _stage(stage) {}

  void Update() override;
  void Start();
  void Stop();
  bool IsAttackFlowStarted() const { return _isAttackFlowStarted; }

 private:
  void UpdateAvailableTargetsForPlayer(const Targets& enemies);

  BaseEnemyStageController& _stage;
  // Update reads this to decide whether to tick the target assignment.
  bool _isAttackFlowStarted = false;

  Inject<IBoostersPanelController> _boostersPanelController;
  Inject<IWeaponsRuntimeController> _weaponsRuntimeController;
  Inject<IWeaponTargetAssignmentService> _weaponTargetAssignmentService;
  Inject<TapAimService> _tapAimService;
  // May be empty, unlike the others, so each use checks it first.
  InjectIfBound<IPassengerAbilityService> _passengerAbilityService;
};

}  // namespace Game::inline Battle
