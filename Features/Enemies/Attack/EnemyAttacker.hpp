#pragma once
#include "Engine/Physics/Physics.hpp"
#include "Features/Enemies/Attack/AttackDescription.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"

namespace Game::inline Enemies {

// Hurts the train.
class EnemyAttacker : public Component {
 public:
  bool CanAttack = true;          // not while stunned
  bool IsTotalStoppable = false;  // his first hit roots him to the spot
  float AttackPower = 0;
  Event<> OnAttackReset;

  virtual void Init(float attackPower, AttackDescription& description);
  virtual void Attack(const AttackList& targets) = 0;
  virtual void ResetAttack();
  bool InAttackNow() const { return _inAttackNow; }

 protected:
  // What is in reach, and can be hurt there.
  std::vector<Collider*>& GetContacts();
  void PlayMeleeImpactSound() const;
  void PlayFirstImpactSound();

  bool _inAttackNow = false;
  DamagePtr _damageData;
  Ref<AttackDescription> _description;
  InjectIfBound<IAudioService> _audioService;

 private:
  std::vector<Collider*> _contacts;
  bool _isFirstImpactSoundPlayed = false;
};

}  // namespace Game::inline Enemies
