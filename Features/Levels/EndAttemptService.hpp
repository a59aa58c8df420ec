/*
 * Turns each call of EndAttempt into the OnEndAttempt event, keeping no state.
 */
#pragma once
#include "Features/Levels/IEndAttemptService.hpp"

namespace Game::inline Levels {

class EndAttemptService final : public IEndAttemptService {
 public:
  void EndAttempt() override { OnEndAttempt(); }
};

}  // namespace Game::inline Levels
