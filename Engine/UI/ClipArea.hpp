#pragma once
#include "Engine/Scene/Component.hpp"

namespace Engine {

// What is below its object is seen and hit only inside its rectangle, which must stand upright. Canvases
// below it are not clipped.
class ClipArea final : public Component {};

}  // namespace Engine
