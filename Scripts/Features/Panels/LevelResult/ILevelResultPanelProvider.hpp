#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Panels {

class ILevelResultPanelProvider {
 public:
  virtual ~ILevelResultPanelProvider() = default;

  // Tells how far the run came. Over when the player has closed it. `slowly` lets what happens behind it be
  // seen a little longer.
  virtual Task<> Show(bool isWon, bool slowly = false) = 0;
};

}  // namespace Game::inline Panels
