/*
 * Keeps the barricade and the enemies of one battle, unchanged from construction on, for readers
 * of IEnemyStageConfig.
 */
#pragma once
#include "Features/Stops/Stage/IStageConfig.hpp"

namespace Game::inline Levels {

// A battle out of LevelEnemiesConfig.
class EnemyStageData final : public IEnemyStageConfig {
 public:
  // The words enum and struct are needed: inside the class, methods of the same names hide these
  // types.
  EnemyStageData(enum BarricadeType barricade, struct EnemySpawnConfig enemies)
      : _barricadeType(barricade), _enemySpawnConfig(std::move(enemies)) {}

  enum BarricadeType BarricadeType() const override { return _barricadeType; }
  const struct EnemySpawnConfig& EnemySpawnConfig() const override { return _enemySpawnConfig; }

 private:
  const enum BarricadeType _barricadeType;
  const struct EnemySpawnConfig _enemySpawnConfig;
};

}  // namespace Game::inline Levels
