/*
 * Offers the barricades in two steps: BarricadeTemplates gives the templates by type, and a
 * factory makes a tower from one of them for a given level, with the help of injected services.
 */
#pragma once

#include <map>
#include "Engine/Scene/Template.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/EnemiesTowers/EnemyTower.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline EnemiesTowers {

// The templates of all barricades.
std::map<BarricadeType, const Template*> BarricadeTemplates();

class IEnemyTowerFactory {
 public:
  // Lets an implementation be destroyed through the interface.
  virtual ~IEnemyTowerFactory() = default;
  // With the health of its level and stage, inactive until its battle begins.
  virtual EnemyTower& CreateTower(LevelData& levelData, const Template& made, int stageIndex,
                                  int showNumber) = 0;
};

// The tower hangs in the scene under the level's buildingsParent, and the caller only gets a
// reference to it.
class EnemyTowerFactory final : public IEnemyTowerFactory {
 public:
  EnemyTower& CreateTower(LevelData& levelData, const Template& made, int stageIndex,
                          int showNumber) override;

 private:
  Inject<IConfigService> _configService;
  Inject<IEnemyFactory> _enemyFactory;
  Inject<LevelSequenceService> _levelSequenceService;
};

}  // namespace Game::inline EnemiesTowers
