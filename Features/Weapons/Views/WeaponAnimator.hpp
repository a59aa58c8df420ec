/*
 * Turns weapon events into parameters and triggers of an Animator, whose state machine must know
 * them by the same names.
 */
#pragma once
#include "Engine/Animation/Animator.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

// Tells the figure of a weapon what happens; its state machine chooses the clips.
class WeaponAnimator final : public Component {
 public:
  explicit WeaponAnimator(Animator& animator) : Anim(animator) {}

  void SetAttackBoolean(bool attack) { Anim->Set("attack", attack); }
  void SetReloadTrigger() { Anim->Trigger("reload"); }
  void EnableWeapon() { Anim->Trigger("onEnable"); }
  void DisableWeapon() { Anim->Trigger("onDisable"); }
  void DeactivateWeapon() { Anim->Trigger("deactivate"); }
  void OnGameStarted() { Anim->Set("startGame", true); }
  // Feeds a parameter to the state machine, while SetAnimatorSpeed changes the speed of the
  // animator itself.
  void SetAnimatorAttackSpeed(float speed) { Anim->Set("attackSpeed", speed); }
  void SetAnimatorSpeed(float speed) { Anim->Speed = speed; }
  void ResetToDefaultPose() { Anim->Reset(); }
  void KeepStateOnDisable() { Anim->KeepState(); }

  // Public because WeaponView fires the shot trigger through it directly.
  const Ref<Animator> Anim;
};

}  // namespace Game::inline Weapons
