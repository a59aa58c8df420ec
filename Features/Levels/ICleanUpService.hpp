#pragma once

namespace Game::inline Levels {

// Takes a level down. What is saved of a run is not its business: see ILevelFinishProgressHandler.
class ICleanUpService {
 public:
  virtual ~ICleanUpService() = default;

  // On the way back to the lobby: objects, listeners, pools, everything in memory.
  virtual void CleanUp() = 0;
  // Only the level and its train, before another one is built.
  virtual void DestroyLevel() = 0;
};

}  // namespace Game::inline Levels
