#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline PausePanels {

class IPausePanelProvider {
 public:
  virtual ~IPausePanelProvider() = default;

  // Pauses the run. Over as soon as the panel has been opened.
  virtual Task<> Show() = 0;
};

}  // namespace Game::inline PausePanels
