#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Passengers/Views/PassengerViewConfig.hpp"

namespace Game::inline Passengers {

// The figures on the train, without their guns.
Template PassengerTemplate(const PassengerViewConfig& look);

}  // namespace Game::inline Passengers
