/*
 * Defines the saved passenger collection: level, cards and a new mark for each passenger type,
 * beside the summon and rarity counters. ProgressBase wraps the model and gives it its stored
 * form. A field has to be in its describe list to be visible to reflection.
 */
#pragma once
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

struct PassengerCollectionData {
  int Level = 0;
  int Cards = 0;
  bool IsNew = false;
};
BOOST_DESCRIBE_STRUCT(PassengerCollectionData, (), (Level, Cards, IsNew))

// The collection of passengers.
struct PassengerUpgradeModel {
  static constexpr auto Type = ProgressType::PassengerUpgrade;

  OrderedMap<PassengerType, PassengerCollectionData> Passengers;
  int64_t LastRewardSummonDayUtcTicks = 0;
  int RewardSummonsUsedToday = 0;
  // This list and the next start empty, so an index needs a check against the size before it is
  // read.
  std::vector<int> SummonRarityCounts;
  std::vector<int> InGameRarityCounts;
};
BOOST_DESCRIBE_STRUCT(PassengerUpgradeModel, (),
                      (Passengers, LastRewardSummonDayUtcTicks, RewardSummonsUsedToday, SummonRarityCounts,
                       InGameRarityCounts))

extern template class ProgressBase<PassengerUpgradeModel>;
using IPassengerUpgradeProgress = ProgressBase<PassengerUpgradeModel>;

}  // namespace Game::inline Progress
