#pragma once
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"

namespace Game::inline PlayerTower {

// The train's one pool of health. Buffs may let it dodge a hit, or weaken hits while its health is low.
class TowerHealthable final : public Healthable {
 public:
  Ref<TowerHealthColliderSizeComponent> HealthColliderSize;  // set by the template

  void TakeDamage(const DamagePtr& hit) override;

 private:
  bool Dodges() const;
  float WeakenAtLowHealth(float damage) const;

  InjectIfBound<IPickedBuffs> _buffService;
};

}  // namespace Game::inline PlayerTower
