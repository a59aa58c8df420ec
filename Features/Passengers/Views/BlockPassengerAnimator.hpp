#pragma once
#include "Engine/Animation/Animator.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Passengers {

// What a passenger's figure does. One without animations takes every call, too.
class BlockPassengerAnimator final : public Component {
 public:
  enum class AttackStyle { Fire = 0, Throw = 1, Cast = 2 };

  // What PlayAttack shows, with its key moment so many seconds after the start. A gun's recoil at first.
  void SetAttackStyle(AttackStyle style, float windUpSeconds);
  void PlayAttack() { Trigger("attack"); }
  void PlayReload() { Trigger("reload"); }
  void PlayFearEmotion() { Trigger("fear"); }
  void PlaySadEmotion() { Trigger("sad"); }
  void PlayLovedEmotion() { Trigger("loved"); }
  void PlayAngryEmotion() { Trigger("angry"); }
  void PlayCelebrateEmotion() { Trigger("celebration"); }
  void PlayIdleEmotion() { Trigger("idle"); }
  void ForceIdleEmotion();  // in this very frame

  void SetAttackFlowState(bool state) { Set("attackFlow", state); }
  void SetTowerMoveState(bool state) { Set("towerMove", state); }

  // Moves the parts that the figure has now. Called again after some have been exchanged.
  void Animate();

 private:
  void Trigger(std::string_view parameter);
  void Set(std::string_view parameter, bool state);

  Ref<Animator> _animator;
};

}  // namespace Game::inline Passengers
