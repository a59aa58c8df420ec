#pragma once
#include "Engine/Physics/SurfaceEffector.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Carries those who press against a raider over him, so that a crowd piles up.
class ClimbComponent final : public Component {
 public:
  static constexpr float SolidScale = 1.1f;  // how much larger they are for one another than for shots

  void EffectorState(bool isClimbNeed) { _isClimbNeed = isClimbNeed; }  // before Init
  void Init(Collider& mainCollider);
  void EffectorEnable(bool state) {
    if (_surfaceEffector) _surfaceEffector->SetEnabled(state);
  }

  void ReverseSurfaceEffector(bool isReversed);  // carries them back instead

 private:
  Ref<SurfaceEffector> _surfaceEffector;
  bool _isClimbNeed = false;
};

}  // namespace Game::inline Enemies
