/*
 * Declares the switch for the train's guns, whose state is just two flags: one for a running
 * battle, one that keeps the next battle from starting the guns.
 */
#pragma once
#include "Features/Weapons/Core/Weapon.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Weapons {

class WeaponsRuntimeController final : public IWeaponsRuntimeController {
 public:
  void StartAttackFlow() override;
  void EndAttackFlow() override;
  void UpdateAvailableTargets(const Targets& enemies) override;
  void ResetWeaponsAnimationPose() override;
  void OnWeaponAdded(BlockWeapon& weapon) override;
  void OnWeaponRemoved(BlockWeapon& weapon) override;
  // Read only when an attack flow starts; guns already firing go on.
  void TutorialSkipAttack(bool state) override { _skipAttack = state; }
  void TutorialPauseAttack(bool state) override;

 private:
  // Entries may be null, so callers check each one.
  std::vector<Ref<Weapon>> AllWeapons() const;
  void SwitchAll(AttackLogicType type);

  InGame<ITowerHolder> _towerHolder;
  bool _isAttackFlow = false, _skipAttack = false;
};

}  // namespace Game::inline Weapons
