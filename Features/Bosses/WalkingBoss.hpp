#pragma once

#include "Features/Bosses/BaseBoss.hpp"

namespace Game::inline Bosses {

// A boss who repeats one close attack.
class WalkingBoss final : public BaseBoss {
 public:
  // ---- set by the template; each may be missing
  Ref<ParticleSystem> smokeEffect;        // when he is badly hurt
  Ref<ParticleSystem> _groundMoveEffect;  // until he has arrived

  void Move() override;
  void AttackCheck(Healthable* tower) override;

 protected:
  void OnInit() override;
  Task<> AppearanceMovement() override;
  void StopSounds() override;

 private:
  Task<> AttackRoutine();
  float SpeedAt(float distance) const;
  void Play(BossAttackSoundDescription sound) const;

  Connection _hurt;
  bool _isAttackNow = false;
};

}  // namespace Game::inline Bosses
