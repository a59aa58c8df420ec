#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline PlayerTower {

// A wall of light in front of the train that shows how long nothing can hurt it. What strikes the wall makes
// it flash.
class TowerShield final : public Healthable {
 public:
  // ---- set by the template
  Ref<SpriteRenderer> shield, flash;

  // Stands for so many seconds from now on. Another call begins anew.
  void Activate(int blocksCount, float seconds);
  // Fades out, also before its time.
  void Deactivate();
  void SetSortingOrder(int order);
  void TakeDamage(const DamagePtr& hit) override;

 protected:
  void Created() override;

 private:
  Task<> StayFor(float seconds);

  Tween _flashing;
};

// Below the train, hidden until it is needed.
TowerShield& AddTowerShield(SceneObject& train);

}  // namespace Game::inline PlayerTower
