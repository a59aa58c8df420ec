#pragma once
#include "Features/AbTest/IAbTestService.hpp"
#include "Features/Battle/BaseEnemyStageController.hpp"
#include "Features/EnemyLoot/EnemyLootDropper.hpp"
#include "Features/Rewards/InLevelCurrencyService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game {
inline namespace Levels {
class BattleFlagView;
}

inline namespace Battle {

// An ordinary battle: the train halts at a flag, and raiders come until none is left.
class EnemyStageController final : public BaseEnemyStageController {
 public:
  enum StageType StageType() const override { return StageType::enemy; }
  void Enter(std::shared_ptr<StageData> stageData) override;
  void Exit() override;

  bool IsWinCondition() const;

 protected:
  void OnDied(MovableEnemy& enemy) override;

 private:
  Task<> StageFlow();
  // Nobody is left to wait for.
  bool AreAllGone() const { return KilledCount() + LostCount() >= _plannedCount; }

  void SpawnMobDrop(const MovableEnemy& enemy);

  void ShowWavesProgress();
  void HideWavesProgress();

  void ShowFlag();
  void EndFlag();
  BattleFlagView* FindFreeFlag() const;  // one that doesn't mark a battle that was won

  const IEnemyStageConfig* _stageConfig = nullptr;
  int _plannedCount = 0;
  Connection _waves;

  Inject<IConfigService> _configService;
  Inject<IAbTestService> _abTestService;
  Inject<InLevelCurrencyService> _inLevelCurrencyService;
  Inject<EnemyLootDropper> _enemyLootDropper;
};

}  // namespace Battle
}  // namespace Game
