#pragma once
#include "Engine/Scene/Component.hpp"
#include "Features/Infrastructure/Damage/DamageData.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"

namespace Engine {
class Collider;
}

namespace Game::inline Infrastructure {

class DamageColliderComponent;
class DamageComponent;
class HealthComponent;
class HealthableView;

// Everything that can be hit: raiders, towers, bosses, weak points, the train and its shield. Templates add
// the companions with AddHealthCompanions, so each has them all.
class Healthable : public Component {
 public:
  class HealthComponent& HealthComponent() const { return *_health; }
  class DamageComponent& DamageComponent() const { return *_damage; }
  class DamageColliderComponent& DamageColliderComponent() const { return *_collider; }
  HealthableView* HealthView() const { return _view; }  // may be missing

  bool IsAlive() const;
  virtual bool IsBossOrTower() const { return false; }  // thrown attacks end at those
  void SetFullHealth(float health);

  // Classes may redirect or change the hit; the record is as it was when the call returns.
  virtual void TakeDamage(const DamagePtr& hit);
  // Nothing stops this, neither armour nor invulnerability.
  void ForceKill();

  Event<> OnDied;  // once
  Event<> OnAliveHealthableDestroy;
  // What it died of.
  DamagePtr DeathbedDamageData;

  // ---- set by the template
  SoundType DeathSoundType = SoundType::None;
  SoundType AliveSoundType = SoundType::None;
  bool PlayAdditionalDeathSound = true;

 protected:
  void Created() override;
  void Destroyed() override;
  // The end, right after the last hit.
  virtual void DiedAction(const DamagePtr& lastDamage);

 private:
  void CheckDeath(const DamagePtr& hit);

  class HealthComponent* _health = nullptr;
  class DamageComponent* _damage = nullptr;
  class DamageColliderComponent* _collider = nullptr;
  HealthableView* _view = nullptr;
  Inject<IAudioService> _audioService;
  Connection _deathCheck;
};

// Gives an object the companions of a Healthable: health, damage and its collider. The Healthable itself is
// added by the caller, in any order.
void AddHealthCompanions(SceneObject& object, Collider* damageCollider);

}  // namespace Game::inline Infrastructure
