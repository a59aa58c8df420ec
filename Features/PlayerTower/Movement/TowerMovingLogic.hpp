#pragma once
#include "Engine/Core/Task.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Scripts/Game.hpp"

namespace Engine {
class Body;
}

namespace Game::inline PlayerTower {

class TowerViewComponent;

// Moves the train's body along a profile of its speed: it gathers way, rolls and brakes, and stands still
// exactly at the end.
class TowerMovingLogic final {};

}  // namespace Game::inline PlayerTower
