#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline Tutorial {

// Starts the lessons that are due. Whatever befalls a lesson, these tasks come to their normal end.
class ITutorialService {
 public:
  virtual ~ITutorialService() = default;

  // When the first stage of a run has begun.
  virtual Task<> CheckGameplayTutor() = 0;
  virtual void StopGameplayTutor() = 0;
  // In the lobby, after its pop-ups.
  virtual Task<> CheckPreLevelTutor() = 0;
  // Stops the lesson that runs, not the chain.
  virtual void StopPreLevelTutor() = 0;
};

}  // namespace Game::inline Tutorial
