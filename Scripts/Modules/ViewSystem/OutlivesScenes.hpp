#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline ViewSystem {

// For a window that needs no service of a scene: it stays open when all others close with theirs.
struct OutlivesScenes final : Component {};

}  // namespace Game::inline ViewSystem
