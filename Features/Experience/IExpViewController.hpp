#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Experience {

// Fills the experience bar; a full one makes the run's next level and offers cards.
class IExpViewController {
 public:
  virtual ~IExpViewController() = default;

  virtual void AddProgressForKill(float amount) = 0;
  virtual SceneObject* GetFlightTarget() = 0;  // where experience lands; nothing without a bar
  virtual void ResetProgress() = 0;

  // ---- the life of the bar in one level
  virtual void Initialize() = 0;
  virtual void Unsubscribe() = 0;
};

}  // namespace Game::inline Experience
