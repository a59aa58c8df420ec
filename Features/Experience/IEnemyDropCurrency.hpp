#pragma once
#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Experience {

// Lets the experience of a kill fly to its bar.
class IEnemyDropCurrency {
 public:
  virtual ~IEnemyDropCurrency() = default;

  // From this place of the world. Without a living train nothing flies.
  virtual void AddProgress(Vec3 position, float experience) = 0;
  virtual void AddDropExpProgress(Vec3 position, float experience) = 0;  // the same, in scattered pieces
  virtual void ResetProgress() = 0;
  // During a run only.
  virtual void SetEnabled(bool state) = 0;
};

}  // namespace Game::inline Experience
