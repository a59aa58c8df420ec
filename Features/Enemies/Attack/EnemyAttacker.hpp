#pragma once
#include "Engine/Physics/Collider.hpp"
#include "Features/Enemies/Attack/AttackDescription.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"

namespace Game::inline Enemies {

// Hurts the train.
class EnemyAttacker : public Component {
 public:
  bool CanAttack = true;          // not while stunned
  bool IsTotalStoppable = false;  // his first hit roots him to the spot

  virtual void Init(float attackPower, AttackDescription& description);
  // Once for each attack check.
  virtual void Attack(const AttackList& targets) = 0;
  // When the enemies' attacks end.
  void ResetAttack() { _inAttackNow = false; }

  bool InAttackNow() const { return _inAttackNow; }

 protected:
  // Strikes at all that is in reach. True when something was.
  bool HitContacts();

  bool _inAttackNow = false;
  Ref<AttackDescription> _description;
  Inject<IAudioService> _audioService;

 private:
  DamagePtr _damageData;
  std::vector<Collider*> _contacts;
};

}  // namespace Game::inline Enemies
