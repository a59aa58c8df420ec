#pragma once

#include <vector>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline RunBoosters {

// The boosters of the run: those that are equipped in the reactor or, where that is switched off, the hand of
// cards that the player has picked in this run.
class IRunBoostersService {
 public:
  virtual ~IRunBoostersService() = default;

  Event<BoosterType> OnAdded;  // to the hand

  virtual bool IsReactorEnabled() const = 0;
  // An empty slot of the reactor is `none`.
  virtual std::vector<BoosterType> Slots() const = 0;
  virtual bool Has(BoosterType type) const = 0;
  // By the booster's level in the reactor, or without one by the train's attack.
  virtual float GetDamageMultiplier(BoosterType type) const = 0;

  // ---- the hand. It holds each booster once, and none while the reactor is on.
  virtual void Add(BoosterType type) = 0;
  virtual std::vector<int> Capture() const = 0;
  virtual void Restore(const std::vector<int>& hand) = 0;
  virtual void Reset() = 0;
};

}  // namespace Game::inline RunBoosters
