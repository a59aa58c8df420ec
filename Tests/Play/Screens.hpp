#pragma once
#include "Tests/Play/Player.hpp"

namespace Game {

// Leads a new player through all screens of the game and stops at each, when it stands, for a look.
void VisitScreens(Player& player, const std::function<void(const std::string& screen)>& look);

}  // namespace Game
