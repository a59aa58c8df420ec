#pragma once
#include "Engine/Assets/Assets.hpp"

namespace Game {

// Loads assets by address or reference, each once for all who use it.
using IAssetLoadService = Engine::Assets;

}  // namespace Game
