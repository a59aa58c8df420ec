#pragma once
#include <functional>
#include "Engine/Core/Math.hpp"
#include "Features/Enemies/EnemyBalanceType.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/EnemyDropType.hpp"
#include "Scripts/Modules/Levels/Road.hpp"

namespace Game::inline Enemies {

class BaseEnemy;
class MovableEnemy;

// What a raider carries: the kind, and for reward slots the row of the drop table.
struct EnemyAimRuntimeData {
  EnemyDropType DropType = EnemyDropType::none;
  int RewardIndex = -1;
};

// One raider of a wave.
struct SpawnData {
  EnemyBalanceType enemyType{};
  std::string skin;         // of its faction; empty: the kind's own
  int spawnGroupIndex = 0;  // in the stage's list
  EnemyAimRuntimeData aimData;
  enum RoadType roadType = RoadType::Random;
  float distanceBeforeTower = 0;  // where shooters stop; up to 0.01 they find a place
  float speed = 0;                // up to 1 it is random
};

// Brings a further raider to a place, for a spawner's clip.
using ManuallySpawnEnemyCallback =
    std::function<MovableEnemy*(int enemyLevelIndex, Vec3 position, int skinIndex)>;

struct EnemyCreateData {
  float SpawnXPos = 0;      // in the world: the right edge of the screen
  int LevelShowNumber = 1;  // for the balance
  struct SpawnData SpawnData;
  int SkinIndex = -1;  // -1: any
  int MarkLevel = 0;   // any other makes a marked raider
  bool IsCurrentEnemyTowerActivated = false;
  ManuallySpawnEnemyCallback ManuallySpawnCallback;
};

class IEnemyFactory {
 public:
  virtual ~IEnemyFactory() = default;

  // A raider on his road, ready for the battle that drives him. Nothing for a kind that isn't configured.
  virtual MovableEnemy* Create(const EnemyCreateData& data) = 0;
  // The marker that shows that the player aims at an enemy or a tower.
  virtual void CreateAim(BaseEnemy& enemy) = 0;
};

}  // namespace Game::inline Enemies
