#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Stops {

class IRevivePanelController {
 public:
  virtual ~IRevivePanelController() = default;

  // Offers the revive. True when the player has earned it. The window closes with the task.
  virtual Task<bool> ShowRevivePopUp() = 0;
};

}  // namespace Game::inline Stops
