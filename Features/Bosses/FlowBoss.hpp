#pragma once

#include "Features/Bosses/BaseBoss.hpp"

namespace Game::inline Bosses {

// One attack of a flow boss, a component beside him.
class BaseBossAttackFlow : public Component {
 public:
  AttackSettings _attackSettings;  // set by the template

  BossAttackRangeType RangeType() const { return _attackSettings.RangeType; }

  virtual void Init(BaseBoss& boss) { _boss = boss; }
  virtual void CheckAttack() {}  // at each attack check, whether it runs or not
  virtual Task<> Attack() = 0;
  virtual void BreakAttack();
  void Dispose();

 protected:
  void PlaySound() const;

  Ref<BaseBoss> _boss;

 private:
  Inject<IAudioService> _audioService;
};

// Plays a clip, whose blow is the boss's close hit.
class LaboratoryBossMeleeAttackFlow final : public BaseBossAttackFlow {
 public:
  Task<> Attack() override;
  void BreakAttack() override;
};

// Moves the marker over the upper blocks and fires at each shot event of its clip. A boss has one at most: a
// second would fire at the same events.
class DumpBossDistanceAttackFlow final : public BaseBossAttackFlow {
 public:
  void Init(BaseBoss& boss) override;
  void CheckAttack() override;
  Task<> Attack() override;
  void BreakAttack() override;

 private:
  void ShootBullet();
  void ChangeBulletsTarget();

  Connection _shots;
  bool _bulletFired = false;
  int _bulletsFiredCount = 0;  // in this clip
  Inject<ITowerHolder> _towerHolder;
};

// A boss who runs one flow at a time, out of those that belong to his active weak point.
class BaseBoseWithFlow : public BaseBoss {
 public:
  std::vector<Ref<BaseBossAttackFlow>> _attackFlows;  // set by the template
  Event<> OnAttackLoopReset;

  void AttackCheck(Healthable* tower) override;

 protected:
  void OnInit() override;
  void StopSounds() override;
  virtual void AdditionalAttackCheck() {}  // just before a flow starts

 private:
  BaseBossAttackFlow* GetFlow();
  Task<> StartAttack(BaseBossAttackFlow& flow);
  void OnAimIndexChanged(int newIndex);

  Ref<BaseBossAttackFlow> _currentAttackFlow;  // the last that was chosen
  size_t _currentAttackFlowIndex = 0, _currentAimIndex = 0;
  bool _isAttackNow = false;
};

class LaboratoryBoss final : public BaseBoseWithFlow {
 protected:
  Task<> AppearanceMovement() override;
};

}  // namespace Game::inline Bosses
