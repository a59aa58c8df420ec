#pragma once
#include "Engine/Physics/Physics.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// The layers of the game's objects, which of them bump into each other, and what a bullet meets first. Once
// at start-up; tests with bodies call it, too.
void SetupGameLayers(Physics& physics);

}  // namespace Game::inline Infrastructure
