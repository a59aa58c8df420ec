#pragma once

namespace Game {

// Ticked before each physics step while it is active or subscribed to IUpdateRunnerService.
class IFixedUpdatableState {
 public:
  virtual ~IFixedUpdatableState() = default;
  virtual void FixedUpdate() = 0;
};

}  // namespace Game
