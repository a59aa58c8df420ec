/*
 * Groups small records of separate features into one model, CommonModel, which is kept as a single
 * kind of progress. The records hold plain values with their defaults and no logic; a new save
 * starts with exactly these defaults. The described member lists have to be kept in step with the
 * structs.
 */
#pragma once
#include "Scripts/Modules/Kinds/BoosterType.hpp"
#include "Scripts/Modules/Kinds/PageId.hpp"
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

// Members whose names end in Ticks count 100 nanoseconds since the year 1.

struct EnergyData {
  bool initialized = false;
  int currentEnergy = 0;
  // Needs 64 bits: a second is 10,000,000 ticks, so 32 bits would overflow after some 214 seconds.
  int64_t lastRegenTicks = 0;
};
BOOST_DESCRIBE_STRUCT(EnergyData, (), (initialized, currentEnergy, lastRegenTicks))

struct CoinsForAdsData {
  // Means something only together with the day below it.
  int watchesToday = 0;
  int64_t dayTicks = 0;
};
BOOST_DESCRIBE_STRUCT(CoinsForAdsData, (), (watchesToday, dayTicks))

struct ProfileData {
  // Without a value there is no name at all, which differs from an empty one.
  std::optional<std::string> DisplayName;
  bool WasRenamed = false;
};
BOOST_DESCRIBE_STRUCT(ProfileData, (), (DisplayName, WasRenamed))

// How often each outcome was drawn: rare ones become likelier.
struct NewsStandStatsData {
  OrderedMap<int, int> rewardDrops;
  OrderedMap<int, int> scratchCountDrops;
};
BOOST_DESCRIBE_STRUCT(NewsStandStatsData, (), (rewardDrops, scratchCountDrops))

struct SlotMachineStatsData {
  OrderedMap<std::string, int> outcomeDrops;
  OrderedMap<std::string, int> rewardDrops;
};
BOOST_DESCRIBE_STRUCT(SlotMachineStatsData, (), (outcomeDrops, rewardDrops))

struct GrabMachinePatternStatsData {
  OrderedMap<std::string, int> patternDrops;
};
BOOST_DESCRIBE_STRUCT(GrabMachinePatternStatsData, (), (patternDrops))

struct DailyRewardsData {
  int currentDayIndex = 0;
  int64_t lastClaimUtcDayTicks = 0;
};
BOOST_DESCRIBE_STRUCT(DailyRewardsData, (), (currentDayIndex, lastClaimUtcDayTicks))

struct ReactorAbilityData {
  // An entry that is created by mere access through the map starts like this: level 1, no cards,
  // marked as new.
  int Level = 1;
  int Cards = 0;
  bool IsNew = true;
};
BOOST_DESCRIBE_STRUCT(ReactorAbilityData, (), (Level, Cards, IsNew))

struct ReactorData {
  // A constant of the class and not a described member, so it isn't part of the saved data.
  static constexpr size_t SlotCount = 3;

  OrderedMap<BoosterType, ReactorAbilityData> Abilities;
  std::vector<BoosterType> Equipped;
  OrderedMap<BoosterType, int> CraftCounts;
  // An empty Equipped alone can't tell a list that was never filled from one that was emptied;
  // this flag is kept apart from it for that.
  bool EquippedInitialized = false;
  int FreeSummonsUsed = 0;
  int64_t FreeSummonDayUtcTicks = 0;
};
BOOST_DESCRIBE_STRUCT(ReactorData, (),
                      (Abilities, Equipped, CraftCounts, EquippedInitialized, FreeSummonsUsed,
                       FreeSummonDayUtcTicks))

// Flags of the whole game, and what several features remember.
struct CommonModel {
  static constexpr auto Type = ProgressType::Common;

  bool IsRateUsShown = false;
  bool HasAutoStartedFirstLevel = false;
  bool IsInventoryPageUnlocked = false;
  bool IsPassengersPageUnlocked = false;
  // The one page that is open from the start; the other page flags begin as false.
  bool IsBattlePageUnlocked = true;
  bool IsEventsPageUnlocked = false;
  bool IsStorePageUnlocked = false;
  bool IsTowerUpgradePageUnlocked = false;
  std::vector<PageId> PendingToolbarUnlocks;  // unlocked, but the player hasn't seen it yet
  // The word struct is needed here and below where a member bears its type's name: inside the
  // class the bare name would otherwise change its meaning.
  struct EnergyData EnergyData;
  struct CoinsForAdsData CoinsForAdsData;
  struct ProfileData ProfileData;
  NewsStandStatsData NewsStandStats;
  SlotMachineStatsData SlotMachineStats;
  GrabMachinePatternStatsData GrabMachinePatternStats;
  struct DailyRewardsData DailyRewardsData;
  struct ReactorData ReactorData;
  std::vector<BoosterType> OfferedBoosterCards;
  std::string MigratedVersion;  // the game's version whose changes this save has been through
};
// Code that walks the description sees only what is listed here, so a new member has to be added
// in both places.
BOOST_DESCRIBE_STRUCT(CommonModel, (),
                      (IsRateUsShown, HasAutoStartedFirstLevel, IsInventoryPageUnlocked,
                       IsPassengersPageUnlocked, IsBattlePageUnlocked, IsEventsPageUnlocked,
                       IsStorePageUnlocked, IsTowerUpgradePageUnlocked, PendingToolbarUnlocks, EnergyData,
                       CoinsForAdsData, ProfileData, NewsStandStats, SlotMachineStats,
                       GrabMachinePatternStats, DailyRewardsData, ReactorData, OfferedBoosterCards,
                       MigratedVersion))

extern template class ProgressBase<CommonModel>;
using ICommonProgress = ProgressBase<CommonModel>;

}  // namespace Game::inline Progress
