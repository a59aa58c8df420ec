#pragma once

namespace Game::inline Levels {

// What is saved when a run ends.
class ILevelFinishProgressHandler {
 public:
  virtual ~ILevelFinishProgressHandler() = default;

  // Forgets the run, won or lost.
  virtual void ResetProgress() = 0;
  // Records a won level and moves on to the next.
  virtual void SaveProgress() = 0;
  // Stops camera and train.
  virtual void StopGameLogic() = 0;
};

}  // namespace Game::inline Levels
