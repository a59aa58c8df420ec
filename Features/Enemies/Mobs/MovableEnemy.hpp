#pragma once
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Enemies {

class EnemyAnimator;
class EnemyAttacker;
class EnemyMover;
class WarriorVariant;
struct EnemyConfig;

// What a raider can strike at: the train while it stands, nothing afterwards.
using AttackList = std::vector<Ref<Healthable>>;

// A raider on the roads. The battle drives it: Move in each physics step, AttackCheck about 21 times a
// second.
class MovableEnemy : public BaseEnemy {
 public:
  const EnemyConfig* enemyConfig = nullptr;  // the kind
  Ref<class WarriorVariant> WarriorVariant;  // the look
  int CurrentSkin = 0;                       // of the kind's skins

  virtual class EnemyAnimator& EnemyAnimator() const = 0;
  virtual EnemyMover& Mover() const = 0;
  virtual class EnemyAttacker& EnemyAttacker() const = 0;

  virtual void AttackCheck(const AttackList& targets) = 0;
  virtual void Move() = 0;
  // When the enemies' attacks end.
  void ResetAttack();

  // ---- for the factory
  void InitComponents();
  void SetTimeToDestroy(float seconds) { _timeToDestroyAfterDeath = seconds; }
  float GroundY = 0;  // where the dead come to lie

 protected:
  void OnHit(const DamageData& hit) override;
  void DiedAction(const DamagePtr& lastDamage) override;

 private:
  void FallToGround();
  void FadeAway();
  Task<> TurnToDust(float after);

  float _timeToDestroyAfterDeath = 2;
  Connection _moverDeath;
  Inject<IEffectsService> _effectsService;
};

}  // namespace Game::inline Enemies
