#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"

namespace Game::inline PlayerWeapon {

// The hand guns, their parts, and what it costs to better them. Ask IPlayerWeaponBalanceService and
// IPlayerWeaponPartBalanceService for single rows.

struct PassengerWeaponBaseParams {
  float Damage = 0;
  std::vector<std::string> DefaultPartsIDs;  // on a new gun
  float BasePollutionPercent = 0;            // of a battle
  float BaseCleanCost = 0;                   // from dirtiest to clean
  float BaseReloadTime = 0;
  float BaseTimeBetweenBullets = 0;
  int BaseBulletCount = 0;  // before it reloads
  float BaseCritChance = 0;
  float BaseCritMultiplier = 0;  // percent on top
  float SlotLevelCoef = 0;  // percent of damage that a slot's level brings for each unit of rarity factor
  int NewWeaponRank = 0;    // at which it opens the next gun; 0 is never
  PlayerWeaponType WeaponToOpen = PlayerWeaponType::None;
};
BOOST_DESCRIBE_STRUCT(PassengerWeaponBaseParams, (),
                      (Damage, DefaultPartsIDs, BasePollutionPercent, BaseCleanCost, BaseReloadTime,
                       BaseTimeBetweenBullets, BaseBulletCount, BaseCritChance, BaseCritMultiplier,
                       SlotLevelCoef, NewWeaponRank, WeaponToOpen))

struct PlayerWeaponBaseBalanceConfig {
  PlayerWeaponType Type = PlayerWeaponType::None;
  PassengerWeaponBaseParams BaseParams;
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponBaseBalanceConfig, (), (Type, BaseParams))

struct PlayerWeaponPartBalanceConfig {
  std::string ID;  // saves hold it
  PlayerWeaponType WeaponType = PlayerWeaponType::None;
  PlayerWeaponPartType PartType = PlayerWeaponPartType::Part1;
  int Rarity = 0;  // see PlayerWeaponPartRarity
  OrderedMap<PlayerWeaponPartBufType, std::vector<float>> Bufs;
  std::string PartName;  // where no text has it
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponPartBalanceConfig, (), (ID, WeaponType, PartType, Rarity, Bufs, PartName))

struct PlayerWeaponRankBalanceConfig {
  int Rank = 0;  // from 1. The row of -1 is added once for each rank beyond the last one.
  PlayerWeaponRankType Type = PlayerWeaponRankType::None;
  int Cost = 0;            // blueprints for getting there
  int RankMultiplier = 0;  // percent of damage
  int MaxSlot = 0;         // the highest level of its slots
  int DirtinessReduction = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponRankBalanceConfig, (),
                      (Rank, Type, Cost, RankMultiplier, MaxSlot, DirtinessReduction))

struct PlayerWeaponRarityBalanceConfig {
  int RarityNumber = 0;
  float RarityCoef = 0;
  int GearsCost = 0;  // for a recycled part
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponRarityBalanceConfig, (), (RarityNumber, RarityCoef, GearsCost))

// What a slot's next level costs: so many percent more for each level, and a step every few levels.
struct PlayerWeaponRankParams {
  float BaseCostValue = 0;
  float PercentPerLevelCost = 0;
  float FactorLevel = 0;
  float FactorPercent = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponRankParams, (),
                      (BaseCostValue, PercentPerLevelCost, FactorLevel, FactorPercent))

struct PlayerWeaponDirtinessParams {
  bool DirtinessEnabled = true;
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponDirtinessParams, (), (DirtinessEnabled))

// A gun that is at most so clean (100 is clean) changes its damage by so many percent.
struct PlayerWeaponDirtinessParam {
  float Range = 0;
  float DebuffPercent = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponDirtinessParam, (), (Range, DebuffPercent))

struct PlayerWeaponPartRarityWeightsConfig {
  int Level = 0;               // of the player, from which it holds
  std::vector<float> Weights;  // by rarity
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponPartRarityWeightsConfig, (), (Level, Weights))

struct PlayerWeaponBalanceConfig {
  std::vector<PlayerWeaponBaseBalanceConfig> Weapons;
  std::vector<PlayerWeaponPartBalanceConfig> Parts;
  std::vector<PlayerWeaponRankBalanceConfig> Ranks;
  std::vector<PlayerWeaponRarityBalanceConfig> Rarities;
  PlayerWeaponRankParams RankParams;
  PlayerWeaponDirtinessParams DirtinessParam;
  std::vector<PlayerWeaponDirtinessParam> DirtinessParams;
  OrderedMap<PlayerWeaponPartBufType, std::string> BuffNames;
  OrderedMap<PlayerWeaponPartType, std::string> PartTypeNames;
  std::vector<PlayerWeaponPartRarityWeightsConfig> PartRarityWeights;
  float PartRarityWeightsCoef = 0;  // how strongly a rarity that came too seldom is preferred

  // Nothing only when there are no rows. Below all of them the lowest holds.
  const PlayerWeaponPartRarityWeightsConfig* GetPartRarityWeights(int level) const;
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponBalanceConfig, (),
                      (Weapons, Parts, Ranks, Rarities, RankParams, DirtinessParam, DirtinessParams,
                       BuffNames, PartTypeNames, PartRarityWeights, PartRarityWeightsCoef))

}  // namespace Game::inline PlayerWeapon
