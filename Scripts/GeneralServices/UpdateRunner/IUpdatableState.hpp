#pragma once

namespace Game {

// Ticked once a frame while it is active or subscribed to IUpdateRunnerService.
class IUpdatableState {
 public:
  virtual ~IUpdatableState() = default;
  virtual void Update() = 0;
};

}  // namespace Game
