#pragma once

#include "Features/Bosses/BaseBoss.hpp"

namespace Game::inline Bosses {

// A boss who takes turns with a volley over the lowest blocks and a blow. Against a train of one block, and
// while his third weak point is open, he only shoots.
class MilitaryBoss final : public BaseBoss {
 public:
  Ref<SceneObject> _healthBarFollowPoint;  // set by the template: above his head

  void Move() override;
  void AttackCheck(Healthable* tower) override;
  void BreakAttack();  // for his clips

 protected:
  void OnInit() override;
  Task<> AppearanceMovement() override;
  void StopSounds() override;
  void EveryFrame() override;

 private:
  int ChooseAttack();
  void ChangeBulletsTarget(Vec2 start);
  Task<> MeleeAttackRoutine(int attackIndex);
  Task<> FireBulletsWhileAttacking(int attackIndex);

  int _attackIndex = 0, _attackIndexCounter = 0, _currentAimIndex = 0;
  bool _isAttackNow = false;
};

}  // namespace Game::inline Bosses
