#pragma once
#include "Engine/Core/Wait.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Experience {

// Fills the experience bar; a full one makes the run's next level and offers cards.
class IExpViewController {
 public:
  virtual ~IExpViewController() = default;

  virtual void AddProgressForKill(float amount) = 0;  // nothing happens outside a run
  virtual SceneObject* GetFlightTarget() = 0;         // where experience lands; nothing outside a run
  virtual void ResetProgress() = 0;

  // ---- the life of the bar in one level
  virtual void Initialize() = 0;
  // Of a level that the run had reached when the program ended. Without one it is over at once.
  virtual Wait OfferDueCards() = 0;
  virtual void Unsubscribe() = 0;
};

}  // namespace Game::inline Experience
