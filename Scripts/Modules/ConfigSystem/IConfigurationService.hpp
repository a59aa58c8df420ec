#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline ConfigSystem {

// The window in which a developer chooses the sheet version of each table.
class IConfigurationService {
 public:
  virtual ~IConfigurationService() = default;

  // Over when the window is closed. Unless it is forced, only a build with `ShowConfiguration` opens it.
  virtual Task<> Show(bool isForce) = 0;
};

}  // namespace Game::inline ConfigSystem
