#pragma once
#include "Features/Buffs/BuffGrowth.hpp"
#include "Features/Buffs/Statuses/IPoisonService.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"

namespace Game::inline Buffs {

// The buffs that wait for something to happen: a raider comes or falls, a battle is won.
class TowerCombatBuffResolver {
 public:
  TowerCombatBuffResolver();

 private:
  void OnEnemyRegistered(Healthable& enemy);
  void OnEnemyKilled(Healthable& enemy);
  void OnStageCompleted(const StageRuntimeData& stage);
  void HelpTrain(const Healthable& enemy);
  // The poison of the dead passes on to those near it.
  void SpreadPoison(Healthable& enemy);

  Inject<IPickedBuffs> _pickedBuffs;
  Inject<BuffGrowth> _growth;
  Inject<BattleAccount> _battleAccount;
  Inject<IPoisonService> _poisonService;
  Inject<IEnemyRuntimeRegistry> _enemyRuntimeRegistry;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<ITowerHolder> _towerHolder;
  Inject<TowerHealthService> _towerHealthService;
  Inject<IEffectsService> _effectsService;
  Inject<IShakeCameraService> _shakeCameraService;
  Connections _events;
};

}  // namespace Game::inline Buffs
