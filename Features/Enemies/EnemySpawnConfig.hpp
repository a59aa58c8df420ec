#pragma once
#include "Features/Enemies/EnemyBalanceType.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/EnemyDropType.hpp"
#include "Scripts/Modules/Levels/Road.hpp"

namespace Game::inline Enemies {

// What a group of raiders waits for.
enum class SpawnDelayType {
  DelayAfterPreviousSpawn = 0,
  SpawnAfterPreviousDead = 1,
  SpawnAfterAllDead = 2,  // begins a new wave
  SpawnAfterParentDead = 3,
};

// Raiders of one kind who come one after another. Times are seconds.
struct EnemiesGroup {
  EnemyBalanceType EnemyType = EnemyBalanceType::None;
  std::string Skin;
  enum SpawnDelayType SpawnDelayType = SpawnDelayType::DelayAfterPreviousSpawn;
  float DelayAfterPreviousSpawn = 0;
  int ParentGroupIndex = 0;
  float DelayAfterParentDeath = 0;
  int Count = 0;
  enum RoadType RoadType = RoadType::Random;
  float DistanceBeforeTower = 0;  // where they halt
  float Speed = 0;                // up to 1 means any
  enum EnemyDropType EnemyDropType = EnemyDropType::none;
  int _rewardIndexPlusOne = 0;  // 0: follows from the drop
  float DelayBetweenSpawns = 0;

  // The row of the reward that they carry, or -1.
  int RewardIndex() const;
};
BOOST_DESCRIBE_STRUCT(EnemiesGroup, (),
                      (EnemyType, Skin, SpawnDelayType, DelayAfterPreviousSpawn, ParentGroupIndex,
                       DelayAfterParentDeath, Count, RoadType, DistanceBeforeTower, Speed, EnemyDropType,
                       _rewardIndexPlusOne, DelayBetweenSpawns))

// All who come in one battle.
struct EnemySpawnConfig {
  std::vector<EnemiesGroup> EnemiesGroups;
};
BOOST_DESCRIBE_STRUCT(EnemySpawnConfig, (), (EnemiesGroups))

}  // namespace Game::inline Enemies
