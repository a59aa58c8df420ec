#pragma once
#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// Shows a won chest before its cards.
class IChestPanelController {
 public:
  virtual ~IChestPanelController() = default;

  // From a place in the world to the lower edge of the screen, where it opens. Ends when it has arrived.
  virtual Wait ChestFlightFlow(Vec3 from, int rarityIndex) = 0;
  // After the choice. Without a chest it does nothing.
  virtual void Hide() = 0;
};

}  // namespace Game::inline Cards
