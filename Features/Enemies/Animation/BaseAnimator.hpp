#pragma once

#include "Engine/Animation/Animator.hpp"

namespace Game::inline Enemies {

// Tells a figure's state machine what the figure does, by the names that all machines share.
class BaseAnimator : public Component {
 public:
  Ref<Animator> Anim;
  Event<> OnAttackEventCalled;  // by the clips' "AttackEvent"

  void SetAnimator(Animator& animator) {
    Anim = animator;
    animator.On("AttackEvent", [self = Ref(*this)] {
      if (self) self->OnAttackEventCalled();
    });
  }
  void SetLayerWeightIfExists(std::string_view layer, float weight) { Anim->SetLayerWeight(layer, weight); }
  void SetPreAttackBoolean(bool state) { Anim->Set("preAttack", state); }
  void SetAttackBoolean(bool state) { Anim->Set("attack", state); }
  void SetPostAttackBoolean(bool state) { Anim->Set("postAttack", state); }
  void SetReloadTrigger() { SetTrigger("reload"); }
  void SetTrigger(std::string_view name) { Anim->Trigger(name); }
  void ChangeAnimController(std::string_view clips) { Anim->UseClips(clips); }
};

}  // namespace Game::inline Enemies
