#pragma once
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"
#include "Scripts/Modules/Kinds/LevelRewardPart.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"
#include "Scripts/Modules/Progress/ProgressBase.hpp"
#include "Scripts/Modules/RewardSystem/CardType.hpp"

namespace Game::inline Progress {

// Over all finished levels.
struct GeneralProgressData {
  int passedLogicalStagesPersistent = 0;
  int maxReachedLogicalStage = 0;
};
BOOST_DESCRIBE_STRUCT(GeneralProgressData, (), (passedLogicalStagesPersistent, maxReachedLogicalStage))

// The experience of the run.
struct ExpData {
  int levelIndex = 0;
  int64_t expAmount = 0;
};
BOOST_DESCRIBE_STRUCT(ExpData, (), (levelIndex, expAmount))

struct BlockWeaponProgress {
  int evoIndex = 0;
};
BOOST_DESCRIBE_STRUCT(BlockWeaponProgress, (), (evoIndex))

// What the card offers of the run remember.
struct CardsRunState {
  using Counts = OrderedMap<int, int>;
  using Lists = OrderedMap<int, std::vector<int>>;

  bool firstWeaponOfferGiven = false;
  int rerollsUsed = 0;
  OrderedMap<int, Counts> rarityStatsByPoint;
  Counts cardTypeStats, weaponShowStats, strategyShowStats, strategyPickStats;
  Lists rerollUsedByType, pickedPassengerBuffs;
  std::vector<int> blockWeaponsRerollUsed, blockWeaponTypesChipRerollUsed;
  Lists chipBuffsRerollUsed, usedChips, shownChips;
  std::vector<int> runBoosters;
};
BOOST_DESCRIBE_STRUCT(CardsRunState, (),
                      (firstWeaponOfferGiven, rerollsUsed, rarityStatsByPoint, cardTypeStats, weaponShowStats,
                       strategyShowStats, strategyPickStats, rerollUsedByType, pickedPassengerBuffs,
                       blockWeaponsRerollUsed, blockWeaponTypesChipRerollUsed, chipBuffsRerollUsed, usedChips,
                       shownChips, runBoosters))

// What the raiders and the barricade of one battle have paid. BattleAccount keeps it.
struct BattlePayments {
  int Stage = -1;                                // whose battle it is; -1 without one
  OrderedMap<CurrencyType, int64_t> Currencies;  // coins before the player's profit, and gun parts
  float Experience = 0;                          // only what has led to a saved level
  int Chests = 0;                                // whose card was taken
  int Hearts = 0;                                // whose carriers have fallen
  OrderedMap<int, int> Prizes;                   // so many of each row of the table
};
BOOST_DESCRIBE_STRUCT(BattlePayments, (), (Stage, Currencies, Experience, Chests, Hearts, Prizes))

// A card of an offer, as it comes back.
struct OfferedCard {
  CardType Type = CardType::none;
  int Item = -1, Rarity = -1, Chip = -1;
};
BOOST_DESCRIBE_STRUCT(OfferedCard, (), (Type, Item, Rarity, Chip))

// The run and the progress through the levels.
struct BattleModel {
  static constexpr auto Type = ProgressType::Battle;

  int MaxDeathLevelCount = 0;
  int LevelShowNumber = 1;            // what the player sees
  int SavedCurrentStageIndex = 0;     // 0 without a run to continue; death points aren't counted
  int SavedTrueStageIndex = 0;        // where it goes on
  std::vector<StageType> SavedRoute;  // that those count in, with the final stop; missing means battles only
  std::vector<int> PaidStops;  // the index of a stage for each payment that a stop has made in this run
  float LastBossSavedHp = 0;
  float TowerSavedHp = 0;
  int ResourceSpawnSpeedLevel = 1;
  struct GeneralProgressData GeneralProgressData;
  struct ExpData ExpData;
  OrderedMap<BlockWeaponType, struct BlockWeaponProgress> BlockWeaponProgress;
  std::vector<int> DeathBlockIds;  // of the train when the run was lost
  int DeathStageSpawnIndex = 0;
  bool AbandonedFightInProgress = false;
  int AbandonedPlaceIndex = -1;   // none
  int AbandonedCardsRarity = -1;  // of the cards that were found there
  std::optional<struct CardsRunState> CardsRunState;
  // In this run; its gems until the level is won. Boss stands there once for each who has paid.
  std::vector<LevelRewardPart> ReceivedLevelRewards;
  struct BattlePayments BattlePayments;
  OrderedMap<CurrencyType, int64_t> LootOnRoad;  // of battles that are over

  // ---- bought with a ticket or an ad, and not yet used up
  int BoughtTries = 0;                                       // at a wheel or a claw machine
  OrderedMap<int, std::vector<OfferedCard>> RerolledOffers;  // by their CardChoicePoint
};
BOOST_DESCRIBE_STRUCT(BattleModel, (),
                      (MaxDeathLevelCount, LevelShowNumber, SavedCurrentStageIndex, SavedTrueStageIndex,
                       SavedRoute, PaidStops, LastBossSavedHp, TowerSavedHp, ResourceSpawnSpeedLevel,
                       GeneralProgressData, ExpData, BlockWeaponProgress, DeathBlockIds, DeathStageSpawnIndex,
                       AbandonedFightInProgress, AbandonedPlaceIndex, AbandonedCardsRarity, CardsRunState,
                       ReceivedLevelRewards, BattlePayments, LootOnRoad, BoughtTries, RerolledOffers))

extern template class ProgressBase<BattleModel>;
using IBattleProgress = ProgressBase<BattleModel>;

}  // namespace Game::inline Progress
