#pragma once
#include "Engine/Animation/ClipPlayer.hpp"
#include "Features/Stops/StopComponent.hpp"

namespace Game::inline Stops {

// The gate at the end of a route.
class FinalPlace final : public StopComponent {
 public:
  // ---- set by the template
  Ref<SceneObject> _cameraStopPoint;
  Ref<ClipPlayer> _openAnimation;

  // Where the train waits until the gate is open.
  float HaltX() const { return _cameraStopPoint->Position().x; }
  Wait Open() { return _openAnimation->Play("open"); }
};

}  // namespace Game::inline Stops
