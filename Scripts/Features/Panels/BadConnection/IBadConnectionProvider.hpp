#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Panels {

class IBadConnectionProvider {
 public:
  virtual ~IBadConnectionProvider() = default;

  // Only tells the player. Over when he has confirmed it.
  virtual Task<> ShowBadConnection() = 0;
  // Over when the servers can be reached. Each confirmation of the player tries again.
  virtual Task<> WaitForConnection() = 0;
};

}  // namespace Game::inline Panels
