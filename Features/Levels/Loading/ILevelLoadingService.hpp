#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// Brings the place of a level into memory, and the next one behind the player's back.
class ILevelLoadingService {
 public:
  virtual ~ILevelLoadingService() = default;

  // Fails with the name of what is missing.
  virtual Task<> LoadIfNeed(int levelShowNumber) = 0;
};

}  // namespace Game::inline Levels
