#pragma once
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Aim {

// After some time without a tap that mattered, a hand shows what is worth one: an open shield, or else a
// raider who carries something.
class AimPointerHint {
 public:
  void Tick(bool isAttackFlow, const Targets& enemies);
  void ResetNoTapTimer();
  void Hide();

 private:
  static BaseEnemy* GetFirstValidEnemy(const Targets& enemies);
  SceneObject& Pointer();

  Ref<SceneObject> _pointer;
  float _noTapTimer = 0;
  Ref<BaseEnemy> _pointerTarget;
  Ref<BaseEnemy> _pendingPointerTarget;  // it must stay the first choice for a moment
  float _pointerShowDelayTimer = 0;
};

}  // namespace Game::inline Aim
