#pragma once
#include "Engine/Physics/Body.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

struct CheckPressureLogic {
  // Keeps raiders from pushing the train back: it returns to the farthest place that it has reached, and
  // grows heavier the longer they push.
  static void Check(Body& body, float startMass, float& maxPassedX);
};

}  // namespace Game::inline PlayerTower
