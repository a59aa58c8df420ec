#pragma once
#include "Features/Enemies/Attack/EnemyAttacker.hpp"

namespace Game::inline Enemies {

// Strikes at each check, as long as the train is in reach.
class DefaultEnemyAttacker final : public EnemyAttacker {
 public:
  void Init(float attackPower, AttackDescription& description) override;
  void Attack(const AttackList& targets) override;

 protected:
  void Destroyed() override;

 private:
  SoundType _sound = SoundType::None;
  bool _isRooted = false;
};

// The same for those who swing: they say themselves when they attack.
class EnemyClosePendulumByFrameAttacker : public EnemyAttacker {
 public:
  void Attack(const AttackList& targets) override;

 private:
  bool _isFirstImpactSoundPlayed = false;
};

// Strikes once with each blow that the clip shows.
class EnemyClosePendulumOnEventAttacker final : public EnemyClosePendulumByFrameAttacker {
 public:
  void Init(float attackPower, AttackDescription& description) override;

 private:
  Connection _attackEvent;
};

}  // namespace Game::inline Enemies
