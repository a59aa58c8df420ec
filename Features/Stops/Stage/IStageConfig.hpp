#pragma once
#include "Features/Enemies/EnemySpawnConfig.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"

namespace Game::inline Stops {

// What a level's design says of one of its stages.
class IStageConfig {
 public:
  virtual ~IStageConfig() = default;
  virtual enum StageType StageType() const = 0;
  virtual bool CanBringRaiders() const { return false; }
};

// The same for a battle.
class IEnemyStageConfig : public IStageConfig {
 public:
  enum StageType StageType() const override { return StageType::enemy; }
  bool CanBringRaiders() const override { return true; }
  virtual enum BarricadeType BarricadeType() const = 0;
  virtual const struct EnemySpawnConfig& EnemySpawnConfig() const = 0;
};

// A boss, and the swarm that comes before him.
class BossStageConfig final : public IStageConfig {
 public:
  struct EnemySpawnConfig EnemySpawnConfig;
  enum StageType StageType() const override { return StageType::boss; }
  bool CanBringRaiders() const override { return !EnemySpawnConfig.EnemiesGroups.empty(); }
};

// The stop that each route ends with.
class FinalStageConfig final : public IStageConfig {
 public:
  enum StageType StageType() const override { return StageType::final; }
};

}  // namespace Game::inline Stops
