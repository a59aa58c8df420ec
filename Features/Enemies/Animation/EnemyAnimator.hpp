#pragma once
#include "Engine/Animation/Animator.hpp"
#include "Features/Enemies/Animation/BaseAnimator.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Tells the figure of a raider what he does; its state machine chooses the clips.
class EnemyAnimator final : public BaseAnimator {
 public:
  // Deaths are numbered from 0 to `flyHeadProbability`; the state machine picks a clip from them.
  void Init(Animator& animator, int flyHeadProbability, bool legsDontDependOnVelocity,
            bool animatorSpeedDontRandomize);

  // Each physics step. Forward is to the left.
  void SetMove(Vec2 velocity);
  void SetStun(bool stunned);
  bool IsStunned() const { return _isStunned; }
  void SetSpeed(float speed) { Anim->Speed = speed; }  // 0 holds the pose
  void Death();
  // The body bends away, unless it is frozen or stunned.
  void Hit();

  // ---- of those who swing
  void PlayForwardMove() { Anim->Trigger("move forward"); }
  void PlayBackMove() { Anim->Trigger("move back"); }
  void PlayStopAndAttack() { Anim->Trigger("stopped"); }
  void PlayIdle() { Anim->Trigger("idle"); }

 private:
  bool _isDead = false, _isStunned = false, _legsDontDependOnVelocity = false;
  int _flyHeadProbability = 1;
  float _individualMultiplier = 1;  // his own pace
};

}  // namespace Game::inline Enemies
