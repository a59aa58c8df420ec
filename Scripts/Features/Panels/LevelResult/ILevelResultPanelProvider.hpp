#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Panels {

class ILevelResultPanelProvider {
 public:
  virtual ~ILevelResultPanelProvider() = default;

  // Tells how far the run came. Over when the player has closed it.
  virtual Task<> Show(bool isWon) = 0;
};

}  // namespace Game::inline Panels
