#pragma once
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {

// Leads a new player through all screens of the game and stops at each, when it stands, for a look.
void VisitScreens(Player& player, const std::function<void(const std::string& screen)>& look);
// The news that the game can't start: to be bound in a player's services.
struct FailingStart final : IInitializable {
  void Initialize() override { throw std::runtime_error("a table of the game's data is missing"); }
};

}  // namespace Game
