#pragma once
#include "Features/AbTest/IAbTestService.hpp"
#include "Features/Battle/BaseEnemyStageController.hpp"
#include "Features/Cards/EnemyDrops/IEnemyDropService.hpp"
#include "Features/EnemiesTowers/EnemyTower.hpp"
#include "Features/EnemyLoot/EnemyLootDropper.hpp"
#include "Features/Experience/IEnemyDropCurrency.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/Rewards/InLevelCurrencyService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game {
inline namespace Levels {
class BattleFlagView;
}

inline namespace Battle {

// An ordinary battle: the train halts at a flag, and raiders come until none is left. A barricade stands in
// place of the flag, and must fall as well.
class EnemyStageController final : public BaseEnemyStageController {
 public:
  enum StageType StageType() const override { return StageType::enemy; }
  void Enter(std::shared_ptr<StageData> stageData) override;
  void Exit() override;

  bool IsWinCondition() const;

  void AttackCheck() override;
  Targets GetAllEnemiesList() const override;
  void UpdateDamageNumbersEffects() override;

 protected:
  void OnDied(MovableEnemy& enemy) override;
  void ResetAttack() override;

 private:
  Task<> StageFlow();
  // Nobody is left to wait for.
  bool AreAllGone() const { return KilledCount() + LostCount() >= _plannedCount; }

  // A battle that opens with shooters alone holds the player's fire until one of them attacks.
  Wait WaitForShooters();
  bool IsTowerStanding() const { return _enemyTower && _enemyTower->IsAlive(); }
  void ArmBarricade();
  void EnableStation();
  void SpawnMobDrop(const MovableEnemy& enemy);
  void SpawnBarricadeDrop(Vec3 place, EnemyBarricadeType type);
  void DropCoins(Vec3 place, int64_t amount);
  // All that is more than 0, below one root.
  void DropLoot(Vec3 place, std::initializer_list<std::pair<CurrencyType, int>> loot);

  void ShowWavesProgress();
  void HideWavesProgress();

  void ShowFlag();
  void EndFlag();
  BattleFlagView* FindFreeFlag() const;  // one that doesn't mark a battle that was won

  const IEnemyStageConfig* _stageConfig = nullptr;
  int _plannedCount = 0;
  Ref<EnemyTower> _enemyTower;
  Ref<BarricadeEnemyTowerComponent> _barricade;  // of a manned tower
  Connection _waves, _towerDeath;

  Inject<IConfigService> _configService;
  Inject<IAbTestService> _abTestService;
  Inject<InLevelCurrencyService> _inLevelCurrencyService;
  Inject<BattleAccount> _battleAccount;
  Inject<EnemyLootDropper> _enemyLootDropper;
  Inject<IEnemyDropService> _enemyDropService;
  Inject<IEnemyDropCurrency> _enemyDropCurrency;
  Inject<IEnemyBulletsPoolService> _enemyBulletsPoolService;
  Inject<LevelSequenceService> _levelSequenceService;
  Inject<ILevelProgressService> _levelProgressService;
};

}  // namespace Battle
}  // namespace Game
