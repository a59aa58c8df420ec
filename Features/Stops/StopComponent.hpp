#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Passengers {
class BlockPassengerView;
}

inline namespace Stops {

// The base of all that stands beside the road and makes the train halt.
class StopComponent : public Component {
 public:
  Ref<BlockPassengerView> Character;  // who waits there, if anybody does; set by the template
};

}  // namespace Stops
}  // namespace Game
