#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Passengers/Views/PassengerViewConfig.hpp"

namespace Game::inline Passengers {

// The figures on the train, without their guns.
Template PassengerTemplate(const PassengerViewConfig& look);

// Hits on the train make it flash, but nobody on it.
void KeepFromFlashing(SceneObject& figure);

}  // namespace Game::inline Passengers
