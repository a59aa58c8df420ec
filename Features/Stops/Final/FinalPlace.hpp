#pragma once
#include "Engine/Animation/ClipPlayer.hpp"
#include "Features/Stops/StopComponent.hpp"

namespace Game::inline Stops {

// The gate at the end of a route.
class FinalPlace final : public StopComponent {
 public:
  // ---- set by the template
  Ref<SceneObject> _cameraStopPoint;  // where the train waits until it is open
  Ref<ClipPlayer> _openAnimation;
};

}  // namespace Game::inline Stops
