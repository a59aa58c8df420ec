#pragma once

namespace Game::inline Stops {

class IReviveShieldService {
 public:
  virtual ~IReviveShieldService() = default;

  // Nothing hurts the train for so many seconds.
  virtual void Activate(float seconds) = 0;
};

}  // namespace Game::inline Stops
