#pragma once
#include <functional>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Stops {

struct PassengerUnlockLevel {
  PassengerType passengerType = PassengerType::none;
  int level = 0;  // from 1: the first level whose stops bring this kind
};
BOOST_DESCRIBE_STRUCT(PassengerUnlockLevel, (), (passengerType, level))

struct PassengerUnlockLevelsData {
  std::vector<PassengerUnlockLevel> passengers;

  // The kind that has been due longest and isn't unlocked yet. Of equal ones the first.
  std::optional<PassengerType> FirstSkipped(int currentLevel,
                                            const std::function<bool(PassengerType)>& isUnlocked) const {
    const PassengerUnlockLevel* first = nullptr;
    for (const PassengerUnlockLevel& row : passengers)
      if (row.passengerType != PassengerType::none && row.level >= 1 && row.level <= currentLevel &&
          !isUnlocked(row.passengerType) && (!first || row.level < first->level))
        first = &row;
    return first ? std::optional(first->passengerType) : std::nullopt;
  }
};
BOOST_DESCRIBE_STRUCT(PassengerUnlockLevelsData, (), (passengers))

}  // namespace Game::inline Stops
