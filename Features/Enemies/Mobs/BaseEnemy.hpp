#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Features/Infrastructure/DamageNumbers/DamageNumberEffect.hpp"
#include "Scripts/Modules/Kinds/EnemyDropType.hpp"
#include "Scripts/Modules/Levels/Road.hpp"

namespace Game::inline Enemies {

class AimHealthable;
class MarkOnEnemy;
class AimOnEnemy;
class EnemyBuffEffectArea;

// A target on the enemies' side that the player can aim at: raiders, their barricades and weak points.
//
// Three listeners pay for a death: EnemyFactory::PayForKill the experience, EnemyDropService what the enemy
// carries, and EnemyStageController the coins and the loot on the road.
class BaseEnemy : public Healthable {
 public:
  std::shared_ptr<class AimOnEnemy> AimOnEnemy;    // the marker of a tapped enemy
  std::shared_ptr<class MarkOnEnemy> MarkOnEnemy;  // the glow of a marked enemy
  EnemyDropType DropType = EnemyDropType::none;    // what it carries
  bool HasHealingDrop = false;
  enum RoadType RoadType = RoadType::Random;
  Ref<class AimHealthable> AimHealthable;  // its shield, if it has one
  Ref<class EnemyBuffEffectArea> EnemyBuffEffectArea;
  class DamageNumberEffect DamageNumberEffect;

  // The shield is open, but no tap has let the guns at it.
  bool HasUntappedShield() const;
  void TakeDamage(const DamagePtr& hit) override;

  // Carriers stand out until they are tapped.
  bool IsHighlightNow() const { return _isHighlightNow; }
  void SetSpritesHighlightLayer(bool state);
  void SetDefaultSpritesLayer() { SetSpritesHighlightLayer(false); }

 protected:
  // After each hit that was meant for this enemy, also a blocked one. Shows its number.
  virtual void OnHit(const DamageData& hit);

 private:
  // True when the shield takes the hit.
  bool TryRedirectDamageToShield(const DamagePtr& hit);

  bool _isHighlightNow = false;
};

}  // namespace Game::inline Enemies
