#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// Carries the player's wish to leave the run to whoever runs it.
class IEndAttemptService {
 public:
  virtual ~IEndAttemptService() = default;

  Event<> OnEndAttempt;
  virtual void EndAttempt() = 0;
};

}  // namespace Game::inline Levels
