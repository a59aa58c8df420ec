#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Panels {

class IContinueRoutePanelProvider {
 public:
  virtual ~IContinueRoutePanelProvider() = default;

  // Asks whether to go on with the run that was interrupted.
  virtual Task<bool> Show() = 0;
};

}  // namespace Game::inline Panels
