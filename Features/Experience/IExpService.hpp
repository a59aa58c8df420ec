#pragma once

namespace Game::inline Experience {

// The experience of the run.
class IExpService {
 public:
  virtual ~IExpService() = default;

  virtual float progress() const = 0;  // 0 to 1: how full the bar is
  virtual int LevelIndex() const = 0;  // the level that the player sees is one more

  virtual void Reset() = 0;                    // for a new run
  virtual void Load() = 0;                     // for a run that is continued
  virtual void LevelUp() = 0;                  // saves it
  virtual void SetCardDue(bool isDue) = 0;     // of the level reached last: a continued run offers it again
  virtual void ResetCurrentProgress() = 0;     // empties the bar
  virtual void AddProgress(float amount) = 0;  // buffs may add to it
};

}  // namespace Game::inline Experience
