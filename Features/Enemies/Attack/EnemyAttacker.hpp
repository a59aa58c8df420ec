#pragma once
#include "Engine/Physics/Collider.hpp"
#include "Features/Enemies/Attack/AttackDescription.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"

namespace Game::inline Enemies {

// Hurts the train.
class EnemyAttacker : public Component {
 public:
  bool CanAttack = true;          // not while stunned
  bool IsTotalStoppable = false;  // his first hit roots him to the spot

  Event<> OnAttackReset;

  virtual void Init(float attackPower, AttackDescription& description);
  // Once for each attack check.
  virtual void Attack(const AttackList& targets) = 0;
  // When the enemies' attacks end.
  void ResetAttack();
  float AttackPower() const { return _attackPower; }
  // Of later shots; blows keep the power of Init.
  void OverrideAttackPower(float power) { _attackPower = power; }
  void AttackAreaSetActive(bool state);
  void SetCallbackForEnemiesSpawner(ManuallySpawnEnemyCallback callback, int skinIndex);

  bool InAttackNow() const { return _inAttackNow; }
  void SetInAttackNow() { _inAttackNow = true; }  // for those who swing

 protected:
  // Strikes at all that is in reach. True when something was.
  bool HitContacts();

  bool _inAttackNow = false;
  ManuallySpawnEnemyCallback _manuallySpawnEnemyCallback;
  int _currentSkinIndex = 0;
  Ref<AttackDescription> _description;
  Inject<IAudioService> _audioService;

 private:
  float _attackPower = 0;
  DamagePtr _damageData;
  std::vector<Collider*> _contacts;
};

}  // namespace Game::inline Enemies
