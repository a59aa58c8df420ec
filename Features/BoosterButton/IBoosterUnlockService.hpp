#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline BoosterButton {

// Which boosters the player owns.
class IBoosterUnlockService {
 public:
  virtual ~IBoosterUnlockService() = default;

  // Those of the start in the table's order, then those of the train's milestones in theirs.
  virtual std::vector<BoosterType> UnlockedBoosters() = 0;
  virtual bool IsUnlocked(BoosterType type) = 0;
};

}  // namespace Game::inline BoosterButton
