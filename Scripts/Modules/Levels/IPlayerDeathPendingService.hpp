#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// Stands between a deadly hit on the train and the end of the run, while the player is offered a revive.
class IPlayerDeathPendingService {
 public:
  virtual ~IPlayerDeathPendingService() = default;

  Event<> OnDeathPendingChanged;  // a deadly hit is held back, or the player is back on the rails
  Event<> OnDeathConfirmed;       // no revive: the run is lost

  virtual bool IsDeathPending() const = 0;
  // Then the end of the run doesn't play it again.
  virtual bool WasTowerDestroyEffectPlayed() const = 0;
  // While the train is dying or dead, raiders give neither loot nor experience.
  virtual bool IsIncomeBlocked() const = 0;

  // From the start of a run to its end.
  virtual void Enable() = 0;
  virtual void Disable() = 0;
};

}  // namespace Game::inline Levels
