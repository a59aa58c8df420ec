#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Stops {

// The second chance of a run: one revive, and the checkpoint from which a run goes on after the program was
// closed.
class IReviveService {
 public:
  virtual ~IReviveService() = default;

  // ---- building a level
  // Whether a saved run is to be continued. Decides IsReviveProcess.
  virtual bool CanRestoreTower() = 0;
  // Builds the train of that run and goes to its stage. False when there is nothing to continue.
  virtual bool TryRestoreTower() = 0;
  // Forgets the run before and gives a fresh train.
  virtual void CreateNewTower() = 0;

  // ---- continuing
  virtual bool IsReviveProcess() const = 0;
  // The train's health as it was when the stage began.
  virtual void RestoreSavedTowerHealth() = 0;
  virtual void FinishReviveProcess() = 0;

  // ---- during the run
  virtual bool CanOfferRevive() const = 0;
  virtual Task<bool> ShowRevivePanel() = 0;  // true: the player goes on
  virtual void SaveReviveCheckpoint() = 0;

  // The run is over.
  virtual void Reset() = 0;
};

}  // namespace Game::inline Stops
